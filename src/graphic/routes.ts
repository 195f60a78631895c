import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'

type IssueParams = { issueId: string; issue: string; newspaperName: string }

export type GraphicRoutes = {
  GraphicSolutionDetail: { postId: string }
  GuessingGroupDetail: { postId: string; issueId: string }
  HumorVote: undefined
  ZozozuvArticleComment: IssueParams
  JoinGuess: IssueParams
  PublishDiagram: IssueParams
  GuessPublishPredict: { issueId: string; onSubmitPost?: () => void }
}

declare module '@/app/routeTypes' {
  interface AppRoutes extends GraphicRoutes {}
}

const issue: IssueParams = { issueId: '<newspaper>', issue: '<issue>', newspaperName: '澳门传真' }

export const graphicScreens: ScreenTable<GraphicRoutes> = {
  GraphicSolutionDetail: {
    title: '详情',
    screen: lazy(() => import('./detail/GraphicSolutionDetailScreen')),
    example: { postId: '<solution>' },
  },
  GuessingGroupDetail: {
    title: '详情',
    screen: lazy(() => import('./detail/GuessingGroupDetailScreen')),
    example: { postId: '<guess>', issueId: '<newspaper>' },
  },
  HumorVote: { title: '幽默猜测', screen: lazy(() => import('./humor/HumorVoteScreen')) },
  ZozozuvArticleComment: { title: '图解', screen: lazy(() => import('./groups/GroupsScreen')), example: issue },
  JoinGuess: { title: '参与竞猜', header: true, screen: lazy(() => import('./publish/JoinGuessScreen')), example: issue },
  PublishDiagram: { title: '发想法', screen: lazy(() => import('./publish/PublishDiagramScreen')), example: issue },
  GuessPublishPredict: {
    title: '参与竞猜',
    screen: lazy(() => import('./guess/GuessPublishPredictScreen')),
    example: { issueId: '<newspaper>' },
  },
}
