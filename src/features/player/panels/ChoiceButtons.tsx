import { StyleSheet, View } from "react-native";
import { Keycap } from "../../../ui/kit/Keycap";

type KeyChoice<Value> = { value: Value; label: string; spoken: string };

type ChoiceButtonsProps<Value> = {
  /** What is chosen here, for those who don't see it. */
  name: string;
  choices: readonly KeyChoice<Value>[];
  isChosen(value: Value): boolean;
  onChoose(value: Value): void;
  disabled?: boolean;
  /** On a television, the chosen button takes the focus when it is shown. */
  focusChosen?: boolean;
  testID?: string;
};

/** Small buttons, one of which is chosen. They take as many lines as they need. */
export const ChoiceButtons = <Value extends string | number>(props: ChoiceButtonsProps<Value>) => {
  const { name, choices, isChosen, onChoose, disabled, focusChosen = false, testID } = props;
  return (
    <View role="radiogroup" accessibilityLabel={name} testID={testID} style={styles.keys}>
      {choices.map(({ value, label, spoken }) => {
        const chosen = isChosen(value);
        return (
          <Keycap
            key={value}
            role="radio"
            aria-checked={chosen}
            size="sm"
            label={label}
            accessibilityLabel={spoken}
            selected={chosen}
            disabled={disabled}
            preferFocus={focusChosen && chosen}
            onPress={() => onChoose(value)}
          />
        );
      })}
    </View>
  );
};

const styles = StyleSheet.create({ keys: { flexDirection: "row", flexWrap: "wrap", gap: 7 } });
