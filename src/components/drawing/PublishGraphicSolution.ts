import { createPublishButton } from './createPublishButton'

export const PublishGraphicSolution = createPublishButton('M16 5h6M19 2v6M21 11.5V19a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h7.5M21 15l-3.09-3.09a2 2 0 0 0-2.83 0L6 21M11 9a2 2 0 1 1-4 0 2 2 0 0 1 4 0')
