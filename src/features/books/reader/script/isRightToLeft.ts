const ENOUGH = 5000;

const count = (text: string, letters: RegExp) => text.match(letters)?.length ?? 0;

/** Whether a text is written from right to left, as Arabic and Hebrew are. Many books don't say so. */
export const isRightToLeft = (text: string) => {
  const some = text.slice(0, ENOUGH);
  return 2 * count(some, /[\u0590-\u08ff\ufb1d-\ufefc]/g) > count(some, /\p{L}/gu);
};
