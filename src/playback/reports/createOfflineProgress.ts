import type { UnsentReport } from "../../catalog/titles/withUnsent";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import { createQueue } from "../../lib/createQueue";
import { createSharedReads } from "../../lib/createSharedReads";
import { isGone } from "../../lib/isGone";
import { isRecord } from "../../lib/isRecord";
import { isUnanswered } from "../../lib/isUnanswered";
import { unique } from "../../lib/lists";
import { within } from "../../lib/within";
import { ownerOf, userIdOf } from "../../session/ownerKey";
import { PENDING_PROGRESS_KEY } from "../../source/ownedDocuments";
import type { SourceContext } from "../../source/SourceContext";
import { sendUnsent } from "./sendUnsent";

/** Reports by account and item: "https://media.example|7b2c…|item". */
type Pending = Record<string, UnsentReport>;

/** People who press Play wait no longer for what was watched of other films. */
const LONGEST_WAIT_MS = 1500;

type OfflineProgressOptions = {
  /** Null for an account that nobody can act for. */
  clientForOwner(owner: string): Promise<JellyfinClient | null>;
  /** Whether something of a title is downloaded, which goes on by what is kept here. */
  isDownloaded?(titleId: string): boolean;
};

/** Where people stopped, kept in the page's storage from before it is sent until the server has taken it. */
export const createOfflineProgress = (
  context: SourceContext,
  { clientForOwner, isDownloaded = () => false }: OfflineProgressOptions,
) => {
  const enqueue = createQueue();
  let newest: { account: string; again: boolean; done: Promise<void> } | null = null;
  /** In place of a storage that has no room for them. */
  let unstored: Pending | null = null;
  /** What a player is telling right now. */
  const onTheirWay = new Map<string, UnsentReport>();
  /** What is told late right now. */
  const late = createSharedReads<void>();
  /** Marks that were made while a place was on its way. */
  const marks = new Map<string, () => Promise<void>>();

  const read = (): Pending => {
    const stored = context.readJson(PENDING_PROGRESS_KEY);
    const entries = isRecord(stored) ? Object.entries(stored) : [];
    return Object.fromEntries(entries.filter(([key, report]) => key.includes("|") && isRecord(report))) as Pending;
  };
  const all = () => unstored ?? read();
  const write = (reports: Pending) => {
    context.writeJson(PENDING_PROGRESS_KEY, reports);
    unstored = JSON.stringify(read()) === JSON.stringify(reports) ? null : reports;
  };

  const prefix = () => {
    const { serverUrl, userId } = context.session();
    return `${serverUrl}|${userId}|`;
  };

  /** One report is kept for each item: the last one tells where it stands. What was seen to its end stays seen. */
  const save = (report: UnsentReport, account = prefix()): UnsentReport => {
    const key = account + report.ItemId;
    const { [key]: held, ...others } = all();
    const Played = report.Played || held?.Played;
    // Until the server hears of this playback, it stands where it did before the first of them.
    const Former = held && !report.Begun ? held.Former : report.Former;
    const kept = { ...report, Played, Former, NotedAt: Date.now() };
    write({ ...others, [key]: kept });
    return kept;
  };

  const drop = (key: string) => {
    const { [key]: _held, ...others } = all();
    write(others);
  };
  /** Leaves a report alone that was saved while the one before it was on its way. */
  const remove = (key: string, sent: UnsentReport) => {
    if (JSON.stringify(all()[key]) === JSON.stringify(sent)) drop(key);
  };

  const keysOf = (account: string, id?: string) =>
    Object.entries(all()).flatMap(([key, { ItemId, TitleId }]) =>
      key.startsWith(account) && (!id || ItemId === id || TitleId === id) ? key : [],
    );

  /** A server that takes a place after a mark has the film begun again. */
  const markAgain = async (key: string) => {
    const mark = marks.get(key);
    if (!mark) return;
    marks.delete(key);
    drop(key);
    await mark().catch(() => {});
  };

  const sendLate = async (account: string, keys: readonly string[]) => {
    const [serverUrl = "", noted] = account.split("|");
    if (!noted || keys.length === 0) return;
    const owner = ownerOf(serverUrl, noted);
    const client = await clientForOwner(owner).catch(() => null);
    if (!client) return;
    const userId = userIdOf(owner);

    /** The titles, by the items that were told of. */
    const told = new Map<string, string>();
    for (const key of keys) {
      const report = all()[key];
      if (!report || onTheirWay.has(key)) continue;
      const titleId = report.TitleId ?? context.titleIdOf(report.ItemId);
      try {
        await late.join(key, () => sendUnsent(client, userId, report));
      } catch (error) {
        if (isUnanswered(error)) break;
        // Of what the library has lost, nobody will ever ask again.
        if (!isGone(error) || isDownloaded(titleId)) continue;
      } finally {
        await markAgain(key);
      }
      remove(key, report);
      told.set(report.ItemId, titleId);
    }
    if (told.size === 0) return;
    for (const [itemId, titleId] of told) context.notePlaceChanged(titleId, [itemId]);
    context.emit();
    // What is kept of a title for the next time without a server is renewed when it is read.
    if (context.owner() === owner)
      for (const id of unique([...told.values()])) void context.source.getTitle(id).catch(() => {});
  };

  const flush = (account = prefix()): Promise<void> => {
    if (newest?.account === account) {
      newest.again = true;
      return newest.done;
    }
    const job = { account, again: true, done: Promise.resolve() };
    job.done = enqueue(async () => {
      while (job.again) {
        job.again = false;
        await sendLate(account, keysOf(account));
      }
    }).finally(() => {
      if (newest === job) newest = null;
    });
    newest = job;
    return job.done;
  };

  return {
    all,
    /** Begins the keys of the signed-in user's reports. */
    prefix,
    save,
    /** Keeps a report while it is sent, and lets go of it once the server has taken it. */
    async tell(report: UnsentReport, account: string, send: () => Promise<void>) {
      const key = account + report.ItemId;
      const kept = save(report, account);
      onTheirWay.set(key, kept);
      try {
        await send();
        remove(key, kept);
      } finally {
        if (onTheirWay.get(key) === kept) {
          onTheirWay.delete(key);
          await markAgain(key);
        }
      }
    },
    /** Tells whether a film, an episode or a series was seen, which outweighs every place of before. */
    async tellMark(id: string, tell: () => Promise<void>) {
      await tell();
      for (const key of keysOf(prefix(), id)) {
        if (onTheirWay.has(key) || late.get(key)) marks.set(key, tell);
        else drop(key);
      }
    },
    /** What the server has yet to hear of an item of the signed-in user. */
    unsent: (itemId: string): UnsentReport | undefined => all()[prefix() + itemId],
    /** Sends what is kept of a film or an episode that is to be played, and waits a moment for all else. */
    async flushFirst(id: string) {
      const own = sendLate(prefix(), keysOf(prefix(), id));
      // Another name of the same film may be among it.
      await within(LONGEST_WAIT_MS, flush());
      await own;
    },
    /** Sends what is kept for an account, the signed-in one when none is named. */
    flush,
    async flushAll() {
      const accounts = Object.keys(all()).map((key) => key.slice(0, key.lastIndexOf("|") + 1));
      for (const account of unique(accounts)) await flush(account);
    },
  };
};

export type OfflineProgress = ReturnType<typeof createOfflineProgress>;
