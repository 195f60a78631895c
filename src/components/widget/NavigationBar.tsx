import { DVNavigationBar, type NavigationBarProps } from './DVNavigationBar'

/** Title bar of screens that always have a way back. */
export const NavigationBar = (props: NavigationBarProps) => <DVNavigationBar {...props} showLeftIcon />
