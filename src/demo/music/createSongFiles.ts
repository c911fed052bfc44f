/*
 * Gives a track a playable object URL by fetching its album's tune, repeating it and cutting it to
 * the track's length. The tune is shared by the album's songs, while the cut file is made anew at
 * each call.
 */
import { createSharedReads } from "../../lib/createSharedReads";
import type { Track } from "../../source/contract/music";
import type { DemoFrame } from "../frame/DemoFrame";
import { TUNE_BYTES_A_SECOND, tuneFile } from "./tunes";

/** Makes each song of its album's tune, repeated and cut until it lasts as long as lists say. */
export const createSongFiles = ({ media }: Pick<DemoFrame, "media">) => {
  // Tunes are kept without a time limit, so a second song of an album needs no second fetch.
  const tunes = createSharedReads<Blob>({ keepMs: Number.POSITIVE_INFINITY });

  const loadTune = async (albumId: string) => {
    const reply = await fetch(media(tuneFile(albumId)));
    // fetch also resolves for a status such as 404, whose body would otherwise be taken for the
    // tune.
    if (!reply.ok) throw new Error("The demo's music isn't there.");
    return reply.blob();
  };

  return async ({ albumId, durationSec }: Track) => {
    const tune = await tunes.join(albumId, () => loadTune(albumId));
    const size = durationSec * TUNE_BYTES_A_SECOND;
    // Rounding up makes the copies at least as long as the song. For 201 seconds 1,206,000 bytes
    // are needed, so a tune of 500,000 is laid down three times and then cut.
    const repeated = Array.from({ length: Math.ceil(size / tune.size) }, () => tune);
    return URL.createObjectURL(new Blob(repeated).slice(0, size, "audio/mpeg"));
  };
};
