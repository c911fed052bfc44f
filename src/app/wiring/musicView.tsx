/*
 * Puts the audio player around the app and shows what belongs to it: the bar of what is playing,
 * and notices. Bar and notice are lazy parts behind small components that watch the audio state,
 * so neither is drawn before there is something to show.
 */
import type { ReactNode } from "react";
import { AudioProvider } from "../../features/music/AudioProvider";
import { audio } from "../../features/music/instances";
import { useAudio } from "../../source/audio/useAudio";
import { lazyPart } from "../../ui/boundary/lazyPart";
import type { FeatureView } from "./Feature";

const AudioHost = lazyPart(() => import("../../features/music/AudioHost"), "AudioHost");

const NowPlayingBar = lazyPart(() => import("../../features/music/nowPlaying/NowPlayingBar"), "NowPlayingBar");

/**
 * Goes by whether there is a current item, not by whether it plays, so a paused one keeps its bar.
 */
const NowPlayingBarWhileHeard = () => useAudio((state) => state.current !== null) && <NowPlayingBar />;

const MusicNotice = lazyPart(() => import("../../features/music/nowPlaying/MusicNotice"), "MusicNotice");

const NoticeWhenThereIsOne = () => useAudio((state) => state.notice !== null) && <MusicNotice />;

/**
 * The host is passed as a lazy component, which leaves it to `AudioProvider` when to draw it.
 */
const Provider = ({ children }: { children: ReactNode }) => <AudioProvider Host={AudioHost}>{children}</AudioProvider>;

/**
 * `stopMusic` reads the store at the moment of the call and uses no hook, so it can be called from
 * anywhere, event handlers included.
 */
export const musicView: FeatureView = {
  Provider,
  Host: NoticeWhenThereIsOne,
  parts: { NowPlayingBar: NowPlayingBarWhileHeard, stopMusic: () => audio.store.getState().handOver() },
};
