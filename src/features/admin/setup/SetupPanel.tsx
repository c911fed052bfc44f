/*
 * Draws the open section: what it gives, the fixes that can be made from here, steps to follow by
 * hand, a note and the closing keys. A fix that creates a library reports its name back, and the
 * panel then shows a message in place of that fix for as long as the server scans.
 */
import { useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { StandInContext, useFocusIfLost } from "../../../ui/focus/useFocusIfLost";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import type { TapNode } from "../../../ui/press/types";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { colors, radii } from "../../../ui/theme/tokens";
import { Fix } from "./fixes/Fix";
import type { SetupRow } from "./rows/setupRows";
import { useSetup } from "./SetupContext";
import { Steps } from "./Steps";

type SetupPanelProps = {
  row: SetupRow;
  /** Puts the section off, or takes it up again. */
  onNotNow: (on: boolean) => void;
};

/** What a section gives members, and what can be done about it. */
export const SetupPanel = ({ row, onNotNow }: SetupPanelProps) => {
  // `isScanning` is the whole tab's, not this section's; only together with `created` does it say
  // something about the new library.
  const { check, isScanning } = useSetup();
  // Name of the library created from this panel. It is gone once the section is closed, because
  // `SetupGroups` draws only the open panel.
  const [created, setCreated] = useState<string>();
  // Stands in for the focus when a fix that had it disappears, as the one for creating a library
  // does. The ref stays empty for a row with `follows`, which has no closing keys.
  const checkKey = useRef<TapNode>(null);
  useFocusIfLost(checkKey);
  // `notNow` and `status` choose the last keys separately: a section put off can be taken up
  // again, one that needs setup can be put off.
  const { gives, fixes, steps, note, follows, notNow, status } = row;
  /** Until it's through, nobody can tell whether another library is needed. */
  const scansCreated = created !== undefined && isScanning;
  // While the created library is scanned, the "create-library" fixes are left out, so it isn't
  // created twice; they may return after the scan if the row still has them. A fix's place is part
  // of its key, as one section can have two fixes of the same type.
  return (
    <Glass role="region" aria-label={row.name} alpha={0.35} radius={radii.lg} padding={16} style={styles.panel}>
      {gives !== "" && <T size={14}>{gives}</T>}
      {scansCreated && (
        <T role="status" size={14} color={colors.success}>
          {`Created "${created}". Jellyfin is scanning it; Check again when it's done.`}
        </T>
      )}
      <StandInContext value={checkKey}>
        {fixes
          .filter(({ type }) => !(scansCreated && type === "create-library"))
          .map((fix, place) => (
            <Fix key={`${fix.type} ${place}`} fix={fix} feature={row.key} onCreated={setCreated} />
          ))}
      </StandInContext>
      {steps && <Steps lines={steps} />}
      {note && (
        <ReadingStop>
          <T size={13} color={colors.textSoft}>
            {note}
          </T>
        </ReadingStop>
      )}
      {!follows && (
        <KeyRow gap={10} style={styles.end}>
          <Keycap ref={checkKey} size="sm" icon="refresh" label="Check again" onPress={check} />
          {notNow && <Keycap size="sm" label="Set it up now" onPress={() => onNotNow(false)} />}
          {status === "needs-setup" && <Keycap size="sm" label="Not now" onPress={() => onNotNow(true)} />}
        </KeyRow>
      )}
    </Glass>
  );
};

const styles = StyleSheet.create({
  panel: { gap: 14 },
  end: { paddingTop: 14, borderTopWidth: 1, borderTopColor: colors.line },
});
