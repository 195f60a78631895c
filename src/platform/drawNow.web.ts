/** Runs an update of what shows, and draws it before the browser paints the frame. */
export { flushSync as drawNow } from 'react-dom'
