/** Where the panel of an episode's page stands over the art. */
export const episodeArea = ({ phone, width }: { phone: boolean; width: number }) =>
  phone ? { top: 300, panelWidth: "100%" as const } : { top: 160, panelWidth: Math.min(700, Math.round(width * 0.55)) };
