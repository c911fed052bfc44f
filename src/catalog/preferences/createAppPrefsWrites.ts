/*
 * Gives a function that changes an account's app preferences by reading the document, applying the
 * change and writing the whole back. Writes share one queue, and each hands its changes to that
 * user's later check, which puts back what another device has undone. `clear` replaces the queue
 * and the checks together.
 */
import { createQueue } from "../../lib/createQueue";
import { APP_PREFS_ID, type AppPrefs, PREFS_CLIENT, PREFS_UNAVAILABLE } from "../../source/preferenceDocuments";
import type { SourceContext } from "../../source/SourceContext";
import { type Account, appPrefsDocument, appPrefsIn } from "./appPrefsDocument";
import { createLaterCheck } from "./createLaterCheck";
import { undoneChanges } from "./undoneChanges";

/** What differs; an entry that is gone is undefined. */
const changesBetween = (before: AppPrefs, after: AppPrefs): Partial<AppPrefs> =>
  Object.fromEntries(
    Object.keys({ ...before, ...after })
      .filter((name) => before[name] !== after[name])
      .map((name) => [name, after[name]]),
  );

/** Writes go one after another. What became of them is looked at later, for each user by itself. */
const startWork = () => {
  const queue = createQueue();
  const checks = new Map<string, ReturnType<typeof createLaterCheck>>();
  const checkOf = (userId: string) => {
    const check = checks.get(userId) ?? createLaterCheck(queue);
    checks.set(userId, check);
    return check;
  };
  return { queue, checkOf };
};

/** The document is replaced whole, and holds what others wrote: it is read again before each change. */
export const createAppPrefsWrites = (context: SourceContext, onRestored: () => void) => {
  let work = startWork();
  context.keep({
    clear: () => {
      work = startWork();
    },
  });

  const read = ({ client, userId }: Account) =>
    client.getDisplayPreferences(appPrefsDocument(userId)).catch(() => {
      throw new Error(PREFS_UNAVAILABLE);
    });

  return (account: Account, change: (prefs: AppPrefs) => AppPrefs): Promise<AppPrefs> => {
    const { client, userId } = account;
    // Taken at the call, so a write that began before a `clear` keeps to its own queue and checks.
    const started = context.startRead();
    const { queue, checkOf } = work;

    const write = (document: Awaited<ReturnType<typeof read>>, prefs: Partial<AppPrefs>) => {
      // An undefined entry is one to remove: left out here, it is gone from the new CustomPrefs.
      const held = Object.entries(prefs).filter((entry): entry is [string, string] => entry[1] !== undefined);
      const preferences = {
        ...document,
        Id: APP_PREFS_ID,
        Client: PREFS_CLIENT,
        CustomPrefs: Object.fromEntries(held),
      };
      return client.updateDisplayPreferences({ ...appPrefsDocument(userId), preferences });
    };

    return queue(async () => {
      // Read inside the queue, or two quick changes would start from the same document and the
      // second would drop the first.
      const document = await read(account);
      const before = appPrefsIn(document);
      const after = change(before);
      await write(document, after);
      // Reached only once the write went through, so a refused change is never looked for.
      checkOf(userId)(before, changesBetween(before, after), async (saved) => {
        if (!context.isCurrent(started)) return;
        const current = await read(account);
        const prefs = appPrefsIn(current);
        const undone = undoneChanges(saved, prefs);
        if (Object.keys(undone).length === 0) return;
        // Laid over what was just read, so the other device's own changes stay.
        await write(current, { ...prefs, ...undone });
        if (context.isCurrent(started)) onRestored();
      });
      return after;
    });
  };
};
