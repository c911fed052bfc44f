/*
 * Shows a tile for each of the user's devices, with its name, its platform, when it was last seen
 * and a summary of its downloads. DevicesPanel takes devices and items from the sync answer and
 * hands each tile the items of its own device. This device can be renamed in its tile: NameField
 * holds the draft, and the tile closes the field and passes the name to the source.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import type { SyncDevice, SyncedDownload } from "../../../source/contract/downloads";
import { useSource } from "../../../source/SourceProvider";
import { Field } from "../../../ui/forms/Field";
import { Icon } from "../../../ui/icons/Icon";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { Skeleton } from "../../../ui/kit/Skeleton";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { formatLastSeen } from "../sync/formatLastSeen";
import { deviceSummary, onDevice } from "./deviceRules";
import { PLATFORM_LOOKS } from "./platformLooks";
import type { SyncAnswer } from "./useDownloadSync";

/**
 * The height of a tile at its lowest: rows of 33 and 36, the gap of 7 between them, twice 14 of
 * padding and twice 1 of border make 106. It has to follow when those styles change, or the panel
 * jumps as the tiles take the placeholder's place.
 */
const TILE_HEIGHT = 106;

const NameField = ({ name, onSave }: { name: string; onSave: (name: string) => void }) => {
  // The name is only the first value, so one that arrives from the sync while somebody types
  // doesn't overwrite the draft. The next edit begins with the current name again, because the
  // field is mounted only while the tile is being edited.
  const [edited, setEdited] = useState(name);
  // Submitting the field and pressing the button both end here. There is no other way out of
  // editing, so leaving the field alone saves nothing.
  const save = () => onSave(edited);
  return (
    <>
      <Box style={styles.name}>
        <Field
          label="Device name"
          labelHidden
          autoFocus
          preferFocus
          value={edited}
          maxLength={40}
          onChangeText={setEdited}
          onSubmitEditing={save}
        />
      </Box>
      <Keycap size="sm" icon="check" accessibilityLabel="Save device name" onPress={save} />
    </>
  );
};

/**
 * The button to rename is on the tile of this device alone, as renameDevice takes a name but no
 * device id.
 */
const DeviceTile = ({ device, items }: { device: SyncDevice; items: readonly SyncedDownload[] }) => {
  const source = useSource();
  const { accent } = useTheme();
  const [isEditing, setEditing] = useState(false);
  const { name, current, platform, lastSeen } = device;
  // A platform without an entry gives undefined. The tile then has no icon, and its line of facts
  // shows only where or when.
  const look = PLATFORM_LOOKS[platform];
  // This device is in use right now, so a time would say nothing about it.
  const where = current ? "THIS DEVICE" : formatLastSeen(lastSeen, Date.now());

  const rename = (wanted: string) => {
    // The field closes at once, without waiting for the source. Until the new name comes back in
    // the device that is passed in, the tile shows the earlier one.
    setEditing(false);
    void source.renameDevice(wanted).catch(() => {}); // It has its name here, and tells the others later.
  };
  return (
    <Box
      role="group"
      aria-label={current ? `${name}, this device` : name}
      testID="device-tile"
      style={[styles.tile, current && { borderColor: accent.color, backgroundColor: accent.glow(0.08) }]}
    >
      <Box style={styles.line}>
        {look && <Icon name={look.icon} size={18} color={current ? accent.color : colors.text} />}
        {isEditing ? (
          <NameField name={name} onSave={rename} />
        ) : (
          <T size={16} weight="700" lines={1} style={styles.name}>
            {name}
          </T>
        )}
      </Box>
      <Box style={styles.below}>
        <Box style={styles.facts}>
          <T mono size={10} weight="700" lines={1} color={current ? accent.color : colors.muted}>
            {[where, look?.label].filter(Boolean).join(" · ")}
          </T>
          <T mono size={10} lines={1} color={colors.muted}>
            {deviceSummary(items)}
          </T>
        </Box>
        {current && !isEditing && <Keycap size="sm" label="Rename" onPress={() => setEditing(true)} />}
      </Box>
    </Box>
  );
};

/** The user's devices, this one first. */
export const DevicesPanel = ({ sync: { devices, items, awaited } }: { sync: SyncAnswer }) => {
  // While the answer is awaited, the panel stays for its placeholder, even without a device to
  // show. It goes away only when nothing is awaited and the list is empty.
  if (devices.length === 0 && !awaited) return null;
  return (
    <Glass role="region" accessibilityLabel="Your devices" alpha={0.35} padding={18} style={styles.panel}>
      <Box style={styles.head}>
        <Heading size={18} shadow={false}>
          Your devices
        </Heading>
        <T mono size={10} color={colors.muted} style={styles.hint}>
          DOWNLOADS SYNC ACROSS EVERY DEVICE YOU SIGN IN ON
        </T>
      </Box>
      <Box style={styles.tiles}>
        {awaited && <Skeleton width="100%" height={TILE_HEIGHT} />}
        {devices.map((device) => (
          <DeviceTile key={device.id} device={device} items={onDevice(items, device)} />
        ))}
      </Box>
    </Glass>
  );
};

/**
 * The least heights of line and below keep a tile from changing its size when the field or a
 * button comes or goes. The name and the field that replaces it share one style, so both fill what
 * is left of the row.
 */
const styles = StyleSheet.create({
  panel: { gap: 14 },
  head: { flexDirection: "row", flexWrap: "wrap", alignItems: "baseline", columnGap: 14, rowGap: 4 },
  hint: { flexShrink: 1, lineHeight: 14 },
  tiles: { flexDirection: "row", flexWrap: "wrap", gap: 12 },
  tile: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 210,
    minWidth: 210,
    gap: 7,
    padding: 14,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors.line,
  },
  line: { flexDirection: "row", alignItems: "center", gap: 10, minHeight: 33 },
  below: { flexDirection: "row", alignItems: "center", gap: 10, minHeight: 36 },
  facts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 7 },
  name: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
});
