/*
 * Shows the downloads as a key with an icon, a percentage, a count and corner marks, and opens the
 * given Popover where the key was measured. What it shows comes from one summary of the downloads,
 * except for the finished ones, which are found by comparing the active ids of one effect with
 * those of the next. The anchor is also the open state: a press sets it, and the popover's
 * callbacks clear it. The width of the full key is told through onFullWidth, also while the key is
 * compact, and as 0 where downloads are switched off.
 */
import { type ComponentProps, type ComponentType, useEffect, useEffectEvent, useRef, useState } from "react";
import { StyleSheet } from "react-native";
import type { FeatureParts } from "../../../navigation/parts/FeatureParts";
import { downloadKeyWidth } from "../../../navigation/topBar/barWidths";
import { useDownloads, useDownloadsLoaded } from "../../../source/deviceDownloads/DownloadsProvider";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Icon } from "../../../ui/icons/Icon";
import { Keycap } from "../../../ui/kit/Keycap";
import { onTV } from "../../../ui/metrics/platform";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Pulse } from "../../../ui/motion/Pulse";
import { type AnchorRect, measureAnchorThen } from "../../../ui/overlays/anchor";
import type { TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { ledText } from "../../../ui/theme/styles";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import { isActiveDownload } from "../progress/overallProgress";
import type { DownloadsPopoverProps } from "./DownloadsPopover";
import { indicatorLabel, summarize } from "./indicatorTexts";

const idOf = ({ id }: { id: string }) => id;

/** The downloads that have finished since this was shown and that nobody has looked at yet. */
const useRecentlyFinished = () => {
  const active = useDownloads((items) => items.filter(isActiveDownload).map(idOf));
  const ready = useDownloads((items) => items.filter(({ state }) => state === "done").map(idOf));
  // Starts empty, so downloads that were done before this was mounted don't count as recent.
  const before = useRef<readonly string[]>([]);
  const [recent, setRecent] = useState<readonly string[]>([]);

  // An id counts when it leaves the active ones and is among the ready ones in the same run: with
  // a and b active before, b active now and a ready, a has finished. The previous ids are replaced
  // on every run, so a change that is missed here isn't caught later.
  useEffect(() => {
    // One that was deleted isn't ready.
    const finished = before.current.filter((id) => !active.includes(id) && ready.includes(id));
    before.current = active;
    // The set keeps an id from being listed twice when it is downloaded again before anybody
    // looked.
    if (finished.length > 0) setRecent((held) => [...new Set([...held, ...finished])]);
  }, [active, ready]);

  return { recent, forget: () => setRecent([]) };
};

type DownloadIndicatorProps = ComponentProps<NonNullable<FeatureParts["DownloadIndicator"]>> & {
  /** What a press opens. */
  Popover: ComponentType<DownloadsPopoverProps>;
};

const Badge = ({ text, color, ink }: { text: string; color: string; ink: string }) => (
  <Box style={[styles.badge, { backgroundColor: color }]}>
    <T mono size={10} weight="700" color={ink}>
      {text}
    </T>
  </Box>
);

/** The downloads at a glance; a press shows more of them. */
const IndicatorButton = ({ compact = false, onFullWidth, Popover }: DownloadIndicatorProps) => {
  const { accent } = useTheme();
  const summary = useDownloads(summarize);
  const { active, inFlight, failed, moving, percentage } = summary;
  const { recent, forget } = useRecentlyFinished();
  const key = useRef<TapNode>(null);
  const [anchor, setAnchor] = useState<AnchorRect | null>(null);
  const [wasDismissed, setDismissed] = useState(false);
  const isOpen = anchor !== null;
  const { phone } = useLayout();
  // With nothing in flight there is no percentage to make room for, so the key is square even
  // where it isn't compact.
  const isSquare = compact || inFlight === 0;

  const isLoaded = useDownloadsLoaded();
  const fullWidth = downloadKeyWidth({ active, inFlight, pct: percentage });
  // Reads the latest callback without being a dependency of the effect, so a parent that passes a
  // new function on each render isn't told the same width again.
  const tell = useEffectEvent((width: number) => onFullWidth?.(width));
  useEffect(() => {
    // Before the records are loaded the list may look empty, and the width told would be too
    // small.
    if (isLoaded) tell(fullWidth);
  }, [isLoaded, fullWidth]);

  // While open, the key is filled with the accent, so the icon takes the colour meant to lie on
  // it, and the badge swaps its two colours for the same reason.
  const ink = isOpen ? colors.onAccent : active > 0 ? accent.color : colors.text;
  const [badge, badgeInk] = isOpen ? [colors.onAccent, accent.color] : [accent.color, colors.onAccent];
  // A single download needs no number, so this is false up to 1 and nothing is drawn. In the
  // compact key the badge sits in the top corner, or in the bottom one when the failure mark has
  // taken the top.
  const count = inFlight > 1 && <Badge text={String(inFlight)} color={badge} ink={badgeInk} />;
  return (
    <>
      <Keycap
        ref={key}
        testID="download-indicator"
        name="download-indicator"
        square={isSquare}
        style={phone && [styles.phoneKey, isSquare && styles.phoneSquare]}
        // Without the roles of a switch: what is open is told by `aria-expanded`.
        variant={isOpen ? "primary" : "default"}
        accessibilityLabel={indicatorLabel(summary)}
        aria-expanded={isOpen}
        preferFocus={wasDismissed && !isOpen}
        onPress={() => measureAnchorThen(key.current, setAnchor)}
      >
        <Pulse ms={1600} active={moving && !onTV()}>
          <Icon name="download" size={18} color={ink} />
        </Pulse>
        {inFlight > 0 && !compact && (
          <>
            <T mono size={12} weight="700" style={isOpen ? { color: ink } : ledText(accent.color)}>
              {percentage}
            </T>
            {count}
          </>
        )}
        {failed > 0 && (
          <Box style={styles.topCorner}>
            <Badge text="!" color={colors.danger} ink="#ffffff" />
          </Box>
        )}
        {compact && count && <Box style={failed > 0 ? styles.bottomCorner : styles.topCorner}>{count}</Box>}
        {active === 0 && recent.length > 0 && (
          <Box testID="download-ready-dot" style={[styles.dot, styles.topCorner]} />
        )}
      </Keycap>
      {anchor && (
        <Popover
          anchor={anchor}
          recent={recent}
          onClose={() => setAnchor(null)}
          onDismiss={() => {
            // Unlike onClose, a dismissal counts as having looked: the ready dot goes, and the key
            // asks for the focus once the popover is shut.
            setAnchor(null);
            forget();
            setDismissed(true);
          }}
          onOpenDownloads={() => {
            // The finished downloads count as seen here too, but this doesn't ask for the focus to
            // return to the key.
            setAnchor(null);
            forget();
          }}
        />
      )}
    </>
  );
};

/**
 * The choice is made between two components, not inside one, so the hooks that follow the
 * downloads don't run where the feature is off.
 */
export const DownloadIndicator = (props: DownloadIndicatorProps) =>
  useFeatures().downloads ? <IndicatorButton {...props} /> : <NoIndicator {...props} />;

const NoIndicator = ({ onFullWidth }: DownloadIndicatorProps) => {
  const tell = useEffectEvent(() => onFullWidth?.(0));
  // Told once on mounting, so that a width reported earlier by the real key doesn't stay in force.
  useEffect(() => tell(), []);
  return null;
};

const styles = StyleSheet.create({
  // As high as the others above a phone's page.
  phoneKey: { height: 42 },
  phoneSquare: { width: 42 },
  badge: {
    minWidth: 18,
    height: 18,
    borderRadius: 9,
    paddingHorizontal: 5,
    alignItems: "center",
    justifyContent: "center",
  },
  topCorner: { position: "absolute", top: -7, right: -7 },
  bottomCorner: { position: "absolute", bottom: -7, right: -7 },
  dot: {
    width: 10,
    height: 10,
    borderRadius: 5,
    top: -4,
    right: -4,
    backgroundColor: colors.success,
    ...web({ boxShadow: `0 0 10px ${colors.success}` }),
  },
});
