/** The page shows its own cover (public/index.html) until the app takes it away. */
export const keepSplash = (): void => {}

export const hideSplash = (): void => {
  document.getElementById('splash')?.remove()
}
