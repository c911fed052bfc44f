/*
 * Loads titles on a Google Cast receiver and reports to the source what becomes of them there. A
 * marker travels with the media, and comparing it with the one that the receiver gives back tells
 * whether a status belongs to the film being followed. The same marker lets a cast be taken up
 * again that this run of the app didn't start. Both ways lead to `follow`, which ends the previous
 * following before it begins the next.
 */
import { withoutToken } from "../../../lib/withoutToken";
import { HLS_TYPE } from "../../../platform/receivers/castValues";
import type { CastStatus, GoogleCast } from "../../../platform/receivers/types";
import type { CastDevice } from "../../../source/contract/cast";
import type { Playback, PlaybackSession } from "../../../source/contract/playback";
import type { Source } from "../../../source/contract/Source";
import type { Title } from "../../../source/contract/titles";
import { personOf } from "../../../source/personOf";
import { castProfileFor } from "../../../source/playbackRules/castProfileFor";
import type { CastMedia } from "../CastState";
import { absolute } from "./absolute";
import { type CastMarker, castedMedia, sameMedia } from "./marker";
import { type ReportStatus, startCastReports } from "./startCastReports";

/**
 * The ending may be followed by a query but not by more of the path: `a.webm?x=1` matches,
 * `a.webm/b` doesn't.
 */
const endsIn = (address: string, ending: string) => new RegExp(`\\.${ending}(\\?|$)`, "i").test(address);

/**
 * The kind goes before the address, and whatever isn't recognised is called MP4.
 */
export const castContentType = (url: string, kind: Playback["kind"]) => {
  if (kind === "hls" || endsIn(url, "m3u8")) return HLS_TYPE;
  return endsIn(url, "webm") ? "video/webm" : "video/mp4";
};

type Adopted = { device: CastDevice; title: Title | null; episodeId?: string; status: CastStatus };

/**
 * Without an id of its own the device gets "googlecast", which `isSameReceiver` matches with any
 * connected Google Cast device.
 */
const googleCastDevice = (name: string, id = "googlecast"): CastDevice => ({
  id,
  name,
  detail: "Google Cast",
  protocol: "googlecast",
  kind: "tv",
});

/**
 * The session is all that a marker keeps of a playback, so a film that is taken up again can be
 * reported like one just loaded.
 */
const reportedPlayback = (session: PlaybackSession): Playback => ({
  url: "",
  poster: "",
  subtitles: [],
  audioTracks: [],
  session,
});

/** Plays titles on Google Cast and reports them, one at a time. */
export const createGoogleCastPlayback = (sender: GoogleCast) => {
  // Set only while a film is followed, which `adoptGoogleCastSession` relies on.
  let stopFollowing: (() => void) | undefined;

  // A marker without a session ends the old following and starts none, as there is nothing to
  // report to.
  const follow = (source: Source, marker: CastMarker, first: ReportStatus, rejoined = false) => {
    stopFollowing?.();
    const { session } = marker;
    if (!session) return;
    const playback = reportedPlayback(session);
    const { person = personOf(source.getSession()) } = marker;
    const reports = startCastReports(
      async (event, state) => {
        // Another profile may be open here, whose history this isn't.
        if (personOf(source.getSession()) === person) await source.reportPlayback(playback, event, state);
      },
      first,
      { rejoined },
    );
    // Right after a load, the receiver still tells of what it played before.
    let seen = rejoined;
    // Suppose film A plays and B was just loaded: statuses of A are passed over until B first
    // shows up. From then on, other media or none ends the following. A session that no longer
    // runs ends it in either case.
    const unsubscribe = sender.onCastChange(() => {
      const running = sender.runningGoogleCastSession();
      if (running?.status.mediaLoaded && sameMedia(castedMedia(running.marker), marker)) {
        seen = true;
        reports.update(running.status);
      } else if (!running || seen) stopFollowing?.();
    });
    // Clears itself first, so a second call finds nothing and the reports end once.
    stopFollowing = () => {
      stopFollowing = undefined;
      unsubscribe();
      reports.end();
    };
  };

  return {
    /** Settles when the receiver has taken it. */
    async playOnGoogleCast(source: Source, { title, episodeId, positionSec: wantedSec }: CastMedia) {
      // Read before the awaits, so the marker names the profile that asked even if another is
      // opened during the load.
      const person = personOf(source.getSession());
      // The model comes from the running session, so the receiver should be connected before this
      // is called; otherwise the profile is chosen for an empty name.
      const model = sender.runningGoogleCastSession()?.modelName ?? "";
      const playback = await source.getPlayback(title.id, { episodeId, cast: castProfileFor(model) });
      const positionSec = wantedSec ?? playback.startSec ?? 0;
      // The receiver fetches the stream itself and can't resolve an address relative to this page.
      const url = absolute(playback.url);
      const marker: CastMarker = {
        titleId: title.id,
        ...(episodeId && { episodeId }),
        ...(playback.session && { session: playback.session }),
        ...(person && { person }),
      };
      await sender.loadOnGoogleCast({
        url,
        contentType: castContentType(url, playback.kind),
        title: title.name,
        // Every phone on the network sees it.
        image: withoutToken(title.backdrop),
        startSec: positionSec,
        textTracks: playback.subtitles.map(({ id, url, label, language }) => ({
          id,
          url: absolute(url),
          label,
          ...(language && { language }),
        })),
        activeTextTrackId: playback.castTextTrackId,
        marker,
      });
      // Reached only when the load succeeded; a failed one throws above and leaves the earlier
      // following as it was.
      follow(source, marker, { positionSec, playing: true, volume: sender.googleCastStatus()?.volume ?? 100 });
    },

    /** Takes up what was cast before the app was started, or by another. */
    async adoptGoogleCastSession(source: Source): Promise<Adopted | null> {
      const running = sender.runningGoogleCastSession();
      if (!running) return null;
      const { deviceName, deviceId, status } = running;
      const marker = castedMedia(running.marker);
      const title = marker && (await source.getTitle(marker.titleId).catch(() => null));
      // Checked after the title has loaded, so a film started meanwhile keeps its own following.
      // As rejoined, this one counts as seen from the start, and other media ends it at once.
      if (marker && !stopFollowing) follow(source, marker, status, true);
      return {
        device: googleCastDevice(deviceName, deviceId),
        title,
        ...(marker?.episodeId && { episodeId: marker.episodeId }),
        status,
      };
    },
  };
};

export type GoogleCastPlayback = ReturnType<typeof createGoogleCastPlayback>;
