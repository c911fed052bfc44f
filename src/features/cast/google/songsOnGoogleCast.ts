import { withoutToken } from "../../../lib/withoutToken";
import type { GoogleCast } from "../../../platform/receivers/types";
import type { AudioReceiver } from "../../../source/audio/AudioReceiver";
import type { Source } from "../../../source/contract/Source";
import { absolute } from "./absolute";

type SongSource = Pick<Source, "getTracks" | "getTrackUrl" | "reportAudio">;

/** Where in the song the receiver's own time begins, it keeps as well. */
type SongMarker = { songId?: string; fromSec?: number } | null | undefined;

/** Plays songs on Google Cast, one at a time. All come as MP3, which no receiver refuses and which begins anywhere. */
export const songsOnGoogleCast = (source: SongSource, google: GoogleCast): AudioReceiver => {
  /** The song that the server knows to be heard. The receiver tells it nothing. */
  let reported: string | undefined;
  const { googleCastControl, googleCastStatus, loadOnGoogleCast, runningGoogleCastSession } = google;
  const markerOf = (running = runningGoogleCastSession()) => running?.marker as SongMarker;

  const report = (id?: string) => {
    if (id === reported) return;
    if (reported) void source.reportAudio(reported, "stop", { positionSec: 0, paused: true });
    if (id) void source.reportAudio(id, "start", { positionSec: 0, paused: false });
    reported = id;
  };

  const play = async ([id = ""]: readonly string[], fromSec: number) => {
    const [song] = await source.getTracks([id]).catch(() => []);
    const url = absolute(await source.getTrackUrl(id, { converted: true, fromSec }));
    await loadOnGoogleCast({
      url,
      contentType: "audio/mpeg",
      title: song?.name ?? "",
      image: withoutToken(song?.cover),
      startSec: 0,
      textTracks: [],
      marker: { songId: id, fromSec },
    });
    report(id);
  };

  return {
    play,
    async command(name, value = 0) {
      const id = markerOf()?.songId;
      if (name === "stop") return report();
      if (id === undefined) return;
      if (name === "seek") await play([id], value);
      else if (googleCastStatus()?.playing !== (name === "unpause")) googleCastControl.togglePlay();
    },
    async state() {
      const running = runningGoogleCastSession();
      const { songId: itemId, fromSec = 0 } = markerOf(running) ?? {};
      report(itemId);
      if (!running) return "gone";
      const { positionSec, playing } = running.status;
      return itemId ? { itemId, positionSec: fromSec + positionSec, playing } : "idle";
    },
  };
};
