import type { ScreenTable } from '@/app/screenTable'

export type GraphicRoutes = {
  GraphicSolutionDetail: { postId: string }
  GuessingGroupDetail: { postId: string; issueId: string }
  HumorVote: undefined
  ZozozuvArticleComment: { issueId: string; issue: string; newspaperName: string }
  JoinGuess: { issueId: string; issue: string; newspaperName: string }
  PublishDiagram: { issueId: string; issue: string; newspaperName: string }
  GuessPublishPredict: { issueId: string; onSubmitPost?: () => void }
}

export const graphicScreens: ScreenTable<GraphicRoutes> = {
  GraphicSolutionDetail: { title: '图解详情', example: { postId: '1' } },
  GuessingGroupDetail: { title: '竞猜详情', example: { postId: '1', issueId: '1' } },
  HumorVote: { title: '幽默竞猜' },
  ZozozuvArticleComment: { title: '图解与竞猜', example: { issueId: '1', issue: '2025001', newspaperName: '澳门传真' } },
  JoinGuess: { title: '参与竞猜', header: true, example: { issueId: '1', issue: '2025001', newspaperName: '澳门传真' } },
  PublishDiagram: { title: '发布图解', example: { issueId: '1', issue: '2025001', newspaperName: '澳门传真' } },
  GuessPublishPredict: { title: '发布竞猜', example: { issueId: '1' } },
}
