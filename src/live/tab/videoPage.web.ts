export const videoPage = `${location.origin}/LiveLotteryVideo.html`
