/** The page of widgets in the app's place. */
process.env.MIREVO_ENTRY = 'gallery/WidgetGallery.tsx'
void import('./dev.ts')
