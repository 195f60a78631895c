/** The download that runs. There is one at a time, since all write the same file. */
export const attempt = { isRunning: false }
