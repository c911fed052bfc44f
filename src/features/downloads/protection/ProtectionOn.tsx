/*
 * Shows that protection is on, warns of a small quota, and opens a panel that tells how to end the
 * protection. The panel's steps depend on the browser, and it can delete the downloads one after
 * another. Both that and the fallback of the reload button end in `onChange`, through which the
 * parent learns that something may have changed.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { page } from "../../../platform/page";
import type { DownloadItem, StorageInfo } from "../../../source/contract/downloads";
import { useSource } from "../../../source/SourceProvider";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { type Browser, lossText, OFF_STEPS, smallQuotaText } from "./protectionTexts";

type ProtectionOnProps = { storage: StorageInfo; items: readonly DownloadItem[]; onChange: () => void };

/**
 * Needs two presses: the first arms it and changes the label to a question with the count, the
 * second deletes. Closing the panel unmounts the button, so it is unarmed when the panel opens
 * again.
 */
const DeleteAllButton = ({ items, onChange }: Pick<ProtectionOnProps, "items" | "onChange">) => {
  const source = useSource();
  const [armed, setArmed] = useState(false);
  const deleteAll = async () => {
    // One at a time, and a deletion that fails is passed over, so that one stubborn download
    // doesn't keep the others. `onChange` follows after the last, whatever failed.
    for (const { id } of items) await source.deleteDownload(id).catch(() => {});
    setArmed(false);
    onChange();
  };
  return (
    <Keycap
      size="sm"
      icon="trash"
      variant="danger"
      name="delete-all-downloads"
      label={armed ? `Delete all ${items.length} now?` : "Delete all downloads"}
      onPress={() => (armed ? void deleteAll() : setArmed(true))}
    />
  );
};

/**
 * The delete button is left out when there are no downloads, but the steps stay, since protection
 * can be on without any.
 */
const TurnOff = ({ browser, items, onChange }: Omit<ProtectionOnProps, "storage"> & { browser: Browser }) => (
  <Box style={styles.turnOff}>
    <T size={14} weight="700" color={colors.warning}>
      Without protection the browser may delete downloads on its own
    </T>
    <T size={13}>{lossText(items)}</T>
    <T size={13}>Sites can't switch protection off themselves; do it in the browser:</T>
    {OFF_STEPS[browser].map((step, place) => (
      <T key={step} size={13} color={colors.muted}>{`${place + 1}. ${step}`}</T>
    ))}
    {items.length > 0 && <DeleteAllButton items={items} onChange={onChange} />}
  </Box>
);

/** Says that the browser keeps the downloads, and how to end that. */
export const ProtectionOn = ({ storage, items, onChange }: ProtectionOnProps) => {
  // A browser that isn't told gets the general steps and texts. `quotaGb` may be undefined too,
  // which `smallQuotaText` takes as 0 and so gives no warning.
  const { browser = "other", quotaGb } = storage;
  const [isOpen, setOpen] = useState(false);
  const quotaText = smallQuotaText(browser, quotaGb);
  // Where the platform has no page to load again, asking the parent to refresh is what remains.
  const reload = () => (page.location ? page.location.reload() : onChange());
  return (
    <Box style={styles.panel}>
      <Box style={styles.line}>
        <T mono size={11} weight="700" color={colors.success} style={styles.state}>
          ✓ PROTECTED FROM AUTOMATIC CLEAN-UP
        </T>
        <Keycap
          size="sm"
          name="turn-off-protection"
          label={isOpen ? "Close" : "Turn off protection"}
          aria-expanded={isOpen}
          onPress={() => setOpen(!isOpen)}
        />
      </Box>
      {quotaText && (
        <T size={13} color={colors.warning}>
          {quotaText}
        </T>
      )}
      {quotaText && browser === "firefox" && (
        <Keycap size="sm" icon="refresh" label="Reload to apply" onPress={reload} style={styles.start} />
      )}
      {isOpen && <TurnOff browser={browser} items={items} onChange={onChange} />}
    </Box>
  );
};

const styles = StyleSheet.create({
  panel: { gap: 12 },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", justifyContent: "space-between", gap: 10 },
  state: { flexShrink: 1 },
  start: { alignSelf: "flex-start" },
  turnOff: {
    gap: 10,
    alignItems: "flex-start",
    padding: 14,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: colors.warning,
  },
});
