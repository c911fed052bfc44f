/*
 * Lists the setup sections under their group names and opens a panel below the pressed row. One
 * key holds the open section, so opening another closes the first. Going back closes the panel and
 * hands the focus to the row it belonged to.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { groupBy } from "../../../lib/lists";
import { useCloseOnBack } from "../../../ui/overlays/closing";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { useKept } from "../../../ui/visit/useKept";
import type { SetupRow } from "./rows/setupRows";
import { SetupPanel } from "./SetupPanel";
import { SetupRowKey } from "./SetupRowKey";

type SetupGroupsProps = {
  rows: readonly SetupRow[];
  onNotNow: (section: string, on: boolean) => void;
};

/** All sections by their groups, one of them open at most. */
export const SetupGroups = ({ rows, onNotNow }: SetupGroupsProps) => {
  // Held through `useKept` rather than plain state, under a name of its own.
  const [opened, setOpened] = useKept<string | undefined>("setup section", undefined);
  // The section last closed by going back; its row gets `preferFocus`.
  const [left, setLeft] = useState<string>();

  // A press on the open row closes it. `left` is cleared first, so that no earlier row asks for
  // the focus.
  const press = (key: string) => {
    setLeft(undefined);
    setOpened(key === opened ? undefined : key);
  };
  const close = () => {
    setLeft(opened);
    setOpened(undefined);
  };
  // Listens only while a section is open; otherwise going back keeps its usual meaning.
  useCloseOnBack(close, opened !== undefined);

  return [...groupBy(rows, ({ group }) => group)].map(([group, sections]) => (
    <Box key={group} role="group" aria-label={group} style={styles.group}>
      <T mono size={11} weight="700" color={colors.muted} style={styles.name}>
        {group.toUpperCase()}
      </T>
      {sections.map((row) => (
        <Box key={row.key} style={styles.section}>
          <SetupRowKey
            row={row}
            open={row.key === opened}
            preferFocus={row.key === left}
            onPress={() => press(row.key)}
          />
          {row.key === opened && <SetupPanel row={row} onNotNow={(on) => onNotNow(row.key, on)} />}
        </Box>
      ))}
    </Box>
  ));
};

const styles = StyleSheet.create({
  group: { gap: 10 },
  name: { letterSpacing: 1 },
  section: { gap: 8 },
});
