import { accounts } from './accounts.ts'
import { siteActivities } from './activities.ts'
import { announcements } from './announcements.ts'
import { balances } from './balances.ts'
import { boards } from './boards.ts'
import { campaigns } from './campaigns.ts'
import { checkIns } from './checkIns.ts'
import { collections } from './collections.ts'
import { contests } from './contests.ts'
import { discover } from './discover.ts'
import { corpus } from './corpus.ts'
import { draws } from './draws.ts'
import { forumLife } from './forumLife.ts'
import { forums } from './forums.ts'
import { gallery } from './gallery.ts'
import { guesses } from './guesses.ts'
import { humorGuesses } from './humorGuesses.ts'
import { issueComments } from './issueComments.ts'
import { demoLife } from './demoLife.ts'
import { demoWallet } from './demoWallet.ts'
import { marketLists } from './marketLists.ts'
import { marketPredictions } from './marketPredictions.ts'
import { marketTrade } from './marketTrade.ts'
import { messages } from './messages.ts'
import { newspaperIssues } from './newspaperIssues.ts'
import { newspapers } from './newspapers.ts'
import { postComments } from './postComments.ts'
import { ownComments } from './ownComments.ts'
import { numberQuery } from './numberQuery.ts'
import { posts } from './posts.ts'
import { createPictures } from './pictures.ts'
import { profiles } from './profiles.ts'
import { rankings } from './rankings.ts'
import { received } from './received.ts'
import { reactions } from './reactions.ts'
import { relations } from './relations.ts'
import { replays } from './replays.ts'
import { roomInvitations } from './roomInvitations.ts'
import { roomKeeping } from './roomKeeping.ts'
import { roomLife } from './roomLife.ts'
import { roomMessages } from './roomMessages.ts'
import { roomSeats } from './roomSeats.ts'
import { rooms } from './rooms.ts'
import { roomVisits } from './roomVisits.ts'
import type { Subsystem } from './router.ts'
import { search } from './search.ts'
import { session } from './session.ts'
import { site } from './site.ts'
import { topUps } from './topUps.ts'
import { forumTopics } from './topics.ts'
import { solutions } from './solutions.ts'
import { tips } from './tips.ts'
import { uploads } from './uploads.ts'
import { userCards } from './userCards.ts'
import { tastes } from './tastes.ts'
import { users } from './users.ts'
import { votes } from './votes.ts'
import { webPages } from './webPages.ts'
import { withdrawals } from './withdrawals.ts'

const parts: Subsystem[] = [
  site,
  users,
  userCards,
  session,
  accounts,
  profiles,
  reactions,
  relations,
  draws,
  newspapers,
  newspaperIssues,
  solutions,
  issueComments,
  posts,
  forumLife,
  demoLife,
  humorGuesses,
  tastes,
  collections,
  postComments,
  ownComments,
  received,
  contests,
  guesses,
  votes,
  uploads,
  forums,
  announcements,
  siteActivities,
  discover,
  replays,
  rooms,
  roomVisits,
  roomSeats,
  roomMessages,
  roomKeeping,
  messages,
  roomInvitations,
  roomLife,
  forumTopics,
  tips,
  balances,
  topUps,
  withdrawals,
  checkIns,
  demoWallet,
  search,
  marketPredictions,
  marketLists,
  marketTrade,
  boards,
  campaigns,
  corpus,
  gallery,
  rankings,
  numberQuery,
  webPages,
]

/** Everything that the services are made of, in the order in which it is filled. */
export const subsystems: Subsystem[] = [...parts, createPictures(parts)]
