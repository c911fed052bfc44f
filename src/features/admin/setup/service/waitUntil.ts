import { wait } from "../../../../lib/wait";
import type { WaitOptions } from "../../../../source/contract/serverSetup";

const LIMIT_MS = 180_000;
const EVERY_MS = 2000;

/** Asks again and again; an attempt that fails is a no. Answers false once the time is up. */
export const waitUntil = async (
  test: () => Promise<boolean>,
  { limitMs = LIMIT_MS, everyMs = EVERY_MS }: WaitOptions = {},
) => {
  const deadline = Date.now() + limitMs;
  for (;;) {
    if (await test().catch(() => false)) return true;
    if (Date.now() >= deadline) return false;
    await wait(everyMs);
  }
};
