/*
 * Builds a complete player value out of defaults and draws a part of the player inside a context
 * that holds it, so a test needs no real playback. `drawInPlayer` merges the test's changes
 * through `fakePlayer`, then leaves the drawing to `drawInApp`.
 */
import type { ReactNode } from "react";
import { vi } from "vitest";
import { drawInApp } from "../../../navigation/testing/drawInApp";
import { title } from "../../../source/testing/titles";
import type { Player } from "../usePlayer";
import { PlayerContext } from "../usePlayer";
import { fakePlayhead } from "./fakePlayhead";

/**
 * Optional down to the members of a group; whatever lies deeper has to be given whole.
 */
type Deep<Thing> = { [Key in keyof Thing]?: Partial<Thing[Key]> };

/** A player that shows a film of ten minutes, but for the changes. */
export const fakePlayer = (changes: Deep<Player> = {}): Player => {
  // Made anew on each call, so the mocks of one player don't count the calls of another.
  const groups = {
    played: {
      title: title("film"),
      playback: { url: "", poster: "", audioTracks: [], subtitles: [] },
      renewing: false,
      isFile: false,
    },
    video: {
      videoRef: { current: null },
      playhead: fakePlayhead(65),
      duration: 600,
      showPause: true,
      volume: 1,
      muted: false,
      seek: vi.fn(),
      setVolume: vi.fn(),
      toggleMute: vi.fn(),
    },
    speed: { speed: 1, setSpeed: vi.fn() },
    subtitles: {
      subtitleId: "off",
      chooseSubtitle: vi.fn(),
      subtitleOptions: [],
      service: { loading: false, error: null },
      cueStream: { status: "idle", error: null },
      buffer: null,
      cues: [],
    },
    choices: { audioTrackId: "", chooseAudio: vi.fn(), chooseVersion: vi.fn(), chooseQuality: vi.fn() },
    upNext: { shown: false },
    skipping: {},
    seekBar: {
      focused: false,
      preview: { sec: () => undefined, onMove: () => () => {} },
      exitRef: { current: null },
      barProps: {},
    },
    chrome: {
      panel: "none",
      anchor: null,
      keyRefs: {},
      // Gives the handler back unchanged, so that calling the result runs it directly.
      choose: (handler: unknown) => handler,
      reveal: vi.fn(),
      setPanel: vi.fn(),
    },
    screen: { fullscreen: false, pip: false, pipSupported: false },
  };
  const given: Record<string, unknown> = { seasonEpisodes: [], ...groups };
  for (const [name, change] of Object.entries(changes)) {
    // An array replaces the default, since spreading it would make a plain object. A group is
    // merged one level deep: `{ video: { muted: true } }` keeps the duration of 600, but a
    // `playback` within `played` replaces the whole default playback.
    given[name] = Array.isArray(change) ? change : { ...(given[name] as object), ...change };
  }
  // The cast hides a missing member from the compiler, so a new member of `Player` needs its
  // default added above by hand.
  return given as Player;
};

/** Draws a part of the player, as inside one that plays. */
export const drawInPlayer = async (
  part: ReactNode,
  player: Deep<Player> = {},
  circumstances?: Parameters<typeof drawInApp>[1],
) => {
  const inPlayer = (changes: Deep<Player>) => <PlayerContext value={fakePlayer(changes)}>{part}</PlayerContext>;
  const drawn = await drawInApp(inPlayer(player), circumstances);
  // Starts from the defaults again, with fresh mocks: changes given earlier are lost unless they
  // are repeated.
  return { ...drawn, changePlayer: (changes: Deep<Player>) => drawn.redraw(inPlayer(changes)) };
};
