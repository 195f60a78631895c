import { createDrawing } from './createDrawing'
import { palette } from './style'

export const VipBadgeGround = createDrawing({
  box: [96, 36],
  layers: [
    { d: 'M18 0h60a18 18 0 0 1 0 36H18a18 18 0 0 1 0-36z', fill: palette.gold },
    { d: 'M66 0h12a18 18 0 0 1 0 36H60z', fill: palette.orange },
    { d: 'M14 11l5 14 5-14M32 11v14M40 25V11h5.5a4.5 4.5 0 0 1 0 9H40', stroke: palette.paper, weight: 3.6 },
  ],
})
