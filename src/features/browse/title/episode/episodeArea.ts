/** Where the panel of an episode's page stands over the art. */
export const episodeArea = ({ phone, low, width }: { phone: boolean; low: boolean; width: number }) =>
  phone
    ? { top: low ? 76 : 300, panelWidth: "100%" as const }
    : { top: low ? 142 : 160, panelWidth: Math.min(700, Math.round(width * 0.55)) };
