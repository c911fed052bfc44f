import { use, useState } from "react";
import type { RouteOf } from "../../navigation/routes/Route";
import { useTabName } from "../../navigation/useTabName";
import type { Refused } from "../../source/contract/playback";
import { doubtAuto, lowerAuto, qualityLoaded, raiseAuto, useQualityStore } from "../../source/playbackRules/instances";
import { namesDescription } from "../../source/playbackRules/namedTracks";
import { query } from "../../source/query/query";
import { useQuery } from "../../source/query/useQuery";
import { useSource } from "../../source/SourceProvider";
import { titleQuery } from "../../source/titleQuery";
import { getVersionChoice, setVersionChoice } from "../../source/versionChoices";
import { EmbeddedTrailer } from "./EmbeddedTrailer";
import { LocalPlayer } from "./LocalPlayer";
import { PlaybackFailed } from "./PlaybackFailed";
import { PlayerLoading } from "./PlayerLoading";
import { useLeaveFullscreen } from "./screen/useLeaveFullscreen";
import { usePlayerSurroundings } from "./surroundings";
import { keepTrackChoices, trackChoicesFor } from "./trackChoices";

type PlayerScreenProps = Omit<RouteOf<"play">, "name">;

/** What the user has asked for since the screen opened. */
type Run = {
  episodeId?: string;
  versionId?: string;
  audioTrackId?: string;
  /** Where the next player begins; undefined for where the title was left. */
  resumeAt?: number;
  /** Each wish is asked for anew, also one that failed before. */
  asked: number;
  /** Each attempt has a player of its own. */
  attempt: number;
  /** The player has tried again by itself, and hasn't played since. */
  autoRetried: boolean;
  refused?: Refused;
  /** Another device plays it. */
  elsewhere: boolean;
  /** It has just come back from there, and goes on where that device was. */
  takenBack: boolean;
};

/** Plays a title, an episode or a trailer. */
export const PlayerScreen = ({ id, trailerId, fromStart, ...route }: PlayerScreenProps) => {
  useLeaveFullscreen();
  if (!useQualityStore.persist.hasHydrated()) use(qualityLoaded);
  const { quality, setQuality } = useQualityStore();
  const { elsewhere, placeElsewhere, useRemoteStart } = usePlayerSurroundings();
  const remoteStart = useRemoteStart(id, route.episodeId);
  const [run, setRun] = useState<Run>(() => ({
    episodeId: route.episodeId,
    versionId: getVersionChoice(id, route.episodeId),
    resumeAt: fromStart ? 0 : remoteStart?.positionSec,
    asked: 0,
    attempt: 0,
    autoRetried: false,
    elsewhere: false,
    takenBack: false,
  }));
  const [openedAt] = useState(Date.now);
  const account = useSource().getSession();
  const [{ subtitle, describedIn }, setChoices] = useState(() => trackChoicesFor(account, id));
  const { versionId, audioTrackId, resumeAt, asked, attempt, autoRetried, refused, takenBack } = run;

  const title = useQuery(titleQuery(id));
  useTabName(title.data?.name);
  const playback = useQuery(
    query({
      key: "playback",
      deps: [id, trailerId, audioTrackId, describedIn, versionId, quality, asked],
      live: false,
      load(source) {
        const options = { episodeId: run.episodeId, trailerId, audioTrackId, describedIn, versionId, quality, refused };
        return source.getPlayback(id, options);
      },
    }),
  );
  // A series that was opened as a whole goes on with one episode, and keeps to it from then on.
  const episodeId = run.episodeId ?? playback.data?.session?.episodeId;

  /** Plays on from `sec`, or from where this player was to begin when it never got there. */
  const restart = (sec: number | undefined, changes: Partial<Run> = {}) =>
    setRun((last) => ({
      ...last,
      episodeId,
      autoRetried: false,
      takenBack: false,
      resumeAt: sec ?? last.resumeAt,
      asked: last.asked + 1,
      ...changes,
    }));
  const retry = (sec?: number, changes: Partial<Run> = {}) =>
    restart(sec, { attempt: attempt + 1, refused: undefined, ...changes });

  const isElsewhere = !trailerId && elsewhere?.titleId === id;
  if (isElsewhere !== run.elsewhere) {
    const back = { takenBack: true, resumeAt: placeElsewhere(id), asked: asked + 1, attempt: attempt + 1 };
    setRun((last) => ({ ...last, episodeId, elsewhere: isElsewhere, ...(!isElsewhere && back) }));
  }

  const keepChoices = (changes: ReturnType<typeof trackChoicesFor>) => {
    keepTrackChoices(account, id, changes);
    setChoices((last) => ({ ...last, ...changes }));
  };

  /** What kept the title from being read has most likely failed its playback, too. */
  const reloadAll = () => {
    title.reload();
    playback.reload();
  };

  if (isElsewhere) return <elsewhere.Remote />;
  if (!title.data) {
    if (!title.error || title.loading) return <PlayerLoading titleId={id} />;
    return <PlaybackFailed titleId={id} error={title.error} onRetry={reloadAll} />;
  }
  if (!playback.data) {
    if (!playback.error || playback.loading) return <PlayerLoading titleId={id} />;
    return <PlaybackFailed titleId={id} name={title.data.name} error={playback.error} onRetry={() => retry()} />;
  }
  if (takenBack && playback.loading) return <PlayerLoading titleId={id} />;
  if (playback.data.kind === "youtube") return <EmbeddedTrailer title={title.data} url={playback.data.url} />;

  const { offlineSubtitles, ...shown } = playback.data;
  return (
    <LocalPlayer
      key={[offlineSubtitles?.downloadId, shown.versionId, shown.audioTrackId, shown.quality, attempt].join()}
      title={title.data}
      playback={playback.data}
      renewing={playback.loading}
      renewalError={playback.error}
      episodeId={episodeId}
      trailerId={trailerId}
      openedAt={asked === 0 ? openedAt : undefined}
      resumeAt={resumeAt}
      subtitleChoice={subtitle}
      onSubtitleChoice={(choice) => keepChoices({ subtitle: choice })}
      canAutoRetry={!autoRetried}
      canConvert={shown.playingAs !== undefined && refused !== "media"}
      withSound={remoteStart !== undefined}
      onAutoRetry={(sec, nowRefused = refused) => {
        const isFile = sec === undefined && shown.kind === "direct";
        retry(sec, { autoRetried: true, refused: nowRefused ?? (isFile ? "file" : undefined) });
      }}
      onPlaying={() => autoRetried && setRun((last) => ({ ...last, autoRetried: false }))}
      onSlow={(pace, sec) => {
        const mayLower = shown.mbps !== undefined && !playback.loading;
        if (mayLower && lowerAuto(pace, shown.mbps)) restart(sec);
      }}
      onJump={(sec) => !playback.loading && doubtAuto(shown.mbps) && restart(sec)}
      onRetry={(sec) => retry(sec)}
      onAudioTrack={(track, sec) => {
        const { label, language } = shown.audioTracks.find(({ id }) => id === track) ?? {};
        // Who can't see the picture needs it in the next episode, too.
        keepChoices({ describedIn: namesDescription(label) ? language : undefined });
        restart(sec, { audioTrackId: track });
      }}
      onVersion={(choice, sec) => {
        setVersionChoice(id, episodeId, choice);
        restart(sec, { versionId: choice, audioTrackId: undefined, refused: undefined });
      }}
      onQuality={(choice, sec) => {
        setQuality(choice);
        raiseAuto();
        restart(sec);
      }}
    />
  );
};
