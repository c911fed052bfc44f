import { withoutToken } from "../../../lib/withoutToken";
import type { GoogleCast } from "../../../platform/receivers/types";
import type { AudioReceiver } from "../../../source/audio/AudioReceiver";
import type { Source } from "../../../source/contract/Source";
import { absolute } from "./absolute";

type SongSource = Pick<Source, "getTracks" | "getTrackUrl" | "reportAudio">;

const songIn = (marker: unknown) => (marker as { songId?: string } | null)?.songId;

/** Plays songs on Google Cast, one at a time. All come as MP3, which no receiver refuses and which begins anywhere. */
export const songsOnGoogleCast = (source: SongSource, google: GoogleCast): AudioReceiver => {
  /** Where in the song the receiver's own time begins. */
  let offset = 0;
  /** The song that the server knows to be heard. The receiver tells it nothing. */
  let reported: string | undefined;
  const { googleCastControl, googleCastStatus, loadOnGoogleCast, runningGoogleCastSession } = google;

  const report = (id?: string) => {
    if (id === reported) return;
    if (reported) void source.reportAudio(reported, "stop", { positionSec: 0, paused: true });
    if (id) void source.reportAudio(id, "start", { positionSec: 0, paused: false });
    reported = id;
  };

  const play = async ([id = ""]: readonly string[], fromSec: number) => {
    const [song] = await source.getTracks([id]).catch(() => []);
    const url = absolute(await source.getTrackUrl(id, { converted: true, fromSec }));
    offset = fromSec;
    await loadOnGoogleCast({
      url,
      contentType: "audio/mpeg",
      title: song?.name ?? "",
      image: withoutToken(song?.cover),
      startSec: 0,
      textTracks: [],
      marker: { songId: id },
    });
    report(id);
  };

  return {
    play,
    async command(name, value = 0) {
      const id = songIn(runningGoogleCastSession()?.marker);
      if (name === "stop") return report();
      if (id === undefined) return;
      if (name === "seek") await play([id], value);
      else if (googleCastStatus()?.playing !== (name === "unpause")) googleCastControl.togglePlay();
    },
    async state() {
      const running = runningGoogleCastSession();
      const itemId = songIn(running?.marker);
      if (!itemId) report();
      if (!running) return "gone";
      const { positionSec, playing } = running.status;
      return itemId ? { itemId, positionSec: offset + positionSec, playing } : "idle";
    },
  };
};
