/*
 * Gives the remedies a common frame: an explanation on top, then their controls, then the problem
 * if there is one.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { useStandIn } from "../../../../ui/focus/useFocusIfLost";
import { Problem } from "../../../../ui/kit/NotLoaded";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";

type FixBoxProps = {
  /** What the remedy does, and how it is undone. */
  text?: string;
  problem?: string;
  children?: ReactNode;
};

export const FixBox = ({ text, problem, children }: FixBoxProps) => {
  // Boxes can be nested, as in CreateLibrary, and then this runs for the outer and the inner one.
  useStandIn();
  return (
    <Box style={styles.fix}>
      {text && (
        <T size={13} color={colors.textSoft}>
          {text}
        </T>
      )}
      {children}
      {problem && <Problem text={problem} />}
    </Box>
  );
};

const styles = StyleSheet.create({ fix: { gap: 10 } });
