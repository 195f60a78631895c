/** The theme that the build's components, colours and styles come from. */
export const TemplateConfig = {
  uat: { appPackName: 'com.hb42.uat', template: 'A', templateStyle: 'white' },
} as const
