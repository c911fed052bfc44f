import { isAway, isUnanswered } from "../../../lib/isUnanswered";
import { tryAgain } from "../../../lib/tryAgain";

/** Two minutes in all: whoever has waited longer may have left the room, which no song should startle. */
const PAUSES_MS = [1000, 2000, ...Array<number>(24).fill(5000)];

/** Finds a song's address, and waits there until the server can send the song. */
export const onceServed = <Found extends readonly [url: string | undefined, ...unknown[]]>(
  find: () => Promise<Found>,
  isWanted: () => boolean,
) => {
  const findServed = async () => {
    const found = await find();
    const [url = ""] = found;
    if (!url.startsWith("http")) return found;
    const { status } = await fetch(url, { method: "HEAD" });
    if (isAway(status)) throw Object.assign(new Error("The server is away."), { status });
    return found;
  };
  return tryAgain(findServed, { pausesMs: PAUSES_MS, mayPass: (error) => isWanted() && isUnanswered(error) });
};
