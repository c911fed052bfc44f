/*
 * Draws one copy from the library with its keys to play, the server's further actions, and a line
 * on where it is. useCopyActions holds which action is running, which is armed and what came of
 * the last one; this component turns that into labels, looks and a status line. Each press goes
 * back to it through press.
 */
import { StyleSheet } from "react-native";
import { formatSize } from "../../../lib/formatSize";
import type { CallAction, FileAction } from "../../../source/contract/extensions";
import type { RomGame } from "../../../source/contract/games";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { PlayKeys } from "./PlayKeys";
import { useCopyActions } from "./useCopyActions";

/**
 * An armed call shows its question in place of its label, if it has one. A file shows its size
 * after the label, unless the size is missing or 0.
 */
const labelOf = (action: CallAction | FileAction, isArmed: boolean) => {
  if (action.kind === "call") return isArmed && action.confirm ? action.confirm : action.label;
  return action.sizeBytes ? `${action.label} · ${formatSize(action.sizeBytes)}` : action.label;
};

/**
 * Danger comes before armed, so a dangerous action looks the same before and after it is armed.
 */
const lookOf = (action: CallAction | FileAction, isArmed: boolean) => {
  if (action.kind === "call" && action.tone === "danger") return "danger";
  return isArmed ? "primary" : "default";
};

type LibraryCopyProps = {
  copy: RomGame;
  /** There are others. */
  named: boolean;
  cloud: boolean;
  preferFocus: boolean;
  onAnswer: () => void;
};

/** A copy that the library holds: to be played, and whatever else the server can do with it. */
export const LibraryCopy = ({ copy, named, cloud, preferFocus, onAnswer }: LibraryCopyProps) => {
  const { offered, running, armed, result, press } = useCopyActions(onAnswer);
  // Empty unless actions are offered, even if the copy lists some.
  const actions = offered ? (copy.actions ?? []) : [];
  // While one action runs, the keys of all the actions are disabled, but only its own reads
  // "Working…". The last text drops the parts that don't apply: an unplayable NES copy that isn't
  // named gives "In your library · NES · doesn't play in the browser".
  return (
    <Box style={styles.copy}>
      <Box style={styles.row}>
        <PlayKeys rom={copy} cloud={cloud} preferFocus={preferFocus} />
        {actions.map((action) => (
          <Box key={action.id} style={styles.action}>
            <Keycap
              name={action.id}
              icon={action.kind === "file" ? "download" : undefined}
              label={running === action.id ? "Working…" : labelOf(action, armed === action.id)}
              variant={lookOf(action, armed === action.id)}
              disabled={running !== undefined || (action.kind === "file" && action.disabled === true)}
              onPress={() => press(action)}
            />
            {action.kind === "file" && action.note && (
              <T size={12} color={colors.muted}>
                {action.note}
              </T>
            )}
          </Box>
        ))}
        <T size={14} color={colors.textSoft} style={styles.place}>
          {["In your library", named && copy.name, copy.platformName, !copy.playable && "doesn't play in the browser"]
            .filter(Boolean)
            .join(" · ")}
        </T>
      </Box>
      {result && (
        <T role="status" size={14} color={result.ok ? colors.textSoft : colors.danger}>
          {result.message}
        </T>
      )}
    </Box>
  );
};

/**
 * The row wraps, and the text may shrink, so many actions don't push it out of view.
 */
const styles = StyleSheet.create({
  copy: { gap: 8 },
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12 },
  action: { gap: 6 },
  place: { flexShrink: 1 },
});
