/*
 * Draws a line with a label, optional help and a Switch at its end. The line is a FocusEntry whose
 * target is the Switch's node; the Switch reports changes through `onChange`, and the value stays
 * with the caller.
 */
import { useState } from "react";
import { StyleSheet, type ViewProps } from "react-native";
import { FocusEntry } from "../focus/FocusEntry";
import { Switch } from "../kit/Switch";
import type { TapNode } from "../press/types";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { colors } from "../theme/tokens";
import { rowLook } from "./rowLook";
import { sharedRow } from "./sharedRow";

type ToggleRowProps = {
  label: string;
  help?: string;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
};

/** The way of a remote leads to the line, not to the small switch at its end. */
const marked = { dataSet: { controlLine: "1" } } as ViewProps;

export const ToggleRow = ({ label, help, value, onChange, disabled }: ToggleRowProps) => {
  // State rather than a ref: the node exists only after the first commit, and setting it renders
  // again, so that FocusEntry gets it as its target. A ref would change without a render.
  const [key, setKey] = useState<TapNode | null>(null);
  return (
    <FocusEntry {...marked} target={key} style={[rowLook, sharedRow]}>
      <Box style={styles.texts}>
        <T size={15} weight="700">
          {label}
        </T>
        {help && (
          <T size={13} color={colors.muted}>
            {help}
          </T>
        )}
      </Box>
      <Switch ref={setKey} label={label} value={value} onChange={onChange} disabled={disabled} />
    </FocusEntry>
  );
};

const styles = StyleSheet.create({
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 3 },
});
