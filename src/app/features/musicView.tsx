/*
 * Adds the audio provider, the bar of what is playing and the music notice to the app. The bar and
 * the notice are lazy parts behind small wrappers, which watch the audio state and draw them only
 * while there is something to show.
 */
import type { ReactNode } from "react";
import { AudioProvider } from "../../music/AudioProvider";
import { audio } from "../../music/instances";
import { useAudio } from "../../navigation/audio/useAudio";
import type { FeatureView } from "./Feature";
import { lazyPart } from "./lazyPart";

const AudioHost = lazyPart(() => import("../../music/AudioHost"), "AudioHost");

const NowPlayingBar = lazyPart(() => import("../../music/nowPlaying/NowPlayingBar"), "NowPlayingBar");

/**
 * While current is null this gives false, which React draws as nothing, and the lazy bar isn't
 * rendered.
 */
const NowPlayingBarWhileHeard = () => useAudio((state) => state.current !== null) && <NowPlayingBar />;

const MusicNotice = lazyPart(() => import("../../music/nowPlaying/MusicNotice"), "MusicNotice");

const NoticeWhenThereIsOne = () => useAudio((state) => state.notice !== null) && <MusicNotice />;

const Provider = ({ children }: { children: ReactNode }) => <AudioProvider Host={AudioHost}>{children}</AudioProvider>;

/**
 * stopMusic goes to the store directly and not through a hook, so it can be called outside of
 * drawing.
 */
export const musicView: FeatureView = {
  Provider,
  Host: NoticeWhenThereIsOne,
  parts: { NowPlayingBar: NowPlayingBarWhileHeard, stopMusic: () => audio.store.getState().close() },
};
