/*
 * Simulates casting with one receiver per session, each of which works out its position from the
 * clock. Playing a title or songs puts a new receiver in the map, commands go to the one that is
 * there, and asking for the state reads it. Each state read is also remembered in `told`, so that
 * playback can be handed to another television without converting its position twice.
 */
import { nextEpisode } from "../../cards/titleRules";
import type { CastDevice, CastOperations } from "../../source/contract/cast";
import type { MusicOperations } from "../../source/contract/music";
import { findEpisode } from "../catalog/findEpisode";
import { lengthOf } from "../catalog/lengthOf";
import type { DemoFrame } from "../frame/DemoFrame";
import { isFlagSet } from "../frame/storedValues";
import { FILM_SECONDS } from "../playback/mediaFiles";
import { createReceiver, type Receiver } from "./createReceiver";

const television = (id: string, name: string, detail: string): CastDevice => ({
  id,
  name,
  detail,
  protocol: "session",
  kind: "tv",
});

const DEVICES: readonly CastDevice[] = [
  television("demo-living-room", "Living room TV", "Velmoria · Android TV"),
  television("demo-bedroom", "Bedroom TV", "Jellyfin · Android TV"),
];

/** Remotes count on by themselves in between. */
const TOLD_EVERY_SEC = 15;

const nothing = () => {};

/** Televisions that play without a picture. Nobody steers this device. */
export const createMockCast = (
  { showcase, respond, title }: DemoFrame,
  getTracks: MusicOperations["getTracks"],
): CastOperations => {
  const receivers = new Map<string, Receiver>();
  /** What a television has told last, by which another one may go on. */
  let told: { titleId: string; positionSec: number } | undefined;

  /** People leave a title at a place in its own length, of which the film that stands for it has the same share. */
  const startOf = (titleId: string, episodeId: string | undefined, positionSec: number) => {
    // A position this close to the last one told for the same title is taken to come from a
    // receiver, so it is in the film's own seconds already. With 100 told, 110 is used as it is,
    // while 115 is converted.
    if (told?.titleId === titleId && Math.abs(told.positionSec - positionSec) < TOLD_EVERY_SEC) return positionSec;
    const played = title(titleId);
    // The lookup gets a record of this one title, so an episode of another series is not found.
    // The length then falls back to that of the title.
    const episode = findEpisode({ [titleId]: played }, episodeId ?? nextEpisode(played)?.id)?.episode;
    // The share is kept, not the seconds: 1350 into an episode of 45 minutes is 1350 / 2700, so
    // the film starts at half of FILM_SECONDS.
    return (positionSec / lengthOf(played, episode)) * FILM_SECONDS;
  };

  return {
    getCastDevices: async () =>
      respond(isFlagSet("velmoria:demo-no-cast-devices") ? [] : [...(showcase?.castDevices ?? DEVICES)]),
    async castPlay(sessionId, { titleId, episodeId, positionSec = 0 }) {
      const played = title(titleId);
      const episode = episodeId ?? nextEpisode(played)?.id;
      const item = episode ? { itemId: episode, seriesId: titleId } : { itemId: titleId };
      const startSec = startOf(titleId, episodeId, positionSec);
      receivers.set(sessionId, createReceiver([{ ...item, lengthSec: FILM_SECONDS }], startSec));
    },
    async castSongs(sessionId, { itemIds, positionSec }) {
      const songs = (await getTracks(itemIds)).map(({ id, durationSec }) => ({ itemId: id, lengthSec: durationSec }));
      // Set only after the tracks have arrived, so what the session played before goes on until
      // then.
      receivers.set(sessionId, createReceiver(songs, positionSec));
    },
    async castCommand(sessionId, command, value) {
      // Stopping forgets the receiver but not `told`, so another session can still take over from
      // there. Other commands to a session without a receiver do nothing.
      if (command === "stop") receivers.delete(sessionId);
      else receivers.get(sessionId)?.obey(command, value);
    },
    async getCastState(sessionId) {
      const state = receivers.get(sessionId)?.state();
      // A series is remembered by its own id and not the episode's, because `startOf` compares
      // title ids. Without a state the last one told is kept.
      if (state) told = { titleId: state.seriesId ?? state.itemId, positionSec: state.positionSec };
      return state ?? "idle";
    },
    remoteTarget: async () => ({ start: () => nothing, onCommand: () => nothing }),
  };
};
