import { createPublishButton } from './createPublishButton'

export const PlusButton = createPublishButton('M5 12h14M12 5v14')
