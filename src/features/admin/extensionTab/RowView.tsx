/*
 * Draws one row of a plugin's tab: picture, texts, buttons and the answer to its last action.
 * Texts leaves out whatever the plugin didn't send, and RowActions is drawn only when there are
 * actions. RowView holds no state of its own: the answer comes in from above, and a new one goes
 * up through onAnswer. The layout turns from a line into a stack on a phone.
 */
import { StyleSheet } from "react-native";
import { withKeys } from "../../../lib/lists";
import type { ExtensionRow } from "../../../source/contract/extensions";
import { Art } from "../../../ui/art/Art";
import { Chip } from "../../../ui/kit/Chip";
import { Glass } from "../../../ui/kit/Glass";
import { Led } from "../../../ui/kit/Led";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { colors } from "../../../ui/theme/tokens";
import { AnswerText, type RowAnswer } from "./AnswerText";
import { RowActions } from "./RowActions";

/**
 * "off" has a colour here as well, though the light is also drawn unlit for it.
 */
const LIGHTS = { ok: colors.success, warn: colors.warning, bad: colors.danger, off: colors.muted };

/**
 * Compact rows stand closer together and keep their title to one line, where others may take two.
 */
const Texts = ({ row, compact }: { row: ExtensionRow; compact: boolean }) => {
  const { phone } = useLayout();
  const { title, meta, led, chips, progress, note } = row;
  // Progress comes in percent and the bar takes a fraction: 40 gives 0.4. It's compared with
  // undefined so that 0 still draws an empty bar. A note turns to the warning colour when the
  // light is "bad". Chips have no ids, so their text is the key, and withKeys copes with a
  // repeated one.
  return (
    <Box style={[styles.texts, { gap: compact ? 3 : 6 }]}>
      <Box style={styles.title}>
        {led && <Led on={led !== "off"} color={LIGHTS[led]} />}
        <T size={15} weight="700" lines={compact ? 1 : 2} style={styles.name}>
          {title}
        </T>
      </Box>
      {meta && (
        <T mono size={10} color={colors.muted} lines={phone ? 2 : 1}>
          {meta.toUpperCase()}
        </T>
      )}
      {note && (
        <T size={13} color={led === "bad" ? colors.warning : colors.textSoft} lines={2}>
          {note}
        </T>
      )}
      {progress !== undefined && <ProgressBar value={progress / 100} label={title} style={styles.progress} />}
      {chips.length > 0 && (
        <Box style={styles.chips}>
          {withKeys(chips, String).map(([key, chip]) => (
            <Chip key={key} label={chip.toUpperCase()} />
          ))}
        </Box>
      )}
    </Box>
  );
};

type RowViewProps = {
  row: ExtensionRow;
  /** Stands with others in one card. */
  compact?: boolean;
  /**
   * Given for as long as the tab keeps it, so the message stays under the row through later
   * reloads.
   */
  answer?: RowAnswer;
  preferFocus?: boolean;
  onAnswer: (answer: RowAnswer) => void;
};

export const RowView = ({ row, compact = false, answer, preferFocus, onAnswer }: RowViewProps) => {
  const { phone } = useLayout();
  // The group bears the row's title, so its buttons and texts are announced as belonging together.
  // The answer stands below the line and not in it, where it would take width from texts and
  // buttons.
  const content = (
    <Box role="group" aria-label={row.title} testID="extension-row" style={styles.row}>
      <Box style={[styles.line, phone && styles.stacked]}>
        <Box style={[styles.subject, !phone && styles.beside]}>
          {row.image && <Art uri={row.image} width={48} height={64} radius={8} />}
          <Texts row={row} compact={compact} />
        </Box>
        {row.actions.length > 0 && <RowActions row={row} preferFocus={preferFocus} onAnswer={onAnswer} />}
      </Box>
      {answer && <AnswerText answer={answer} />}
    </Box>
  );
  // A compact row already stands in the card that the tab draws around them all. One of its own
  // would put a card within a card.
  const card = compact ? content : <Glass padding={16}>{content}</Glass>;
  // Buttons give a row something that can be focused. A row without them gets a ReadingStop in
  // their stead, or there would be nothing in it to stop at.
  return row.actions.length > 0 ? card : <ReadingStop>{card}</ReadingStop>;
};

/**
 * A basis of 0 with grow and shrink lets the texts fill the room that picture and buttons leave,
 * whatever their own length. "beside" is left out on a phone, where the line is a column and a
 * basis would mean height.
 */
const styles = StyleSheet.create({
  row: { gap: 10 },
  line: { flexDirection: "row", alignItems: "center", gap: 14 },
  stacked: { flexDirection: "column", alignItems: "stretch" },
  subject: { flexDirection: "row", alignItems: "center", gap: 14 },
  beside: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  title: { flexDirection: "row", alignItems: "center", gap: 9 },
  name: { flexShrink: 1 },
  progress: { maxWidth: 420 },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 6 },
});
