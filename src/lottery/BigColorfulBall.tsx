import { createBall } from './balls/createBall'

const BigColorfulBall = createBall({ ball: 118, captionTop: 60, captionWidth: 112, captionHeight: 116, fontSize: 40, lineHeight: 54 })

export default BigColorfulBall
