/*
 * Draws the top of a title's schedule: a panel with poster, name and a line of facts, and below it
 * the keys that act on the title. The panel reads all entries for what holds of the title as a
 * whole, and the upcoming ones for what is next. The keys depend on whether an external target is
 * passed: with one the title can be requested, without one it is opened.
 */
import { StyleSheet } from "react-native";
import { useOpenTitle } from "../../../cards/useOpenTitle";
import { useRouter } from "../../../navigation/Router";
import type { CalendarEntry } from "../../../source/contract/calendar";
import type { Title } from "../../../source/contract/titles";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Art } from "../../../ui/art/Art";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { TitleRequestKeys } from "../widgets/TitleRequestKeys";
import { MineDot } from "./MineDot";
import { scheduleFacts } from "./scheduleTexts";

type ScheduleHeaderProps = {
  title: Title;
  entries: readonly CalendarEntry[];
  /**
   * The part of the entries dated today or later. The facts take the first of them as the next
   * release, so their order matters.
   */
  upcoming: readonly CalendarEntry[];
  today: string;
};

/** Whose releases these are. */
export const ScheduleHeader = ({ title, entries, upcoming, today }: ScheduleHeaderProps) => {
  const { phone } = useLayout();
  // One anime release is enough to mark the whole title, and the same goes for the dot below.
  const isAnime = entries.some(({ anime }) => anime);
  return (
    <Glass style={styles.panel}>
      <Art uri={title.poster} width={phone ? 72 : 100} height={phone ? 108 : 150} radius={12} />
      <Box style={styles.text}>
        <Box style={styles.name}>
          {entries.some(({ mine }) => mine) && <MineDot />}
          <Heading size={phone ? 22 : 30} lines={2} style={styles.shrinks}>
            {title.name}
          </Heading>
        </Box>
        <T mono size={12} weight="700" color={upcoming.length > 0 ? colors.warning : colors.muted}>
          {scheduleFacts(title, upcoming, isAnime, today)}
        </T>
      </Box>
    </Glass>
  );
};

/**
 * A missing target means that the library has the title.
 */
type ScheduleButtonsProps = { title: Title; target?: CalendarEntry["external"]; onBack: () => void };

/** What can be done about a title: one that the library lacks can be asked for. */
export const ScheduleButtons = ({ title, target, onBack }: ScheduleButtonsProps) => {
  const { navigate } = useRouter();
  const openTitle = useOpenTitle();
  const { requestSearch } = useFeatures();
  // Without a target all three are undefined, which hides the "About it" key.
  const { kind, tmdbId, tvdbId } = target ?? {};
  // "About it" needs a kind, a server with request search and one of the two ids. Only one id goes
  // along, and tmdbId wins when both are there: a film with tmdbId 5 opens with that alone. Of the
  // next two keys just one is drawn, and either asks for the focus.
  return (
    <Box style={styles.keys}>
      {kind && requestSearch && (tmdbId || tvdbId) && (
        <Keycap
          icon="info"
          size="sm"
          label="About it"
          onPress={() => navigate({ name: "request-title", kind, ...(tmdbId ? { tmdbId } : { tvdbId }) })}
        />
      )}
      {target ? (
        <TitleRequestKeys title={title} size="sm" preferFocus />
      ) : (
        <Keycap
          icon="info"
          size="sm"
          label={title.kind === "movie" ? "Open movie" : "Open show"}
          preferFocus
          onPress={() => openTitle(title)}
        />
      )}
      <Keycap icon="calendar" size="sm" label="All releases" onPress={onBack} />
    </Box>
  );
};

const styles = StyleSheet.create({
  panel: { flexDirection: "row", alignItems: "center", gap: 18 },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 8 },
  name: { flexDirection: "row", alignItems: "center", gap: 10 },
  shrinks: { flexShrink: 1 },
  keys: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 10 },
});
