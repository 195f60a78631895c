// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const ProfileBackground = createDrawing({
  box: [750, 648],
  layers: [
    { d: 'M0 0h750v648h-750z', fill: { fade: 'across', colors: ['#FDF8E9', '#FBFDF9'] } },
    { d: 'M728 148c0 50.8-41.2 92-92 92c-50.8 0-92-41.2-92-92c0-50.8 41.2-92 92-92c50.8 0 92 41.2 92 92z', fill: '#FFE9AE', opacity: 0.7 },
    { d: 'M696 148c0 33.1-26.9 60-60 60c-33.1 0-60-26.9-60-60c0-33.1 26.9-60 60-60c33.1 0 60 26.9 60 60z', fill: '#FFDF8E', opacity: 0.8 },
    { d: 'M0 392c140-92 300-72 428-20c128 52 232 20 322-36v312h-750z', fill: { fade: 'down', colors: ['#DDF3CC', '#F3FAEC'] } },
    { d: 'M0 464c220-72 380 8 524-12c144-20 168-40 226-24v220h-750z', fill: { fade: 'down', colors: ['#CBEBBB', '#FAFAFA'] } },
  ],
})
