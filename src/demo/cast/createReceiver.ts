import { nextEpisode } from "../../cards/titleRules";
import type { CastAnswer, CastCommand } from "../../source/contract/cast";
import type { Title } from "../../source/contract/titles";
import { FILM_SECONDS } from "../playback/mediaFiles";

/** A device that plays the demo's film by the clock alone. */
export const createReceiver = (title: Title, episodeId = nextEpisode(title)?.id, startSec = 0) => {
  let positionSec = startSec;
  let since = Date.now();
  let playing = true;
  let volume = 60;

  const now = () => Math.min(FILM_SECONDS, positionSec + (playing ? (Date.now() - since) / 1000 : 0));
  const moveTo = (sec: number) => {
    positionSec = sec;
    since = Date.now();
  };

  return {
    obey(command: Exclude<CastCommand, "stop">, value = 0) {
      if (command === "volume") volume = value;
      else moveTo(command === "seek" ? value : now());
      if (command === "pause" || command === "unpause") playing = command === "unpause";
    },
    /** Undefined once the film has ended. */
    state(): CastAnswer | undefined {
      if (now() >= FILM_SECONDS) return undefined;
      const item = episodeId ? { itemId: episodeId, seriesId: title.id } : { itemId: title.id };
      return { ...item, positionSec: now(), durationSec: FILM_SECONDS, playing, volume };
    },
  };
};

export type Receiver = ReturnType<typeof createReceiver>;
