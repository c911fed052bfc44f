const COLORS = ["#9d50bb", "#2f80ed", "#27ae60", "#e2a03f", "#eb5757", "#56ccf2"] as const;

/** The same for a user on every device. */
export const avatarColor = (userId: string): string => {
  let hash = 0;
  for (const character of userId) hash = (hash * 31 + character.charCodeAt(0)) >>> 0;
  return COLORS[hash % COLORS.length]!;
};
