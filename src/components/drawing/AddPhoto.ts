import { createDrawing } from './createDrawing'
import { palette } from './style'

export const AddPhoto = createDrawing({
  box: [140, 140],
  layers: [
    { d: 'M20 0h100a20 20 0 0 1 20 20v100a20 20 0 0 1-20 20H20a20 20 0 0 1-20-20V20A20 20 0 0 1 20 0z', fill: '#F2F2F2' },
    { d: 'M16 5h6M19 2v6M21 11.5V19a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h7.5M21 15l-3.09-3.09a2 2 0 0 0-2.83 0L6 21M11 9a2 2 0 1 1-4 0 2 2 0 0 1 4 0', stroke: palette.inkFaint, at: [40, 40, 2.5] },
  ],
})
