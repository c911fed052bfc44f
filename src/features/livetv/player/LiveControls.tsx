/*
 * Lays the controls over the playing channel: the way back and the title at the top, progress and
 * keys at the bottom. It holds no playback state; status comes in from the engine, and the keys
 * call the engine or change, whose effects return as new props. Narrow screens move the "Go live"
 * key to a row of its own.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { VideoShade } from "../../../navigation/page/VideoShade";
import { useRouter } from "../../../navigation/Router";
import type { Channel } from "../../../source/contract/livetv";
import { Keycap } from "../../../ui/kit/Keycap";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { VIDEO_LAYERS } from "../../../ui/overVideo/layers";
import { useVideoSize } from "../../../ui/overVideo/useVideoSize";
import { VideoCanvas } from "../../../ui/overVideo/VideoCanvas";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { ChannelBadge } from "../ChannelBadge";
import { clockSpan } from "../clock";
import { partOver } from "../guide/guideWindow";
import type { LiveEngine, LiveStatus } from "./createLiveEngine";
import { LIVE_SEC } from "./LiveBadge";
import { keyThatTurned, type LiveChannel } from "./useLiveChannel";

/**
 * The program and the clock come from the same hook as change, so the progress bar and the title
 * speak of the same channel.
 */
type LiveControlsProps = Pick<LiveChannel, "program" | "now" | "change"> & {
  channel: Channel;
  engine: LiveEngine;
  status: LiveStatus;
  attribution?: string;
};

/** What is on, and the keys for it. */
export const LiveControls = ({ channel, program, now, change, engine, status, attribution }: LiveControlsProps) => {
  const { back } = useRouter();
  const { phone, narrow, gutter, insets } = useVideoSize();
  // Read once, when the controls mount, so later renders don't move the preferred focus. A value
  // of -1 prefers "Channel up", 1 prefers "Channel down", and none leaves it to the play key.
  // Somebody who turns channels by key can so press the same one again.
  const [turnedBy] = useState(() => keyThatTurned(channel.id));
  // Both the back key and the guide key lead here.
  const toGuide = () => back({ name: "live" });
  const size = phone ? "md" : "lg";
  // The play key follows wanted, which is what the user asked for. While the stream is still
  // waiting for data it therefore offers "Pause".
  const { wanted, muted, behindSec } = status;
  // Without an attribution this stays undefined and drops out of the details.
  const shownInstead = attribution && `Demo video: ${attribution}`;
  // The channel's name always leads. The program's times and the attribution join it only if
  // known, so no separator is left over.
  const details = [channel.name, program && clockSpan(program), shownInstead].filter(Boolean).join(" · ");
  // Used in one of two places. On a wide screen it stands among the keys all the time, disabled up
  // to 5 seconds behind, so the others don't shift. On a narrow one it appears above the progress
  // bar only when further behind than that.
  const liveKey = <Keycap label="Go live" size={size} disabled={behindSec <= LIVE_SEC} onPress={engine.goLive} />;
  return (
    <>
      <VideoShade />
      <VideoCanvas zIndex={VIDEO_LAYERS.controls}>
        <View
          pointerEvents="box-none"
          style={[styles.top, { top: insets.top + (phone ? 14 : 28), left: gutter, right: gutter + BADGE_ROOM }]}
        >
          <Keycap icon="chevronLeft" size={size} accessibilityLabel="Back to guide" onPress={toGuide} />
          {!phone && <ChannelBadge channel={channel} />}
          <View style={styles.title} pointerEvents="none">
            <T role="heading" aria-level={1} lines={1} weight="700" size={phone ? 16 : 20} shadow>
              {program?.name ?? channel.name}
            </T>
            <T mono lines={1} size={phone ? 10 : 11} color={colors.textSoft} shadow>
              {details.toUpperCase()}
            </T>
          </View>
        </View>
        <View
          pointerEvents="box-none"
          style={[styles.bottom, { bottom: Math.max(phone ? 22 : 36, insets.bottom), left: gutter, right: gutter }]}
        >
          {narrow && behindSec > LIVE_SEC && <View style={styles.alone}>{liveKey}</View>}
          {program && <ProgressBar value={partOver(program, now)} label={`${program.name}, how much is over`} />}
          <View style={styles.keys} pointerEvents="box-none">
            <Keycap
              icon={wanted ? "pause" : "play"}
              size={size}
              variant="primary"
              accessibilityLabel={wanted ? "Pause live TV" : "Resume"}
              name="play"
              preferFocus={!turnedBy}
              onPress={engine.togglePlay}
            />
            {!narrow && liveKey}
            <View style={styles.gap} />
            <Keycap
              icon="chevronUp"
              size={size}
              accessibilityLabel="Channel up"
              eachClick
              preferFocus={turnedBy === -1}
              onPress={() => change(-1, "byKey")}
            />
            <Keycap
              icon="chevronDown"
              size={size}
              accessibilityLabel="Channel down"
              eachClick
              preferFocus={turnedBy === 1}
              onPress={() => change(1, "byKey")}
            />
            <Keycap
              icon={muted ? "mute" : "volume"}
              size={size}
              accessibilityLabel={muted ? "Unmute" : "Mute"}
              name="mute"
              onPress={engine.toggleMute}
            />
            <Keycap icon="guide" size={size} accessibilityLabel="Guide" onPress={toGuide} />
          </View>
        </View>
      </VideoCanvas>
    </>
  );
};

/**
 * Added to the right margin of the top row, so a long title ends before LiveBadge, which sits in
 * that corner.
 */
const BADGE_ROOM = 76;

/**
 * The title takes what width the row has left, and the empty gap pushes the channel, sound and
 * guide keys to the far end.
 */
const styles = StyleSheet.create({
  top: { position: "absolute", flexDirection: "row", alignItems: "center", gap: 16 },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 3 },
  bottom: { position: "absolute", gap: 18 },
  keys: { flexDirection: "row", alignItems: "center", gap: 10 },
  gap: { flexGrow: 1 },
  alone: { alignItems: "flex-end" },
});
