const LONGEST_TEXT = 48;
/** From here on the buttons are drawn smaller. */
const LONG_TEXT = 16;
const LEAST_KEY = 22;

const forms = {
  full: { room: 1100, gap: 8, key: 46, longTextKey: 40 },
  compact: { room: 520, gap: 5, key: 34, longTextKey: 28 },
};

/** How a search text is written out on keycaps in the width that a page has. */
export const searchKeycaps = (query: string, contentWidth: number, compact: boolean) => {
  const form = forms[compact ? "compact" : "full"];
  const text = (query.trim().toUpperCase() || "SEARCH").replace(/\s+/g, " ").slice(0, LONGEST_TEXT);
  const words = text
    .trim()
    .split(" ")
    .map((word) => [...word]);
  const longest = Math.max(...words.map((word) => word.length));
  const room = Math.min(contentWidth - 48, form.room);
  const fit = Math.floor((room - form.gap * (longest - 1)) / Math.max(1, longest));
  const widest = text.length > LONG_TEXT ? form.longTextKey : form.key;
  return { words, room, gap: form.gap, key: Math.max(LEAST_KEY, Math.min(widest, fit)) };
};
