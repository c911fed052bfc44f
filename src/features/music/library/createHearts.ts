import type { SocketMessage } from "../../../jellyfin/socket/messages";
import { secondsToTicks } from "../../../lib/ticks";
import type { AudioReport, MusicOperations, Track } from "../../../source/contract/music";
import type { ReadStart, SourceContext } from "../../../source/SourceContext";

/** Where the query store keeps a heart that the server may yet undo. */
const UNSETTLED = "music:unsettled-heart";

export type HeartsSocket = { subscribe(types: string[], handler: (message: SocketMessage) => void): unknown };

/** The hearts in the server's word about changed marks. */
const toldHearts = ({ Data }: SocketMessage) => {
  const { UserDataList = [] } = (Data ?? {}) as { UserDataList?: { ItemId?: string; IsFavorite?: boolean }[] };
  return UserDataList.flatMap(({ ItemId: id, IsFavorite: favorite }) =>
    id === undefined || favorite === undefined ? [] : { id, favorite },
  );
};

/** A song, and its heart if that was changed while it was heard. */
type Heard = { id: string; favorite?: boolean };

/**
 * The hearts of songs as the user has them now, and the reports of what is heard: with each of them, the server puts the
 * song's heart back to what it was when the song began. One that was changed meanwhile is sent again every time.
 */
export const createHearts = (context: SourceContext, socket: HeartsSocket) => {
  /** The latest word on each song, from the user or the server. */
  const latest = context.keep(new Map<string, { favorite: boolean; at: number }>());
  let heard: Heard | undefined;
  let reporting = 0;
  /** Settles once nothing undoes the heart of the song before. */
  let settled: Promise<unknown> = Promise.resolve();

  const send = ({ id, favorite }: Heard) =>
    favorite === undefined ? undefined : context.client().setFavorite(context.session().userId, id, favorite);

  const tell = async (song: Heard, kind: "start" | "progress" | "stop", state: AudioReport) => {
    const client = context.client();
    const report = {
      start: client.reportPlaybackStart,
      progress: client.reportPlaybackProgress,
      stop: client.reportPlaybackStop,
    }[kind];
    const { userId } = context.session();
    reporting += 1;
    try {
      await report({
        UserId: userId,
        ItemId: song.id,
        PositionTicks: secondsToTicks(state.positionSec),
        IsPaused: state.paused,
        IsMuted: state.muted,
        VolumeLevel: state.volume === undefined ? undefined : Math.round(state.volume * 100),
        CanSeek: true,
        ...(kind === "stop" && state.keepsPlace && { Failed: true }),
      });
      await send(song);
    } finally {
      reporting -= 1;
    }
  };

  const keepFor = (song: Heard, favorite: boolean) => {
    song.favorite = favorite;
    context.queryStore.put(UNSETTLED, song);
  };

  // From another device. What the server says during a report may be what that has undone.
  socket.subscribe(["UserDataChanged"], (message) => {
    if (reporting > 0) return;
    // A song that no page here has read yet may belong among the liked ones by now.
    const heldOf = (id: string) => latest.get(id)?.favorite ?? (id === heard?.id ? undefined : false);
    const news = toldHearts(message).filter(({ id, favorite }) => heldOf(id) !== favorite);
    for (const { id, favorite } of news) {
      latest.set(id, { favorite, at: context.startRead().at });
      if (id === heard?.id) keepFor(heard, favorite);
    }
    if (news.length > 0) context.emit("music:hearts");
  });

  /** Nothing undoes the song's heart after this. */
  const end = async (song: Heard, state: AudioReport) => {
    await tell(song, "stop", state);
    if (song.favorite !== undefined) context.queryStore.put(UNSETTLED, {});
  };

  return {
    isLiked: ({ id, favorite }: Track) => latest.get(id)?.favorite ?? favorite,

    /** Takes the server's word, unless the user has said otherwise since it was asked. */
    learn({ id, favorite }: Track, { at }: ReadStart) {
      if ((latest.get(id)?.at ?? 0) <= at) latest.set(id, { favorite, at });
    },

    async change(id: string, favorite: boolean) {
      const song = heard?.id === id ? heard : undefined;
      await send({ id, favorite });
      latest.set(id, { favorite, at: context.startRead().at });
      if (song) keepFor(song, favorite);
      context.emit("music:hearts");
    },

    async report(...[id, kind, state]: Parameters<MusicOperations["reportAudio"]>) {
      if (kind === "start") {
        heard = { id };
        // The same song may come again, and would begin without its heart.
        await settled;
      }
      const song = heard?.id === id ? heard : { id };
      if (kind !== "stop") return tell(song, kind, state);
      const ended = end(song, state);
      settled = ended.catch(() => {});
      await ended;
      if (heard === song) heard = undefined;
    },

    /** Of a page that was closed, the server may not know that its song has ended. */
    async mend() {
      const left = (await context.queryStore.get(UNSETTLED)) as Heard | undefined;
      if (heard || left?.favorite === undefined) return;
      await end(left, { positionSec: 0, paused: true });
      context.emit("music:hearts");
    },
  };
};

export type Hearts = ReturnType<typeof createHearts>;
