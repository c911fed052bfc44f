import { Children, Fragment, isValidElement, type ReactNode } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { useLayout } from "../metrics/useLayout";
import { Box } from "../primitives/Box";

type KeyRowProps = {
  gap?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
};

/** Each control for itself: groups are opened up, and what a condition leaves out is gone. */
const controlsIn = (children: ReactNode, group = ""): { key: string; control: ReactNode }[] =>
  Children.toArray(children).flatMap((control, place) => {
    const key = `${group}${isValidElement(control) ? control.key : place}`;
    const isGroup = isValidElement<{ children?: ReactNode }>(control) && control.type === Fragment;
    return isGroup ? controlsIn(control.props.children, key) : [{ key, control }];
  });

/** Controls side by side; on a television below each other, where the remote's Up and Down reach them all. */
export const KeyRow = ({ gap, style, testID, children }: KeyRowProps) => {
  const { tv } = useLayout();
  if (!tv) {
    return (
      <Box testID={testID} style={[styles.row, { gap }, style]}>
        {children}
      </Box>
    );
  }
  return (
    <Box testID={testID} style={[style, styles.column, { gap }]}>
      {controlsIn(children).map(({ key, control }) => (
        <Box key={key} style={styles.line}>
          {control}
        </Box>
      ))}
    </Box>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap" },
  column: { flexDirection: "column", flexWrap: "nowrap", alignItems: "stretch" },
  line: { flexDirection: "row" },
});
