/*
 * Keeps sorting and genres behind one button, in a modal panel. The button opens the panel, and
 * closing goes through a state in between, in which the button asks for the focus while the panel
 * is still drawn. Two frames later the panel goes. Choices go straight to the owner through
 * `onSort` and `onGenre`, and making one doesn't close the panel by itself.
 */
import { type ComponentProps, useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import { Keycap } from "../../../ui/kit/Keycap";
import { Modal } from "../../../ui/overlays/Modal";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { GenreKeys } from "./GenreKeys";
import { SortKeys } from "./SortKeys";

type SortAndFilterKeyProps = ComponentProps<typeof SortKeys> & ComponentProps<typeof GenreKeys>;

const Caption = ({ children }: { children: string }) => (
  <T mono size={11} weight="700" color={colors.muted}>
    {children}
  </T>
);

/** A television's way to sort and filter: one button on the page, and a panel with all the others. */
export const SortAndFilterKey = ({ sort, onSort, genre, onGenre }: SortAndFilterKeyProps) => {
  // Undefined is closed. Both "open" and "closing" draw the panel, and only "closing" makes the
  // button prefer the focus.
  const [panel, setPanel] = useState<"open" | "closing">();

  // A native TV's focus has to arrive at the button before the panel that holds it goes.
  useEffect(() => {
    if (panel !== "closing") return;
    // The second request is made inside the first, which leaves a full frame between drawing
    // "closing" and removing the panel. `frame` is overwritten so that it names the one still
    // pending.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => setPanel(undefined));
    });
    // Runs too when the button is pressed again during "closing", so that the reopened panel isn't
    // taken away.
    return () => cancelAnimationFrame(frame);
  }, [panel]);

  return (
    <>
      <Keycap
        icon="grid"
        size="sm"
        label="Sort and filter"
        testID="library-sort-filter"
        preferFocus={panel === "closing"}
        onPress={() => setPanel("open")}
        style={styles.key}
      />
      {panel && (
        <Modal
          title="Sort and filter"
          width={640}
          testID="library-sort-filter-panel"
          onClose={() => setPanel("closing")}
        >
          <Box style={styles.panel}>
            <Caption>SORT</Caption>
            <SortKeys sort={sort} onSort={onSort} focusSelected />
            <Caption>GENRE</Caption>
            <GenreKeys genre={genre} onGenre={onGenre} />
          </Box>
        </Modal>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  key: { alignSelf: "flex-start" },
  panel: { gap: 12 },
});
