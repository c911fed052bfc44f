import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import { readClockOffset } from "../../../jellyfin/readClockOffset";
import { createSharedRun } from "../../../lib/createSharedRun";
import { lazily } from "../../../lib/lazily";
import { ticksToSeconds } from "../../../lib/ticks";
import type { KeyValueStorage } from "../../../platform/storage/types";
import { type OwnerKey, userIdOf } from "../../../session/ownerKey";
import { type BookPlace, createPlaceDocument } from "./createPlaceDocument";
import { BOOK_TICKS, type PlacedItem, serverPlace, toShare } from "./serverPlace";

const BOOK_SEND_EVERY_MS = 5000;
/** From this age on, another device may have read on meanwhile. */
const CHECKED_AFTER_MS = 60_000;
/** The report that ends a recording reaches the server a moment after its place was noted here. */
const REPORT_MS = 15_000;
const SAME = 0.000001;

/** `offset` leads from this device's time to the server's. */
const isLater = (server: { at: number } | null, { at, runTicks, elsewhere }: BookPlace, offset: number) =>
  server !== null && server.at > at + offset + (runTicks && !elsewhere ? REPORT_MS : 0);

export type PlacesClient = Pick<JellyfinClient, "getItem" | "updateItemUserData" | "request">;

type Account = { client: PlacesClient; userId: string; offset: number };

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
  /** What was read here last: a book that is closed says it once more, though another device may have read on. */
  const lastRead = new Map<string, number>();
  /** From this device's time to that of a user's server. */
  const clockOffsets = new Map<OwnerKey, number>();
  let lastPassAt = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  /** On their way to the server, with a recording's place behind them. */
  const reports = new Set<Promise<void> | undefined>();

  const ready = lazily(document.load);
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

  const clockOffset = () => clockOffsets.get(owner()) ?? 0;
  /** Without an answer, both clocks count as right. */
  const compareClocks = async (client: Pick<PlacesClient, "request">, whose = owner()) => {
    const offset = clockOffsets.get(whose) ?? (await readClockOffset(client).catch(() => undefined));
    if (offset !== undefined) clockOffsets.set(whose, offset);
    return offset ?? 0;
  };

  const wasReadSince = async ({ client, userId, offset }: Account, bookId: string, place: BookPlace) => {
    if (Date.now() - place.at < CHECKED_AFTER_MS) return false;
    const item = await client.getItem(bookId, userId).catch(() => null);
    return item !== null && isLater(serverPlace(item), place, offset);
  };

  const send = async ({ client, userId, offset }: Account, bookId: string, { progress, at, runTicks }: BookPlace) => {
    const finished = progress >= 1;
    await client.updateItemUserData(userId, bookId, {
      PlaybackPositionTicks: finished ? 0 : Math.round(progress * (runTicks ?? BOOK_TICKS)),
      // The server takes a recording's last minutes for its end.
      ...((finished || runTicks) && { Played: finished }),
      LastPlayedDate: new Date(at + offset).toISOString(),
    });
  };

  const sendUnsent = async () => {
    lastPassAt = Date.now();
    await ready();
    for (const whose of document.owners()) {
      const unsent = Object.entries(document.placesOf(whose)).filter(([, place]) => place.unsent);
      const userId = userIdOf(whose);
      const client = unsent.length && userId ? await clientForOwner(whose).catch(() => null) : null;
      if (!client) continue;
      const account = { client, userId, offset: await compareClocks(client, whose) };
      for (const [bookId, place] of unsent) {
        try {
          if (!(await wasReadSince(account, bookId, place))) await send(account, bookId, place);
        } catch {
          continue; // it waits for a later pass
        }
        // A place that was made meanwhile has still to be sent.
        if (document.placesOf(whose)[bookId] !== place) continue;
        const { unsent: _, ...sent } = place;
        document.set(whose, bookId, sent);
      }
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
    if (wait <= 0) void flush();
    else timer ??= setTimeout(flush, wait);
  };

  return {
    ready,
    compareClocks,
    /** The share to show for a book; the newer of the device's place and the server's. Await `ready` first. */
    progressOf(item: PlacedItem & { Id: string }) {
      const local = placeOf(item.Id);
      const server = serverPlace(item);
      const isKept = local && (server !== null || !local.elsewhere);
      if (isKept && !isLater(server, local, clockOffset())) return show(item.Id, local.progress);
      if (server && server.progress !== local?.progress) {
        // Without the server, reading goes on from there.
        const runTicks = item.Type === "AudioBook" ? item.RunTimeTicks : undefined;
        const place: BookPlace = { progress: server.progress, at: server.at - clockOffset(), elsewhere: true };
        document.set(owner(), item.Id, { ...place, ...(runTicks && { runTicks }) });
      }
      return show(item.Id, server?.progress ?? olderProgress(item.Id) ?? 0);
    },
    localProgress: (bookId: string) => placeOf(bookId)?.progress ?? olderProgress(bookId),
    /** Where a recording was left on this device. */
    localSeconds(chapterId: string) {
      const { progress = 0, runTicks = 0 } = placeOf(chapterId) ?? {};
      return progress < 1 ? ticksToSeconds(progress * runTicks) : 0;
    },
    /** `throttled`: more will follow soon. */
    async save(bookId: string, share: number, throttled = false) {
      await ready();
      const progress = toShare(share);
      const place = placeOf(bookId);
      const prior = shown.get(owner())?.get(bookId) ?? place?.progress;
      const isReopened = progress === 0 && (prior === undefined || prior >= 1);
      const reader = `${owner()} ${bookId}`;
      const isOld = !throttled && lastRead.get(reader) === progress;
      if (isReopened || isOld || (place && Math.abs(place.progress - progress) < SAME)) {
        if (!throttled && place?.unsent) await flush();
        return;
      }
      lastRead.set(reader, progress);
      document.set(owner(), bookId, { progress, at: Date.now(), unsent: true });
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
      const place: BookPlace = { progress: toShare(share), at: Date.now(), runTicks, unsent: true };
      document.set(whose, chapterId, place);
      reports.add(told);
      await told;
      reports.delete(told);
      // It may have been sent already, and then have been replaced by the server's own idea.
      if (document.placesOf(whose)[chapterId]?.at === place.at) document.set(whose, chapterId, place);
      if (throttled) flushSoon();
      else await flush();
    },
    /** Sends what the server doesn't know yet, everybody's. Never fails. */
    async flush() {
      await Promise.all(reports);
      await flush();
    },
    async drop(whose: OwnerKey) {
      await ready();
      shown.delete(whose);
      await document.drop(whose);
    },
  };
};

export type BookPlaces = ReturnType<typeof createBookPlaces>;
