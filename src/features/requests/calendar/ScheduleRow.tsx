/*
 * Draws one dated release on a title's schedule: its day in a narrow column, a picture where there
 * is room, what it is, and how far off it is. The content is the same for each release, but its
 * frame is not: a release with an external target can only be read, while one from the library is
 * a link to its page.
 */
import { StyleSheet } from "react-native";
import { countdown } from "../../../lib/countdown";
import type { CalendarEntry } from "../../../source/contract/calendar";
import { Art } from "../../../ui/art/Art";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { useTheme } from "../../../ui/theme/appearance";
import { focusRing } from "../../../ui/theme/focusLook";
import { colors } from "../../../ui/theme/tokens";
import { dayParts } from "./dayParts";
import { When } from "./ReleaseChips";
import { releaseKind, releaseName } from "./scheduleTexts";
import { useOpenEntry } from "./useOpenEntry";

/** One release of a title. Only what the library has leads on. */
export const ScheduleRow = ({ release, today }: { release: CalendarEntry; today: string }) => {
  const { phone } = useLayout();
  const { accent } = useTheme();
  // Called ahead of the early return below, since hooks must run in the same order on each render.
  const open = useOpenEntry();
  const { date, image, external } = release;
  const { weekday, month, number } = dayParts(date, today);
  const kind = releaseKind(release);
  // Empty for films and premieres, and for placeholder names such as "TBA". The row then shows the
  // kind alone.
  const name = releaseName(release);
  // Built once for both frames, so the two sorts of row can't drift apart. Phones get a narrower
  // day column and no picture.
  const content = (
    <>
      <Box style={{ width: phone ? 48 : 60 }}>
        <T mono size={10} color={colors.muted}>
          {`${weekday} ${month}`}
        </T>
        <T size={phone ? 24 : 28} weight="700">
          {number}
        </T>
      </Box>
      {!phone && image !== "" && <Art uri={image} width={128} height={72} radius={10} />}
      <Box style={styles.text}>
        <T mono size={11} weight="700">
          {kind}
        </T>
        {name !== "" && (
          <T size={15} weight="700" lines={1}>
            {name}
          </T>
        )}
      </Box>
      <When entry={release} today={today} />
    </>
  );

  if (external) {
    return (
      <ReadingStop>
        <Box testID="schedule-row" style={styles.row}>
          {content}
        </Box>
      </ReadingStop>
    );
  }
  // The spoken label joins kind, name and countdown. An empty name is filtered out first, as it
  // would otherwise leave a double space between the other two.
  return (
    <Tap
      role="link"
      name={release.id}
      accessibilityLabel={[kind, name, countdown(date, today)].filter(Boolean).join(" ")}
      testID="schedule-row"
      onPress={() => open(release)}
      style={({ hovered, focused }) => [styles.row, hovered && styles.hovered, focusRing(focused, accent.color)]}
    >
      {content}
    </Tap>
  );
};

/**
 * The text column starts from a basis of 0 and grows, so it takes what the day, the picture and
 * the chip leave over.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 14,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: colors.line,
  },
  hovered: { backgroundColor: "rgba(255,255,255,0.06)" },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 3 },
});
