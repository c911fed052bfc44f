/*
 * Draws a row's buttons and leads an action from the press to its answer. A press goes through
 * choose, which either runs the action or first puts a question in the place of the buttons. run
 * then calls the source and hands the result up together with the row's id and title. State is
 * kept per row, so one row's wait doesn't hold up the others.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import type { CallAction, ExtensionRow } from "../../../source/contract/extensions";
import { useSource } from "../../../source/SourceProvider";
import { FocusScope } from "../../../ui/focus/FocusScope";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import type { RowAnswer } from "./AnswerText";

type RowActionsProps = {
  row: ExtensionRow;
  /** On a television, the first button takes the focus. */
  preferFocus?: boolean;
  onAnswer: (answer: RowAnswer) => void;
};

/** What can be done about a row, one thing at a time. */
export const RowActions = ({ row, preferFocus, onAnswer }: RowActionsProps) => {
  const source = useSource();
  const { phone } = useLayout();
  const { navigate } = useRouter();
  // The id of the action that is under way. While it's set, the row's call buttons are all
  // disabled, which keeps a second one from starting.
  const [running, setRunning] = useState<string>();
  // Holds the whole action and not its id, because the question needs its text, label and tone,
  // and run needs its endpoint and body.
  const [asking, setAsking] = useState<CallAction>();
  /** Whose button is gone while it asks or runs, and has the focus again afterwards. */
  const [last, setLast] = useState<string>();

  // Remembered before the branch, so the focus finds its way back both after "Not now" and after
  // an answer.
  const choose = (action: CallAction) => {
    setLast(action.id);
    if (action.confirm) setAsking(action);
    else void run(action);
  };

  // Closing the question first brings the buttons back, and the one that runs can then read
  // "Working…".
  const run = async (action: CallAction) => {
    setAsking(undefined);
    setRunning(action.id);
    // There is no catch, so the buttons are freed only if this resolves. The extensions api sees
    // to that by returning failures as ok: false.
    const result = await source.runExtensionAction(action);
    setRunning(undefined);
    // The id and title are those of the row as it was when the action began. The tab can still
    // name the row by them when the reload no longer lists it.
    onAnswer({ ...result, id: row.id, title: row.title });
  };

  // Takes the place of the buttons, so nothing else in the row can be pressed meanwhile. The
  // confirming button is offered the focus; "Not now" clears the question and leaves the source
  // uncalled.
  if (asking) {
    return (
      <FocusScope>
        <Box role="group" aria-label={asking.confirm} style={[styles.keys, !phone && styles.atEnd]}>
          <T size={13} style={styles.question}>
            {asking.confirm}
          </T>
          <Keycap
            size="sm"
            variant={asking.tone === "danger" ? "danger" : "primary"}
            label={asking.label}
            preferFocus
            onPress={() => run(asking)}
          />
          <Keycap size="sm" variant="quiet" label="Not now" onPress={() => setAsking(undefined)} />
        </Box>
      </FocusScope>
    );
  }

  // Links only navigate, so they stay usable while an action runs. Row titles go into the
  // accessible names, because many rows have buttons of the same label. A call button is offered
  // the focus if it was the last one chosen and nothing runs, or if it stands first and the row
  // was asked to take it.
  return (
    <Box style={[styles.keys, !phone && styles.atEnd]}>
      {row.actions.map((action, index) =>
        action.kind === "open" ? (
          <Keycap
            key={action.id}
            size="sm"
            variant="quiet"
            role="link"
            href={addressOf(action.route)}
            label={action.label}
            accessibilityLabel={`${action.label}: ${row.title}`}
            onPress={() => navigate(action.route)}
          />
        ) : (
          <Keycap
            key={action.id}
            size="sm"
            variant={action.tone}
            style={phone && styles.wide}
            label={running === action.id ? "Working…" : action.label}
            accessibilityLabel={`${running === action.id ? "Working…" : action.label}: ${row.title}`}
            name={`${row.id} ${action.id}`}
            disabled={running !== undefined}
            preferFocus={(action.id === last && running === undefined) || (preferFocus && index === 0)}
            onPress={() => choose(action)}
          />
        ),
      )}
    </Box>
  );
};

/**
 * Beside the texts the buttons keep their width and wrap within 640, so it's the texts that give
 * way. On a phone they grow to fill the line instead.
 */
const styles = StyleSheet.create({
  keys: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
  /** As wide as its words at least: what doesn't fit goes to the next line. */
  wide: { flexGrow: 1 },
  atEnd: { flexShrink: 0, justifyContent: "flex-end", maxWidth: 640 },
  question: { flexShrink: 1, maxWidth: 420 },
});
