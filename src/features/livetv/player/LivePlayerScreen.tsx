/*
 * Plays one channel and decides what lies over the picture. useLiveStream fetches the address,
 * VideoView plays it and reports its events to the engine, and the engine's status returns through
 * useSyncExternalStore to choose between the tuning, radio, buffering and give-up displays. Keys,
 * remote commands and the controls act on the engine or turn the channel. The engine outlives a
 * change of channel and is reopened for each new stream address.
 */
import { useEffect, useState, useSyncExternalStore } from "react";
import { StyleSheet, View } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { useTabName } from "../../../navigation/useTabName";
import { loadHlsEngine } from "../../../platform/video/loadHlsEngine";
import { VideoView } from "../../../platform/video/VideoView";
import { useGoOnOnceOnline } from "../../../source/hooks/useGoOnOnceOnline";
import { useOnline } from "../../../source/hooks/useOnline";
import { useRemoteCommands } from "../../../source/hooks/useRemoteCommands";
import { useCloseLayer } from "../../../ui/overlays/closing";
import { BufferingNotice } from "../../../ui/overVideo/BufferingNotice";
import { useFadingControls } from "../../../ui/overVideo/useFadingControls";
import { Tap } from "../../../ui/press/Tap";
import { fill } from "../../../ui/theme/fill";
import { web } from "../../../ui/theme/web";
import { createLiveEngine } from "./createLiveEngine";
import { LiveBadge } from "./LiveBadge";
import { LiveControls } from "./LiveControls";
import { GiveUpPanel, RadioPanel, TuningPanel } from "./TuningPanel";
import { useLiveChannel } from "./useLiveChannel";
import { useLiveKeys } from "./useLiveKeys";
import { useLiveStream } from "./useLiveStream";

/** Plays a television channel. */
export const LivePlayerScreen = ({ channelId }: { channelId: string }) => {
  const { back } = useRouter();
  const { channel, program, now, change } = useLiveChannel(channelId);
  const { stream, error, tries, retry, renew } = useLiveStream(channelId);
  // Created once for the life of the screen. It keeps the renew of the first render, so that
  // function has to work for later channels too.
  const [engine] = useState(() => createLiveEngine(renew));
  // The engine's functions are passed bare, so they can't rely on this. React also needs status to
  // return the same object until something has changed, or it would render without end.
  const status = useSyncExternalStore(engine.onChange, engine.status, engine.status);
  const { started, wanted, waiting, over, pictured, tuningSec, behindSec } = status;
  const online = useOnline();
  useTabName(channel?.name);
  // Closing the layer leads to the guide, as a remote "stop" does on the next line.
  useCloseLayer(() => back({ name: "live" }));
  useRemoteCommands(({ kind }) => kind === "stop" && back({ name: "live" }));
  // What run returns is handed to React as the cleanup, called when the screen goes.
  useEffect(() => engine.run(), [engine]);
  // Begins at mount, without waiting for the stream's address. A failure is ignored here, and void
  // keeps the promise from being returned as a cleanup.
  useEffect(() => void loadHlsEngine().catch(() => {}), []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another address begins anew
  useEffect(() => engine.reopen(stream?.kind === "direct" ? channelId : undefined), [engine, stream?.url]);

  // Either side can end it: the engine by setting over, or the request for the stream by failing.
  const hasGivenUp = over !== undefined || error !== undefined;
  // Both halves begin again, as the failure may lie in the engine or in the request.
  const tuneAgain = () => {
    engine.restart();
    retry();
  };
  // A server that was restarted knows nothing of the stream that it sent.
  useGoOnOnceOnline(hasGivenUp || waiting, hasGivenUp ? tuneAgain : renew);
  // Playing without a picture counts as radio. Before the start it isn't known yet, so the tuning
  // panel shows instead.
  const isRadio = started && !pictured;
  // Paused or without a picture, the controls are kept rather than faded.
  const { shown, reveal } = useFadingControls({ kept: !wanted || isRadio });
  useLiveKeys({
    controlsShown: shown,
    reveal,
    // Whatever isn't a playback or sound command turns the channel: "next" goes 1 on, the
    // remaining one goes 1 back.
    run: (command) => {
      if (command === "togglePlay") engine.togglePlay();
      else if (command === "play" || command === "pause") engine.setWanted(command === "play");
      else if (command === "toggleMute") engine.toggleMute();
      else change(command === "next" ? 1 : -1);
    },
  });

  // Moving the pointer reveals the controls, and so does the Tap that lies over the video. While
  // they are shown it leaves the tab order, so focus goes to the real keys.
  return (
    <View role="main" testID="live-player" style={[styles.player, !shown && styles.noPointer]} onPointerMove={reveal}>
      {stream && (
        <VideoView
          key={tries}
          ref={engine.videoRef}
          source={{ url: stream.url, kind: stream.kind, live: true }}
          events={engine.events}
          nowPlaying={{ title: program?.name ?? channel?.name ?? "Live TV", subtitle: channel?.name }}
          keepAwake={wanted && !hasGivenUp}
        />
      )}
      <Tap
        role="button"
        accessibilityLabel="Show controls"
        aria-hidden={shown}
        tabIndex={shown ? -1 : 0}
        style={styles.surface}
        onPress={reveal}
      />
      {hasGivenUp ? (
        <GiveUpPanel
          channel={channel}
          over={over ?? (started ? "stopped" : undefined)}
          error={error}
          onRetry={tuneAgain}
        />
      ) : (
        <>
          {!started && <TuningPanel channel={channel} seconds={tuningSec} />}
          {isRadio && <RadioPanel channel={channel} />}
          {started && waiting && wanted && <BufferingNotice why={!online && "lost"} />}
        </>
      )}
      {shown && channel && (
        <LiveControls {...{ channel, program, now, change, engine, status }} attribution={stream?.attribution} />
      )}
      {!hasGivenUp && <LiveBadge behindSec={behindSec} />}
    </View>
  );
};

/**
 * The surface inherits its cursor, so hiding it on the player also hides it over the surface that
 * covers the video.
 */
const styles = StyleSheet.create({
  player: { flex: 1, overflow: "hidden", backgroundColor: "#000" },
  noPointer: web({ cursor: "none" }),
  surface: { ...fill, ...web({ cursor: "inherit" }) },
});
