export { CloseMark as SvgIconButtonClosure } from './CloseMark'
