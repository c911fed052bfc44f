/*
 * Draws the icons in iconPaths with their names below, so a new entry there appears here by
 * itself. Object.keys returns plain strings, hence the cast.
 */
import { StyleSheet } from "react-native";
import { Icon, type IconName } from "../../icons/Icon";
import { iconPaths } from "../../icons/iconPaths";
import { Box } from "../../primitives/Box";
import { T } from "../../primitives/T";
import { colors } from "../../theme/tokens";
import { Line, Section } from "./Section";

export const Icons = () => (
  <Section title="Icons">
    <Line>
      {(Object.keys(iconPaths) as IconName[]).map((name) => (
        <Box key={name} style={styles.icon}>
          <Icon name={name} size={26} />
          <T mono lines={1} size={9} color={colors.muted}>
            {name}
          </T>
        </Box>
      ))}
    </Line>
  </Section>
);

/**
 * One width for all keeps the icons evenly spaced, however long their names are.
 */
const styles = StyleSheet.create({ icon: { width: 76, alignItems: "center", gap: 6 } });
