/*
 * Runs one game full screen in a HostedPage. The session finds the game and tracks its phase,
 * start and stop; the line between them carries the page's messages to the session and the
 * session's posts to the page. Before the start the page is already mounted, with the loading card
 * above it; after a stop the page is removed and only the card is left, next to the controls.
 */
import { useEffect, useEffectEvent, useMemo, useRef, useState } from "react";
import { AppState, StatusBar, StyleSheet, View } from "react-native";
import type { RouteOf } from "../../../navigation/routes/Route";
import { useTabName } from "../../../navigation/useTabName";
import { HostedPage } from "../../../platform/hostedPage/HostedPage";
import type { HostedPageHandle } from "../../../platform/hostedPage/types";
import { reportPlayback } from "../../../platform/playbackNotices";
import { holdScreenOn } from "../../../platform/screen/holdScreenOn";
import { useOnline } from "../../../source/hooks/useOnline";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { WindowPixels } from "../../../ui/metrics/WindowPixels";
import { useCloseLayer } from "../../../ui/overlays/closing";
import { VIDEO_LAYERS } from "../../../ui/overVideo/layers";
import { middle } from "../../../ui/overVideo/middle";
import { useVideoSize } from "../../../ui/overVideo/useVideoSize";
import { VideoCanvas } from "../../../ui/overVideo/VideoCanvas";
import { createGameLine } from "../bridge/createGameLine";
import { gameHostHtml, hostBaseUrl } from "../bridge/gameHostHtml";
import { GameLoadingCard } from "./GameLoadingCard";
import { GameStatusLines } from "./GameStatusLines";
import { GAME_STOPPED, loadingLine } from "./loadingLine";
import { useGameSession } from "./useGameSession";

type GameScreenProps = Omit<RouteOf<"game">, "name">;

/** Has the device's screen to itself and tells the rest of the app so, for as long as the game's is up. */
const useOccupied = () =>
  useEffect(() => {
    holdScreenOn("game", true);
    StatusBar.setHidden(true);
    reportPlayback("started");
    // Undoes all three on unmount, whichever way the screen is left.
    return () => {
      holdScreenOn("game", false);
      StatusBar.setHidden(false);
      reportPlayback("ended");
    };
  }, []);

/** Plays one game, and nothing else on the screen. */
export const GameScreen = ({ kind, id, state, resume }: GameScreenProps) => {
  const page = useRef<HostedPageHandle>(null);
  const { phone, gutter, insets } = useVideoSize();
  const { tv } = useLayout();
  useOccupied();

  // The initialiser runs once, so the page and the session keep one and the same line. It has to
  // exist before the session, which takes line.post, and therefore reaches the page and the
  // handler through refs. Since hear is declared further down, createGameLine must not call
  // onMessage while it is being made.
  const [line] = useState(() =>
    createGameLine({
      // With no page mounted the call is dropped here, not queued.
      call: (name, json) => page.current?.call(name, json),
      onMessage: (message) => hear.current(message),
    }),
  );
  const session = useGameSession({ kind, id, startState: state, startResume: resume, post: line.post });
  const { phase, game, url, started, stopped, exit, onMessage } = session;
  const hear = useRef(onMessage);
  // Renewed at each render, so that the lasting line hands its messages to the latest onMessage.
  hear.current = onMessage;

  // A page that opened without a connection has nothing to run, and is opened anew once there is one.
  const online = useOnline();
  const [attempt, setAttempt] = useState(0);
  // Another key makes React throw the page away and mount a new one. A game that has started is
  // left alone, as this would begin it anew.
  const openAgain = useEffectEvent(() => started || setAttempt((count) => count + 1));
  // Only the offline run of this effect returns a cleanup, and that cleanup runs when the
  // connection is back. Opening the screen while online thus reloads nothing.
  useEffect(() => (online ? undefined : () => void openAgain()), [online]);

  useTabName(game?.name);
  useCloseLayer(exit);

  const turn = useEffectEvent((now: string) => {
    if (now === "background") session.hidden(true);
    // Other states, such as inactive on iOS, tell the session nothing.
    if (now !== "active") return;
    session.hidden(false);
    // Gives the keys back to the game after the return to the app.
    page.current?.focus();
  });
  useEffect(() => {
    const changes = AppState.addEventListener("change", (now) => turn(now));
    return () => changes.remove();
  }, []);

  const baseUrl = url && hostBaseUrl(url);
  // Memoised, so that a new score or save status doesn't build the page again. Without a url or a
  // base address it stays undefined, no page is mounted, and for a found game the card says that
  // it plays in the web app.
  const html = useMemo(() => (url && baseUrl ? gameHostHtml({ url, kind }) : undefined), [url, baseUrl, kind]);
  // Loading marks only a web game without an sdk as started; the start of the others is left to
  // the session.
  const loaded = () => {
    // Other web games don't say when they are ready.
    if (kind === "web" && !(game && "sdk" in game && game.sdk)) session.markStarted();
    page.current?.focus();
  };

  // A stop is asked for first, since the phase alone doesn't tell of it.
  const says = stopped ? GAME_STOPPED : loadingLine(phase, { online, playable: html !== undefined, kind });
  // Turns false again after a stop, which brings the card back.
  const runs = started && html !== undefined && !stopped;

  return (
    <View style={styles.screen} testID="game-screen">
      {html && baseUrl && !stopped && (
        <WindowPixels>
          <HostedPage
            key={attempt}
            ref={page}
            html={html}
            baseUrl={baseUrl}
            title={game?.name ?? "Game"}
            onMessage={line.hear}
            onLoad={loaded}
            onGone={session.markStopped}
          />
        </WindowPixels>
      )}
      {!runs && (
        <VideoCanvas zIndex={VIDEO_LAYERS.stopped} holdsArrows={false}>
          <View style={middle} pointerEvents="none">
            <GameLoadingCard line={says} name={game?.name} />
          </View>
        </VideoCanvas>
      )}
      <VideoCanvas zIndex={VIDEO_LAYERS.controls}>
        <View
          pointerEvents="box-none"
          style={[styles.top, { top: insets.top + (phone ? 14 : 28), left: gutter, right: gutter }]}
        >
          {!tv && (
            <Keycap icon="chevronLeft" size="lg" accessibilityLabel="Exit game" testID="exit-game" onPress={exit} />
          )}
          <GameStatusLines saveStatus={session.saveStatus} lastScore={session.lastScore} starting={!runs && !stopped} />
        </View>
      </VideoCanvas>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: "#000" },
  top: { position: "absolute", flexDirection: "row", alignItems: "center", gap: 12 },
});
