/** The same picture no wider than a blur needs. */
export const glowArt = (uri: string) => uri.replace(/([?&]maxWidth=)[^&]*/, "$196");
