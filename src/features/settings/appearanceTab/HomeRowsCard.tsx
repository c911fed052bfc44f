/*
 * Lists the home rows with buttons to move each one and a switch to show or hide it. The rows on
 * screen can be fewer than those stored, because platform rows are left out without the
 * `discoveryRows` feature. Moves and switches therefore work out neighbours from the visible list
 * but save the full one, so that rows left out here are not lost. The recommended order replaces
 * the whole list.
 */
import { StyleSheet } from "react-native";
import type { HomeRowSetting } from "../../../source/contract/settings";
import { recommendedHomeRows } from "../../../source/defaultSettings";
import { PLATFORM_ROWS } from "../../../source/homeRows";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Card } from "../../../ui/forms/Card";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Keycap } from "../../../ui/kit/Keycap";
import { Switch } from "../../../ui/kit/Switch";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useFocusInView } from "../../../ui/scroll/useFocusInView";
import { colors, radii } from "../../../ui/theme/tokens";
import type { TabProps } from "../TabProps";

/** The list with two rows in each other's place. */
const withRowsSwapped = (rows: readonly HomeRowSetting[], one: HomeRowSetting, other: HomeRowSetting) =>
  rows.map((row) => (row === one ? other : row === other ? one : row));

/**
 * Only the matching row is copied and the others stay the same objects. The result is a new array,
 * so the settings passed in are not mutated.
 */
const withRowShown = (rows: readonly HomeRowSetting[], id: string, enabled: boolean) =>
  rows.map((row) => (row.id === id ? { ...row, enabled } : row));

/**
 * A missing `onMove` means there is no neighbour on that side; the button is then dimmed and
 * marked disabled, but still rendered.
 */
type MoveButtonProps = { label: string; direction: "up" | "down"; onMove?: () => void };

/** It keeps the focus at the list's end, where a remote would otherwise lose its place. */
const MoveButton = ({ label, direction, onMove }: MoveButtonProps) => (
  <Keycap
    size="sm"
    icon={direction === "up" ? "chevronUp" : "chevronDown"}
    accessibilityLabel={`Move ${label} ${direction}`}
    aria-disabled={!onMove}
    onPress={onMove}
    style={!onMove && styles.end}
  />
);

/** Which rows home has, and in what order. */
export const HomeRowsCard = ({ settings, save }: Pick<TabProps, "settings" | "save">) => {
  const { discoveryRows } = useFeatures();
  const all = settings.homeRows;
  // `filter` keeps the very same row objects, and `withRowsSwapped` depends on that because it
  // finds rows by identity. Copying rows here would make moves do nothing.
  const rows = discoveryRows ? all : all.filter(({ id }) => !PLATFORM_ROWS.some((row) => row.id === id));
  // The button that moves a row goes along with it.
  useFocusInView(rows.map(({ id }) => id).join());
  const move = (from: number, by: -1 | 1) => {
    // Past either end this is undefined (`rows[-1]` for the first row), so `move` returns no
    // handler and the button shows as disabled.
    const neighbour = rows[from + by];
    // The swap is made in `all`. With A, P, B stored and P left out, moving B up finds A as its
    // neighbour and saves B, P, A: the two trade places and P keeps its own.
    return neighbour && (() => save({ homeRows: withRowsSwapped(all, rows[from]!, neighbour) }));
  };
  return (
    <Card
      title="Home rows"
      right={
        <Keycap size="sm" label="Apply recommended order" onPress={() => save({ homeRows: recommendedHomeRows })} />
      }
    >
      <KeyRow gap={8} style={styles.list}>
        {rows.map(({ id, label, enabled }, place) => (
          <Box key={id} style={styles.row} testID={`home-row-${id}`}>
            <T mono size={12} color={colors.muted} style={styles.place}>
              {place + 1}
            </T>
            <T size={15} weight="700" lines={2} color={enabled ? colors.text : colors.faint} style={styles.label}>
              {label}
            </T>
            <MoveButton label={label} direction="up" onMove={move(place, -1)} />
            <MoveButton label={label} direction="down" onMove={move(place, 1)} />
            <Switch
              small
              label={`Show ${label}`}
              value={enabled}
              onChange={(shown) => save({ homeRows: withRowShown(all, id, shown) })}
            />
          </Box>
        ))}
      </KeyRow>
    </Card>
  );
};

/**
 * `label` starts from a basis of 0 and takes the remaining width, so long names wrap within it
 * instead of pushing the buttons and the switch out of the row.
 */
const styles = StyleSheet.create({
  list: { flexDirection: "column", flexWrap: "nowrap" },
  row: {
    flexGrow: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: radii.md,
    backgroundColor: "rgba(255,255,255,0.04)",
  },
  place: { width: 20 },
  label: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  end: { opacity: 0.4 },
});
