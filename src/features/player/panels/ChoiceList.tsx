/*
 * Draws a panel's choices as a radio group in a scrolling list, and works out how far down the
 * list should open. The chosen row is found by `chosenId`, which also gives it the check mark and
 * the preferred focus.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { OPTION_ROW_HEIGHT, OptionRow } from "./OptionRow";
import { PanelList } from "./PanelList";

type Choice = { id: string; label: string; detail?: string };

type ChoiceListProps = {
  heading: string;
  /** What is chosen here, for those who don't see it. */
  name: string;
  choices: readonly Choice[];
  chosenId: string;
  onChoose(id: string): void;
  /** What stands below the choices. */
  children?: ReactNode;
};

const GAP = 10;

/** A panel's list, one row of which is chosen. */
export const ChoiceList = ({ heading, name, choices, chosenId, onChoose, children }: ChoiceListProps) => {
  // Opens one row above the chosen one, to show that there is more above. With the fourth chosen,
  // `above` is 2 and the list opens at 2 * (48 + 10) = 116. The first row, or an id that isn't
  // found (-1), gives 0.
  const above = Math.max(0, choices.findIndex(({ id }) => id === chosenId) - 1);
  return (
    <PanelList heading={heading} gap={GAP} openAt={above * (OPTION_ROW_HEIGHT + GAP)}>
      <View role="radiogroup" accessibilityLabel={name} style={styles.choices}>
        {choices.map(({ id, label, detail }) => (
          <OptionRow
            key={id}
            label={label}
            detail={detail}
            selected={id === chosenId}
            preferFocus={id === chosenId}
            onPress={() => onChoose(id)}
          />
        ))}
      </View>
      {children}
    </PanelList>
  );
};

const styles = StyleSheet.create({ choices: { gap: GAP } });
