import { useEffect, useEffectEvent, useMemo, useRef, useState } from "react";
import { idleScreenUp } from "../../navigation/idle/idleScreenUp";
import { useRouter } from "../../navigation/Router";
import { PLAYBACK_ROUTES } from "../../navigation/routes/playbackRoutes";
import { createAudioElement } from "../../platform/audio/createAudioElement";
import { NativeAudio } from "../../platform/audio/NativeAudio";
import { showNowPlaying, showPosition } from "../../platform/audio/showNowPlaying";
import type { AudioElement } from "../../platform/audio/types";
import { airPlay } from "../../platform/receivers/airPlay";
import { listenToMediaKeys } from "../../platform/screenModes/listenToMediaKeys";
import { useAudio } from "../../source/audio/useAudio";
import type { RemoteCommand } from "../../source/contract/cast";
import { useRemoteCommands } from "../../source/hooks/useRemoteCommands";
import { useSession } from "../../source/hooks/useSession";
import { personOf } from "../../source/personOf";
import { useSource } from "../../source/SourceProvider";
import { listenToRemoteMediaKeys } from "../../ui/transport/listenToRemoteMediaKeys";
import { type RemoteKey, remoteAction } from "../../ui/transport/remoteAction";
import { createAudioEngine } from "./engine/createAudioEngine";
import { audio } from "./instances";

type AudioRemoteKeys = {
  /** Off while a screen with a player of its own has the keys. */
  active: boolean;
  playing: boolean;
  toggle(): void;
  seekBy(seconds: number): void;
};

/** The media keys of a television's remote, which work from any screen. */
const useAudioRemoteKeys = ({ active, playing, toggle, seekBy }: AudioRemoteKeys) => {
  const press = useEffectEvent((key: RemoteKey) => {
    if (!active || idleScreenUp()) return;
    const action = remoteAction(key, { controlsShown: true, playing });
    if (action.type === "togglePlay") toggle();
    else if (action.type === "seek") seekBy(action.by);
  });
  useEffect(() => listenToRemoteMediaKeys((key) => press(key)), []);
};

const { getState } = audio.store;
const toggle = () => getState().toggle();
const seekBy = (seconds: number) => getState().seek(getState().position + seconds);
const keep = (playing: boolean) => () => {
  if (getState().playing !== playing) toggle();
};
const mediaKeys = {
  play: keep(true),
  pause: keep(false),
  seekBy,
  next: () => getState().next(),
  previous: () => getState().previous(),
  seekTo: (seconds: number) => getState().seek(seconds),
};

/** What other apps ask of the song that is heard. */
const steer = (command: RemoteCommand, element: AudioElement) => {
  if (command.kind === "playPause") toggle();
  else if (command.kind === "pause") mediaKeys.pause();
  else if (command.kind === "unpause") mediaKeys.play();
  else if (command.kind === "next") mediaKeys.next();
  else if (command.kind === "seek") mediaKeys.seekTo(command.positionSec);
  else if (command.kind === "volume") element.volume = command.level;
  else if (command.kind === "mute") element.muted = true;
  else if (command.kind === "unmute") element.muted = false;
  else if (command.kind === "toggleMute") element.muted = !element.muted;
};

/** Runs the engine, and joins it to what the app and the system know. */
export const AudioHost = () => {
  const source = useSource();
  const { route, back } = useRouter();
  // A book may be read to music. The others have a sound and media keys of their own.
  const standsAside = route.name !== "read" && PLAYBACK_ROUTES.includes(route.name);
  const [element] = useState(createAudioElement);
  const engine = useRef<ReturnType<typeof createAudioEngine>>(null);

  useEffect(() => {
    if (!element) return;
    const created = createAudioEngine({ store: audio.store, source, element });
    engine.current = created;
    audio.started();
    return created.dispose;
  }, [element, source]);

  useEffect(() => engine.current?.standAside(standsAside), [standsAside]);

  // Nobody hears what somebody else has chosen, nor goes on with their queue.
  const person = personOf(useSession());
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is over with each of them
  useEffect(() => () => getState().handOver(), [person]);

  const playing = useAudio((state) => state.playing);
  const title = useAudio((state) => state.current?.title);
  const artist = useAudio((state) => state.current?.subtitle) ?? "";
  const cover = useAudio((state) => state.current?.cover) ?? "";
  const nowPlaying = useMemo(
    () => (title === undefined ? undefined : { title, artist, cover }),
    [title, artist, cover],
  );
  const active = useAudio((state) => state.current !== null && state.canControl) && !standsAside;
  useRemoteCommands((command) => {
    if (command.kind === "stop" && !standsAside) {
      getState().close();
      if (route.name === "now-playing") back({ name: "music" });
    } else if (active && element) steer(command, element);
  });
  // Safari's own list of speakers is about one element of the page.
  useEffect(() => (active && element ? airPlay.registerAirPlayVideo(element) : undefined), [active, element]);
  useAudioRemoteKeys({ active, playing, toggle, seekBy });
  // The screen of a film takes these keys, and leaves none behind.
  useEffect(() => (active ? listenToMediaKeys(mediaKeys) : undefined), [active]);
  // What plays a film, a channel or a game shows itself.
  const shown = standsAside ? undefined : nowPlaying;
  useEffect(() => showNowPlaying(shown, playing), [shown, playing]);
  const second = useAudio((state) => Math.floor(state.position));
  const duration = useAudio((state) => state.duration);
  useEffect(() => showPosition(second, shown ? duration : 0), [second, duration, shown]);

  return <NativeAudio element={element} nowPlaying={nowPlaying} />;
};
