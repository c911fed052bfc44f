import { errorName } from "../../lib/errorName";
import type { VideoHandle } from "./types";

type StartResult =
  | "playing"
  /** Only without sound. */
  | "muted"
  /** Not before the user presses play. */
  | "refused"
  | "failed"
  /** Something else came in between: a pause, another address, media that can't be read. */
  | "interrupted";

type Player = Pick<VideoHandle, "play" | "muted">;

/** Browsers may refuse a start with sound that no press led to. */
export const startPlaying = async (video: Player, { withSound }: { withSound: boolean }): Promise<StartResult> => {
  const first = await attemptToPlay(video);
  if (first !== "failed") return first;
  if (withSound) return "refused";
  video.muted = true;
  const second = await attemptToPlay(video);
  return second === "playing" ? "muted" : second;
};

const attemptToPlay = async (video: Player) => {
  try {
    await video.play();
    return "playing";
  } catch (error) {
    return errorName(error) === "NotAllowedError" ? "failed" : "interrupted";
  }
};
