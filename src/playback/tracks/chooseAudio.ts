import type { JellyfinMediaStream } from "../../jellyfin/items";
import { normalizeLanguageToken } from "../../source/playbackRules/languages";
import { namesDescription } from "../../source/playbackRules/namedTracks";

type AudioChoice = {
  /** Absent where the source has no audio. */
  chosen?: JellyfinMediaStream;
  /** Not the track that the file begins with: the server has to make a stream with it. */
  isOther: boolean;
};

type AudioWishes = { trackId?: string; describedIn?: string; language: string };

export const chooseAudio = (streams: readonly JellyfinMediaStream[], wishes: AudioWishes): AudioChoice => {
  const first = streams.find(({ IsDefault }) => IsDefault) ?? streams[0];
  const speech = streams.filter(({ DisplayTitle = "" }) => !/commentary/i.test(DisplayTitle));
  const described = streams.filter(({ DisplayTitle }) => namesDescription(DisplayTitle));
  const chosen =
    streams.find(({ Index }) => String(Index) === wishes.trackId) ??
    described.find(isIn(wishes.describedIn)) ??
    chooseStreamByLanguage(speech, wishes.language) ??
    first;
  return { chosen, isOther: chosen?.Index !== first?.Index };
};

const isIn = (language: string | undefined) => {
  const wanted = normalizeLanguageToken(language);
  return ({ Language }: JellyfinMediaStream) => wanted !== "" && normalizeLanguageToken(Language) === wanted;
};

/** The first stream in the language; without one the stream that plays by default. */
const chooseStreamByLanguage = (
  streams: readonly JellyfinMediaStream[],
  language: string,
): JellyfinMediaStream | undefined =>
  streams.find(isIn(language)) ?? streams.find(({ IsDefault }) => IsDefault) ?? streams[0];
