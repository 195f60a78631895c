/** Runs a state update and renders it at once, before the browser paints the current frame. */
export { flushSync as renderNow } from 'react-dom'
