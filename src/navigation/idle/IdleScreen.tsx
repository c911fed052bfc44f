/*
 * Shows title art that changes slowly, with a clock over it, for as long as the idle timer says
 * so. `IdleLayer` mounts `IdleContent` only for that time, so its step counters and clock start
 * anew with each showing. The slide whose turn it is goes to `SlowCrossfade`, which reports back
 * when a picture begins to show, and the caption takes its name from that report.
 */
import { useEffect, useMemo, useState } from "react";
import { Modal, StyleSheet, View } from "react-native";
import { homeQuery, homeTitleIds, homeTitlesQuery } from "../../source/homeQueries";
import { useQuery } from "../../source/query/useQuery";
import { nativeTV } from "../../ui/metrics/platform";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { fill } from "../../ui/theme/fill";
import { colors } from "../../ui/theme/tokens";
import { IdleClock } from "./IdleClock";
import { pickIdleSlides } from "./pickIdleSlides";
import { SlowCrossfade } from "./SlowCrossfade";
import { useIdleTimer } from "./useIdleTimer";

const SLIDE_MS = 20_000;
const DRIFT_MS = 60_000;
const DRIFT_PX = 24;

/** Where the clock stands, in steps, so that it burns into no screen. */
const DRIFT = [
  [0, 0],
  [1, -1],
  [-1, -1],
  [-1, 1],
  [1, 1],
] as const;

/**
 * Counts up from 0 without end; callers take the remainder by the length of their list.
 */
const useSteps = (ms: number) => {
  const [step, setStep] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setStep((now) => now + 1), ms);
    return () => clearInterval(timer);
  }, [ms]);
  return step;
};

// What home has loaded serves here, however old it is.
const held = { staleTime: Number.POSITIVE_INFINITY };

const useSlides = () => {
  const { data: home } = useQuery({ ...homeQuery, ...held });
  const { data: titles } = useQuery({ ...homeTitlesQuery(homeTitleIds(home)), ...held });
  return useMemo(() => pickIdleSlides(titles ?? []), [titles]);
};

const IdleContent = () => {
  const slides = useSlides();
  // With three slides, step 4 comes after 80 seconds and gives index 1. With none the remainder is
  // NaN and `slide` is undefined, which leaves the clock alone on the screen.
  const slide = slides[useSteps(SLIDE_MS) % slides.length];
  // Step 1 puts the caption 24 to the right and 24 up; step 5, after five minutes, is back at the
  // start.
  const [x, y] = DRIFT[useSteps(DRIFT_MS) % DRIFT.length]!;
  const [shownImage, setShownImage] = useState<string>();
  // Goes by the picture that has loaded, not by the slide whose turn it is, so a name does not
  // stand over the picture before it.
  const shown = slides.find(({ image }) => image === shownImage);
  return (
    <View testID="idle-screen" style={styles.screen}>
      <SlowCrossfade image={slide?.image} onShow={setShownImage} />
      <Box style={styles.scrim} />
      <Box style={[styles.caption, { transform: [{ translateX: x * DRIFT_PX }, { translateY: y * DRIFT_PX }] }]}>
        <IdleClock />
        {shown && (
          <T size={34} weight="700" lines={1} color={colors.textSoft}>
            {shown.name}
          </T>
        )}
      </Box>
    </View>
  );
};

const IdleLayer = () => {
  // The hook is called here, below the check in `IdleScreen`, so no idle timer is set up where
  // there is no native television.
  const { showing, wake } = useIdleTimer();
  return (
    showing && (
      <Modal transparent animationType="fade" hardwareAccelerated onRequestClose={wake}>
        <IdleContent />
      </Modal>
    )
  );
};

/** Covers a television that nobody has touched since something ended on it. */
export const IdleScreen = () => nativeTV() && <IdleLayer />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.bg },
  scrim: { ...fill, backgroundColor: "rgba(0,0,0,0.35)" },
  caption: { position: "absolute", left: 96, right: 96, bottom: 80 },
});
