import type { ScreenTable } from '@/app/screenTable'

export type ForumRoutes = {
  CreateArticleViewController: {
    forumId: string
    gameType: number
    seriesCode?: string
    imgPath?: string
    title?: string
    content?: string
    articleType?: string
  }
  CreatePostViewController: { forumId: string; gameType: number; imgPath?: string; title?: string; content?: string }
  BBSUserPublicDetail: { postId: string; forumId?: string; postUserId?: string; showComment?: boolean }
  HistoricalBBSPosts: { postUserId: string; historyPostType: string }
  ParticipateGame: {
    selectedRule: object
    postPredictionRules: object
    predictedCode: object
    pageDataSource: object
    onSubmitPost: (picks: unknown) => void
  }
}

export const forumScreens: ScreenTable<ForumRoutes> = {
  CreateArticleViewController: { title: '发帖子', example: { forumId: '1', gameType: 2 } },
  CreatePostViewController: { title: '发想法', example: { forumId: '1', gameType: 2 } },
  BBSUserPublicDetail: { title: '帖子详情', example: { postId: '1' } },
  HistoricalBBSPosts: { title: '历史帖子', header: true, example: { postUserId: '1001', historyPostType: 'p' } },
  ParticipateGame: {
    title: '参与竞猜',
    example: { selectedRule: {}, postPredictionRules: {}, predictedCode: {}, pageDataSource: {}, onSubmitPost: () => {} },
  },
}
