export const videoPage = '/LiveLotteryVideo.html'
