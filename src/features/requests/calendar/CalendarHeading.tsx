/*
 * Draws the page title, a summary if there is one, and two switches: which releases to show, and
 * whether as agenda or month. It keeps no state; the current values and their callbacks come from
 * the caller, and without choices both switches are gone. A phone stacks the parts, while wider
 * screens set them side by side.
 */
import { StyleSheet } from "react-native";
import { PageTitle } from "../../../navigation/PageTitle";
import { Segmented } from "../../../ui/kit/Segmented";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import type { ReleaseFilter } from "./releaseFilter";

export type CalendarView = "agenda" | "month";

/**
 * A function because one label depends on the screen: a phone gets the shorter "Mine". The value
 * stays "mine" either way, so a kept filter holds on both.
 */
const filters = (phone: boolean): { value: ReleaseFilter; label: string }[] => [
  { value: "all", label: "All" },
  { value: "movies", label: "Movies" },
  { value: "shows", label: "Shows" },
  { value: "anime", label: "Anime" },
  { value: "mine", label: phone ? "Mine" : "My shows" },
];

const VIEWS = [
  { value: "agenda", label: "Agenda" },
  { value: "month", label: "Month" },
] as const;

type CalendarHeadingProps = {
  /** Absent when nothing is known. */
  summary?: string;
  /** Absent above the schedule of one title. */
  choices?: {
    /**
     * Values and callbacks come as one object, so a caller can't pass a filter without the means
     * to change it.
     */
    filter: ReleaseFilter;
    onFilter: (filter: ReleaseFilter) => void;
    view: CalendarView;
    onView: (view: CalendarView) => void;
  };
};

export const CalendarHeading = ({ summary, choices }: CalendarHeadingProps) => {
  const { phone, tv } = useLayout();
  return (
    <Box style={phone ? styles.column : styles.row}>
      <Box style={styles.title}>
        <PageTitle>Release calendar</PageTitle>
        {summary && (
          <T mono shadow size={12} weight="700" color={colors.textSoft} testID="calendar-summary">
            {summary}
          </T>
        )}
      </Box>
      {choices && (
        <Box style={[styles.keys, !phone && (tv ? styles.besideOnTv : styles.beside)]}>
          <Segmented
            label="Show"
            size="sm"
            fitted
            focusSelected
            options={filters(phone)}
            value={choices.filter}
            onChange={choices.onFilter}
          />
          <Segmented label="View" size="sm" options={VIEWS} value={choices.view} onChange={choices.onView} />
        </Box>
      )}
    </Box>
  );
};

/**
 * The title takes the room that is left. Beside it, the keys may shrink below 560 in a narrow
 * window, whereas on a television they are set to 440.
 */
const styles = StyleSheet.create({
  column: { gap: 16 },
  row: { flexDirection: "row", alignItems: "flex-end", gap: 24 },
  title: { flexGrow: 1, flexShrink: 1, gap: 4 },
  keys: { gap: 10 },
  beside: { width: 560, flexShrink: 1 },
  besideOnTv: { width: 440 },
});
