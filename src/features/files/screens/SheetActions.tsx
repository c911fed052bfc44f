import { type ReactNode, useState } from "react";
import { StyleSheet } from "react-native";
import { Modal } from "../../../ui/overlays/Modal";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

type Actions = { busy: boolean; run: (action: () => Promise<unknown>) => void };

type SheetActionsProps = {
  title: string;
  subtitle: string;
  note: string;
  onClose: () => void;
  /** An action has ended, whether or not it could be done. */
  onChanged: () => void;
  testID: string;
  /** The buttons. */
  children: (actions: Actions) => ReactNode;
};

/** A sheet about one place of Files. It closes with the first action that ends. */
export const SheetActions = ({ title, subtitle, note, onClose, onChanged, testID, children }: SheetActionsProps) => {
  const [busy, setBusy] = useState(false);
  const run: Actions["run"] = async (action) => {
    setBusy(true);
    await action().catch(() => {}); // the list that comes next shows what holds
    onClose();
    onChanged();
  };
  return (
    <Modal title={title} subtitle={subtitle} onClose={onClose} width={420} testID={testID}>
      <Box style={styles.actions}>
        {children({ busy, run })}
        <T size={13} color={colors.muted} style={styles.note}>
          {note}
        </T>
      </Box>
    </Modal>
  );
};

const styles = StyleSheet.create({ actions: { gap: 12 }, note: { lineHeight: 19 } });
