import type { PlayingAs } from "../contract/playback";

type PlayingAsFacts = {
  /** The words of the decision about the video, parted by commas. */
  videoReason: string;
  codec?: string;
  container?: string;
  audioCodec?: string;
  audioConverted: boolean;
  /** Another audio track plays than the one that the file begins with. */
  audioTrack: boolean;
  capMbps?: number;
  /** Nobody has chosen that: more has come too slowly. */
  isAutoCap?: boolean;
};

const KEPT = "browser-";

/** Why a stream isn't the file as it is, in words for the user. */
export const playingAsReasons = (facts: PlayingAsFacts): string[] => {
  const { capMbps, isAutoCap } = facts;
  const phrases: Record<string, string> = {
    container: named("container", facts.container?.split(",")[0]),
    "video-codec": named("video codec", facts.codec),
    "bit-depth": "10-bit video",
    hdr: "HDR",
    interlaced: "interlaced video",
    refused: "didn't play as it is",
  };
  const phraseFor = (word: string) => {
    if (word.startsWith(KEPT)) return capMbps ? undefined : `${word.slice(KEPT.length).toUpperCase()} kept as it is`;
    return phrases[word];
  };
  return [
    ...facts.videoReason.split(",").map(phraseFor),
    facts.audioConverted && named("audio", facts.audioCodec),
    facts.audioTrack && "another audio track",
    capMbps && `${capMbps} Mbps${isAutoCap ? ", as more came too slowly" : " cap"}`,
  ].filter((phrase) => typeof phrase === "string");
};

const named = (subject: string, name: string | undefined) => (name ? `${subject} (${name.toUpperCase()})` : subject);

const METHODS = { direct: "Direct play", remux: "Remux", transcode: "Transcode" };

export const playingAsLine = ({ method, reasons }: PlayingAs): string =>
  METHODS[method] + (reasons.length > 0 ? `: ${reasons.join(", ")}` : "");
