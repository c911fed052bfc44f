import { StyleSheet, View } from "react-native";
import { Keycap } from "../../ui/kit/Keycap";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { Scroller } from "../../ui/scroll/Scroller";
import { useShowOpened } from "../../ui/scroll/useShowOpened";

type GenreLineProps = {
  /** What the button says that takes the choice back. */
  all: string;
  genres: readonly { label: string; count?: number }[];
  /** The label of the chosen one. */
  chosen?: string;
  onChoose: (label?: string) => void;
  /** Begins the test ids of the buttons. */
  testID?: string;
};

/** Genres, of which one can be chosen. Phones have no room for lines of buttons, and scroll one from edge to edge. */
export const GenreLine = ({ all, genres, chosen, onChoose, testID }: GenreLineProps) => {
  const { phone, gutter } = useLayout();
  const { strip, stripProps, placeOf } = useShowOpened(chosen ?? all);
  const button = (name: string, label: string, selected: boolean, choice?: string) => (
    <View key={name} onLayout={phone ? placeOf(name) : undefined}>
      <Keycap
        size="sm"
        label={label}
        accessibilityLabel={name}
        selected={selected}
        testID={testID && `${testID}-${choice ?? "all"}`}
        onPress={() => onChoose(selected ? undefined : choice)}
      />
    </View>
  );
  const buttons = [
    button(all, all, chosen === undefined),
    ...genres.map(({ label, count }) =>
      button(label, count === undefined ? label : `${label} ${count}`, label === chosen, label),
    ),
  ];

  if (!phone) {
    return (
      <Box role="group" aria-label="Genre" style={[styles.keys, styles.wrapping]}>
        {buttons}
      </Box>
    );
  }
  return (
    <Scroller
      {...stripProps}
      ref={strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      role="group"
      accessibilityLabel="Genre"
      style={[styles.line, { marginHorizontal: -gutter }]}
      contentContainerStyle={[styles.keys, styles.rim, { paddingHorizontal: gutter }]}
    >
      {buttons}
    </Scroller>
  );
};

/** The buttons' walls and their focus outline reach beyond them. */
const RIM = 6;

const styles = StyleSheet.create({
  keys: { flexDirection: "row", gap: 8 },
  wrapping: { flexWrap: "wrap" },
  line: { flexGrow: 0, marginVertical: -RIM },
  rim: { paddingVertical: RIM },
});
