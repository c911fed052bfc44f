import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import { createSharedRun } from "../../../lib/createSharedRun";
import { isRecent } from "../../../lib/isRecent";
import { lazily } from "../../../lib/lazily";
import { TICKS_PER_MINUTE, ticksToSeconds } from "../../../lib/ticks";
import type { KeyValueStorage } from "../../../platform/storage/types";
import { type OwnerKey, userIdOf } from "../../../session/ownerKey";
import { outlasts } from "../../../source/playbackRules/places";
import { type BookPlace, createPlaceDocument } from "./createPlaceDocument";
import { BOOK_TICKS, type PlacedItem, serverPlace, toShare } from "./serverPlace";

const BOOK_SEND_EVERY_MS = 5000;
const SAME = 0.000001;
/** For so long a list that was asked for before may still tell of the place before. */
const JUST_READ_MS = 30_000;

export type PlacesClient = Pick<JellyfinClient, "getItem" | "updateItemUserData">;

type BookPlacesParts = {
  storage: () => KeyValueStorage;
  /** Null for somebody who is signed out. */
  clientForOwner: (owner: OwnerKey) => Promise<PlacesClient | null>;
  /** What an earlier version of the app kept of this user's reading: a share by book. */
  olderCopy?: (owner: OwnerKey) => unknown;
};

type SaveOptions = { throttled?: boolean; told?: Promise<void> };

/** How far the user has read, on this device and on the server. `owner` is asked anew each time. */
export const createBookPlaces = (
  owner: () => OwnerKey,
  { storage, clientForOwner, olderCopy = () => null }: BookPlacesParts,
) => {
  const document = createPlaceDocument(storage);
  /** What screens say, so that opening a finished book at its start isn't taken for reading it again. */
  const shown = new Map<OwnerKey, Map<string, number>>();
  /** What was read here last, and when: a book that is closed says it once more, though another device may have read on. */
  const lastRead = new Map<string, { progress: number; at: number }>();
  let lastPassAt = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  /** On their way to the server, with a recording's place behind them. */
  const reports = new Set<Promise<void>>();

  const loaded = lazily(document.load);
  const placeOf = (bookId: string): BookPlace | undefined => document.placesOf(owner())[bookId];
  const olderProgress = (bookId: string) => {
    const share = (olderCopy(owner()) as Record<string, unknown> | null)?.[bookId];
    return typeof share === "number" ? toShare(share) : null;
  };
  const show = (bookId: string, progress: number) => {
    const whose = owner();
    if (!shown.has(whose)) shown.set(whose, new Map());
    shown.get(whose)!.set(bookId, progress);
    return progress;
  };

  const note = (whose: OwnerKey, bookId: string, place: BookPlace) => {
    lastRead.set(`${whose} ${bookId}`, { progress: place.progress, at: Date.now() });
    document.set(whose, bookId, { ...place, known: document.placesOf(whose)[bookId]?.known, unsent: true });
  };

  const isJustRead = (whose: OwnerKey, bookId: string) => {
    const { at } = lastRead.get(`${whose} ${bookId}`) ?? {};
    return at !== undefined && isRecent(at, JUST_READ_MS);
  };

  /** Whether this device's place counts beside the server's. */
  const counts = (
    whose: OwnerKey,
    item: PlacedItem & { Id: string },
    { progress, runTicks, known, unsent }: BookPlace,
  ) =>
    isJustRead(whose, item.Id) ||
    // Of what is read, nobody counts on by itself.
    (unsent === true && outlasts(progress, known, serverPlace(item), runTicks ? TICKS_PER_MINUTE / runTicks : 0));

  const takeServers = (whose: OwnerKey, item: PlacedItem & { Id: string }) => {
    const known = serverPlace(item);
    const held = document.placesOf(whose)[item.Id];
    const isNew = held?.known?.place !== known.place || held.known.begunAt !== known.begunAt || held.unsent;
    if (!isNew || (!held && known.place === 0)) return;
    const runTicks = item.Type === "AudioBook" ? item.RunTimeTicks : undefined;
    document.set(whose, item.Id, { progress: known.place, known, ...(runTicks && { runTicks }) });
  };

  const send = async (client: PlacesClient, whose: OwnerKey, bookId: string, place: BookPlace) => {
    const { progress, runTicks } = place;
    const userId = userIdOf(whose);
    const isLate = !isJustRead(whose, bookId);
    if (isLate) {
      const item = await client.getItem(bookId, userId);
      if (!counts(whose, item, place)) return takeServers(whose, item);
    }
    const finished = progress >= 1;
    const UserData = await client.updateItemUserData(userId, bookId, {
      PlaybackPositionTicks: finished ? 0 : Math.round(progress * (runTicks ?? BOOK_TICKS)),
      // The server takes a recording's last minutes for its end.
      ...((finished || runTicks) && { Played: finished }),
      // A recording that plays was dated by the server as it began.
      ...((isLate || !runTicks) && { LastPlayedDate: new Date().toISOString() }),
    });
    // A place that was made meanwhile has still to be sent.
    if (document.placesOf(whose)[bookId]?.progress !== progress) return;
    const known = UserData
      ? serverPlace({ Type: runTicks ? "AudioBook" : "Book", RunTimeTicks: runTicks, UserData })
      : { place: progress };
    document.set(whose, bookId, { progress, known, ...(runTicks && { runTicks }) });
  };

  const sendUnsent = async () => {
    lastPassAt = Date.now();
    await loaded();
    for (const whose of document.owners()) {
      const unsent = Object.entries(document.placesOf(whose)).filter(([, place]) => place.unsent);
      const client = unsent.length && userIdOf(whose) ? await clientForOwner(whose).catch(() => null) : null;
      if (!client) continue;
      // What fails waits for a later pass.
      for (const [bookId, place] of unsent) await send(client, whose, bookId, place).catch(() => {});
    }
  };
  const runPasses = createSharedRun(sendUnsent);

  const flush = async () => {
    clearTimeout(timer);
    timer = undefined;
    await runPasses().catch(() => {});
  };
  const flushSoon = () => {
    const wait = lastPassAt + BOOK_SEND_EVERY_MS - Date.now();
    // The clock may have been set back.
    if (wait <= 0 || wait > BOOK_SEND_EVERY_MS) void flush();
    else timer ??= setTimeout(flush, wait);
  };

  return {
    /** Takes in what the browser's other tabs have noted since. */
    ready: document.load,
    /** The share to show for a book. Await `ready` first. */
    progressOf(item: PlacedItem & { Id: string }) {
      const local = placeOf(item.Id);
      if (local && (!item.UserData || counts(owner(), item, local))) return show(item.Id, local.progress);
      if (!item.UserData) return show(item.Id, olderProgress(item.Id) ?? 0);
      // Without the server, reading goes on from there.
      takeServers(owner(), item);
      return show(item.Id, serverPlace(item).place || (local ? 0 : (olderProgress(item.Id) ?? 0)));
    },
    localProgress: (bookId: string) => placeOf(bookId)?.progress ?? olderProgress(bookId),
    /** Where a recording was left on this device. */
    localSeconds(chapterId: string) {
      const { progress = 0, runTicks = 0 } = placeOf(chapterId) ?? {};
      return progress < 1 ? ticksToSeconds(progress * runTicks) : 0;
    },
    /** `throttled`: more will follow soon. */
    async save(bookId: string, share: number, throttled = false) {
      await loaded();
      const progress = toShare(share);
      const place = placeOf(bookId);
      const prior = shown.get(owner())?.get(bookId) ?? place?.progress;
      const isReopened = progress === 0 && (prior === undefined || prior >= 1);
      const isOld = !throttled && lastRead.get(`${owner()} ${bookId}`)?.progress === progress;
      if (isReopened || isOld || (place && Math.abs(place.progress - progress) < SAME)) {
        if (!throttled && place?.unsent) await flush();
        return;
      }
      note(owner(), bookId, { progress });
      show(bookId, progress);
      if (throttled) flushSoon();
      else await flush();
    },
    /** Notes at once where a recording is, since its listener may be leaving, and sends that once the server was `told`. */
    async saveRecording(
      chapterId: string,
      share: number,
      runTicks: number,
      { throttled = false, told }: SaveOptions = {},
    ) {
      const whose = owner();
      const progress = toShare(share);
      note(whose, chapterId, { progress, runTicks });
      if (told) {
        reports.add(told);
        await told;
        reports.delete(told);
        // What was sent meanwhile may have been replaced by the server's own idea.
        note(whose, chapterId, { progress: document.placesOf(whose)[chapterId]?.progress ?? progress, runTicks });
      }
      if (throttled) flushSoon();
      else await flush();
    },
    /** Sends what the server doesn't know yet, everybody's. Never fails. */
    async flush() {
      await Promise.all(reports);
      await flush();
    },
    async drop(whose: OwnerKey) {
      await loaded();
      shown.delete(whose);
      await document.drop(whose);
    },
  };
};

export type BookPlaces = ReturnType<typeof createBookPlaces>;
