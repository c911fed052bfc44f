import { vi } from "vitest";
import { NativeAudioElement } from "../../../platform/audio/NativeAudioElement";
import type { AudioQueueItem } from "../../../source/audio/AudioEngine";
import type { Jam } from "../../../source/contract/jam";
import type { Track } from "../../../source/contract/music";
import { createAudioStore } from "../createAudioStore";
import { createAudioEngine, type EngineSource } from "../engine/createAudioEngine";

export const track = (id: string): Track => ({
  id,
  name: `Song ${id}`,
  albumId: "album",
  albumName: "Album",
  artistId: "artist",
  number: 1,
  artist: "Artist",
  durationSec: 100,
  cover: "",
  favorite: false,
});

/** Whoever asks learns that the server is there, but gets no song from it. */
const noSong = async () => new Response(null, { status: 404 });

/** The engine over an element whose player is the test: `load` and `progress` are what that would tell. */
export const openEngine = (changes: Partial<EngineSource> = {}, answer = noSong) => {
  const element = new NativeAudioElement();
  vi.stubGlobal("fetch", vi.fn(answer));
  const listeners = new Set<(topics: readonly []) => void>();
  let jam: Jam | null = null;
  const source = {
    subscribe: (listener: (topics: readonly []) => void) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    getTrackUrl: vi.fn(async (id: string) => `https://server/${id}`),
    getTracks: vi.fn(async (ids: readonly string[]) => ids.map(track)),
    reportAudio: vi.fn(async () => {}),
    getJam: () => jam,
    jamAdd: vi.fn(async () => {}),
    jamRemove: vi.fn(async () => {}),
    jamPlayback: vi.fn(async () => {}),
    jamReport: vi.fn(async () => {}),
    leaveJam: vi.fn(async () => setJam(null)),
    ...changes,
  } as unknown as EngineSource;
  const audio = createAudioStore();
  const engine = createAudioEngine({ store: audio.store, source, element });

  const setJam = (next: Jam | null) => {
    jam = next;
    for (const listener of listeners) listener([]);
  };
  const settle = () => vi.advanceTimersByTimeAsync(0);

  return {
    ...engine,
    element,
    source,
    state: audio.store.getState,
    setJam,
    settle,
    item: (id: string): AudioQueueItem => ({
      id,
      trackId: id,
      title: `Song ${id}`,
      subtitle: "",
      cover: "",
      durationSec: 100,
      resolveUrl: (wish) => source.getTrackUrl(id, wish),
      kind: "track",
      parent: { type: "album", id: "album" },
    }),
    /** What the element has, without the mark that tells entries apart. */
    loaded: () => element.src.replace(/^https:\/\/server\/|#.*$/g, ""),
    /** The song arrives, and has got so far. One that is converted doesn't tell how long it is. */
    async load(sec = 0, durationSec = 100) {
      await settle();
      element.loaded(durationSec);
      await settle();
      if (sec) element.progressed(sec);
    },
    async end() {
      element.progressed(100);
      element.ended();
      await settle();
    },
  };
};
