import { DVNavigationBar, type NavigationBarProps } from './DVNavigationBar'

export const NavigationBar = (props: NavigationBarProps) => <DVNavigationBar {...props} showLeftIcon />
