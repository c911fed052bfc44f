/*
 * Draws one plugin setting as a stack: its control, a muted line of explanation, then the server's
 * error. `error` stays here, and all other props go on to FieldControl, which picks the input by
 * the field's type.
 */
import { StyleSheet } from "react-native";
import { Problem } from "../../../ui/kit/NotLoaded";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { FieldControl, type FieldControlProps } from "./FieldControl";

/** A setting with what its plugin says about it, and what the server found wrong with it. */
export const DescribedField = ({ error, ...control }: FieldControlProps & { error?: string }) => {
  const { help, needsRestart } = control.field;
  // A missing help or a false restart note drops out before the join, so neither leaves a stray
  // space. With both gone the text is "" and no line is drawn.
  const about = [help, needsRestart && "Needs a Jellyfin restart."].filter(Boolean).join(" ");
  return (
    <Box style={styles.field}>
      <FieldControl {...control} />
      {about !== "" && (
        <T size={13} color={colors.muted}>
          {about}
        </T>
      )}
      {error && <Problem text={error} />}
    </Box>
  );
};

const styles = StyleSheet.create({ field: { gap: 8 } });
