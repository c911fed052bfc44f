/*
 * Provides what stands over the video when there is no picture to watch: a logo for radio, a
 * counter while a channel starts, and a panel with ways on once it has failed. None of them keeps
 * state; the screen chooses which one to show and passes in the channel, the seconds and the
 * reason. The first two let presses through, while the last has keys that retry or lead to the
 * guide.
 */
import { StyleSheet, View } from "react-native";
import { failureSentence } from "../../../lib/failureReason";
import { useRouter } from "../../../navigation/Router";
import type { Channel } from "../../../source/contract/livetv";
import { Art } from "../../../ui/art/Art";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { Led } from "../../../ui/kit/Led";
import { Pulse } from "../../../ui/motion/Pulse";
import { VIDEO_LAYERS } from "../../../ui/overVideo/layers";
import { middle } from "../../../ui/overVideo/middle";
import { VideoCanvas } from "../../../ui/overVideo/VideoCanvas";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import type { LiveStatus } from "./createLiveEngine";

/** From here on, somebody who waits is told why. */
const SLOW_SEC = 8;

/**
 * Draws nothing while the channel isn't known yet or when it has no large logo, so callers needn't
 * check.
 */
const Logo = ({ channel }: { channel?: Channel }) =>
  channel?.logoLarge && (
    <Art uri={channel.logoLarge} alt="" fit="contain" placeholder={false} width={180} height={100} />
  );

/** In the place of a picture. */
export const RadioPanel = ({ channel }: { channel?: Channel }) => (
  <VideoCanvas zIndex={VIDEO_LAYERS.buffering} holdsArrows={false}>
    <Box testID="live-radio" style={middle} pointerEvents="none">
      <Logo channel={channel} />
    </Box>
  </VideoCanvas>
);

/** While a channel starts. */
export const TuningPanel = ({ channel, seconds }: { channel?: Channel; seconds: number }) => {
  // The counter takes the theme's accent colour. The explanation below it is missing at 7 seconds
  // and appears at 8. In the title a missing number drops out with its separator, and a channel
  // not yet known is called "Live TV".
  const { accent } = useTheme();
  return (
    <VideoCanvas zIndex={VIDEO_LAYERS.buffering} holdsArrows={false}>
      <Box testID="live-tuning" role="status" style={[middle, styles.tuning]} pointerEvents="none">
        <Logo channel={channel} />
        <View style={styles.line}>
          <Pulse ms={1000}>
            <Led on size={8} />
          </Pulse>
          <T mono size={12} weight="700" color={accent.color} style={styles.spaced}>
            {`TUNING IN · ${seconds}S`}
          </T>
        </View>
        <T size={20} weight="700" lines={2} style={styles.centred}>
          {channel ? [channel.number, channel.name].filter(Boolean).join(" · ") : "Live TV"}
        </T>
        {seconds >= SLOW_SEC && (
          <T size={14} color={colors.muted} style={styles.centred}>
            A channel nobody's watching takes a little longer to start.
          </T>
        )}
      </Box>
    </VideoCanvas>
  );
};

/**
 * The titles go on from the channel's name, as in "News has stopped", so they begin in lower case.
 * GiveUpPanel looks them up by the engine's over, so each value that it can take needs an entry
 * here.
 */
const ENDINGS = {
  silent: {
    title: "isn't starting",
    text: "Free channels sometimes go offline or take a while to tune. Try again, or pick another channel.",
  },
  stopped: { title: "has stopped", text: "Nothing has come from it for a while. Try again, or pick another channel." },
};

type GiveUpPanelProps = {
  channel?: Channel;
  /**
   * May be undefined, when the stream's request failed before anything played. The default then
   * makes it "silent", and the title says that the channel isn't starting.
   */
  over: LiveStatus["over"];
  /**
   * If there is one, its sentence replaces the general text, while the title still follows over.
   */
  error: unknown;
  onRetry(): void;
};

/** In the place of a channel that doesn't come, with the ways on. */
export const GiveUpPanel = ({ channel, over = "silent", error, onRetry }: GiveUpPanelProps) => {
  const { back } = useRouter();
  // The panel has the same testID as TuningPanel. The screen shows one or the other, so the id
  // stays unique, and a test can follow that place from tuning to giving up.
  const { title, text } = ENDINGS[over];
  return (
    <VideoCanvas zIndex={VIDEO_LAYERS.stopped}>
      <View testID="live-tuning" style={[middle, styles.place]} pointerEvents="box-none">
        <Glass live alpha={0.8} padding={26} role="alert" style={styles.card}>
          <Heading size={22} shadow={false} style={styles.centred}>
            {`${channel?.name ?? "This channel"} ${title}`}
          </Heading>
          <T color={colors.textSoft} style={styles.centred}>
            {error ? failureSentence(error) : text}
          </T>
          <View style={styles.keys}>
            <Keycap
              icon="refresh"
              label="Try again"
              variant="primary"
              testID="live-retry"
              preferFocus
              onPress={onRetry}
            />
            <Keycap icon="guide" label="Guide" onPress={() => back({ name: "live" })} />
          </View>
        </Glass>
      </View>
    </VideoCanvas>
  );
};

/**
 * Only the tuning panel darkens its ground. The radio panel shows the logo alone, and the give-up
 * panel brings its own glass card. The card's keys may wrap, so both stay in reach on a narrow
 * screen.
 */
const styles = StyleSheet.create({
  // The first picture of a channel may stand still behind it, as bright as it is.
  tuning: { gap: 14, padding: 24, backgroundColor: "rgba(0,0,0,0.72)" },
  line: { flexDirection: "row", alignItems: "center", gap: 10 },
  spaced: { letterSpacing: 1.4 },
  centred: { textAlign: "center", maxWidth: 460 },
  place: { padding: 16 },
  card: { maxWidth: 480, alignItems: "center", gap: 12 },
  keys: { flexDirection: "row", flexWrap: "wrap", justifyContent: "center", gap: 10, marginTop: 8 },
});
