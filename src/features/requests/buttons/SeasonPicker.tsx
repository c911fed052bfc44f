/*
 * Lets the user pick seasons in a dialog and hands the picked numbers to `onSend`. It holds just
 * the set of picks. Sending, the busy state, the error and closing belong to the caller, so the
 * dialog stays open after a press until the caller takes it away.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { seasonName } from "../../../lib/seasonName";
import type { RequestableSeason } from "../../../source/contract/requests";
import { FocusTrap } from "../../../ui/focus/FocusTrap";
import { Keycap } from "../../../ui/kit/Keycap";
import { Modal } from "../../../ui/overlays/Modal";
import { Box } from "../../../ui/primitives/Box";
import { AskError } from "./AskError";

type SeasonPickerProps = {
  title: string;
  /** The seasons that can be asked for. */
  choice: readonly number[];
  chosenFirst: readonly number[];
  /** Tells their names. */
  seasons: readonly Pick<RequestableSeason, "number" | "name">[];
  busy: boolean;
  error?: string;
  onSend: (seasons: number[]) => void;
  onClose: () => void;
};

const SIDEWAYS = ["left", "right"] as const;

export const SeasonPicker = (props: SeasonPickerProps) => {
  const { title, choice, chosenFirst, seasons, busy, error, onSend, onClose } = props;
  // `chosenFirst` counts at mounting only. Later changes to it leave the user's picks alone.
  const [picked, setPicked] = useState<ReadonlySet<number>>(() => new Set(chosenFirst));
  // What has come meanwhile isn't asked for again.
  const chosen = choice.filter((number) => picked.has(number));
  // Compares the picks that can still be asked for, so the key turns to "Clear" as soon as these
  // are all chosen.
  const isWhole = chosen.length === choice.length;
  // An empty name falls back to the general one, just as a missing season does.
  const nameOf = (number: number) => seasons.find((season) => season.number === number)?.name || seasonName(number);

  // Works on a copy, because React skips the render when it is given the same set again. `delete`
  // returns false for a number that wasn't in it, which is then added: from {3}, toggling 4 gives
  // {3, 4}, and toggling 3 gives an empty set.
  const toggle = (number: number) => {
    const next = new Set(picked);
    if (!next.delete(number)) next.add(number);
    setPicked(next);
  };

  // With 3 and 4 to choose from and 3 picked, it names season 3; with both picked it reads
  // "Request 2 seasons".
  const sendLabel = () => {
    if (busy) return "Requesting…";
    if (chosen.length === 0) return "Pick a season";
    return chosen.length === 1 ? `Request ${nameOf(chosen[0]!)}` : `Request ${chosen.length} seasons`;
  };

  return (
    <Modal title={title} subtitle="WHICH SEASONS?" testID="request-seasons" onClose={onClose}>
      <Box style={styles.content}>
        <Box role="group" aria-label="Seasons" style={styles.seasons}>
          {choice.map((number) => (
            <Keycap
              key={number}
              size="sm"
              label={nameOf(number)}
              selected={picked.has(number)}
              testID={`request-season-${number}`}
              onPress={() => toggle(number)}
            />
          ))}
        </Box>
        <FocusTrap ways={SIDEWAYS} style={styles.foot}>
          <Keycap
            name="all"
            size="sm"
            variant="quiet"
            label={isWhole ? "Clear" : "All of them"}
            testID="request-seasons-all"
            onPress={() => setPicked(new Set(isWhole ? [] : choice))}
          />
          <Keycap
            name="send"
            icon="plus"
            variant="primary"
            label={sendLabel()}
            disabled={busy || chosen.length === 0}
            preferFocus
            testID="request-seasons-send"
            onPress={() => onSend(chosen)}
          />
        </FocusTrap>
        {error && <AskError>{error}</AskError>}
      </Box>
    </Modal>
  );
};

/**
 * The foot wraps, so that its two keys can stand below each other where the dialog is narrow.
 */
const styles = StyleSheet.create({
  content: { gap: 18 },
  seasons: { flexDirection: "row", flexWrap: "wrap", gap: 10 },
  foot: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", justifyContent: "space-between", gap: 12 },
});
