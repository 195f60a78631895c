/** The page with the live video, among the app's assets. */
export const videoPage = 'file:///android_asset/LiveLotteryVideo.html'
