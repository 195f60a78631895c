/** Only an answer says so: what is on its way or did not come has faces of its own. */
export const nothingFound = ({ text }: { text: string }): string => `没有"${text}"的搜索结果`
