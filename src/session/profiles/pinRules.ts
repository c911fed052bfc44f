export const PIN_TRIES = 5;
const FIRST_WAIT_MS = 30_000;
const LONGEST_WAIT_MS = 86_400_000;

export const isPin = (text: string) => /^\d{4}$/.test(text);

/** How long the next try has to wait after so many wrong ones. */
export const waitAfter = (wrongTries: number) =>
  wrongTries < PIN_TRIES ? 0 : Math.min(FIRST_WAIT_MS * 2 ** (wrongTries - PIN_TRIES), LONGEST_WAIT_MS);
