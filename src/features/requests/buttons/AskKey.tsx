/*
 * Draws one request button and carries out its press. The `button` value decides the label, the
 * icon and whether it can be pressed. A press either opens the season picker, when there are
 * seasons to choose from, or sends the default seasons at once. Both ways end in `ask`, whose busy
 * and error states show in the picker while it is open and at the key otherwise.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { failureSentence } from "../../../lib/failureReason";
import type { RequestAsk, RequestableSeason } from "../../../source/contract/requests";
import { Keycap } from "../../../ui/kit/Keycap";
import type { KeySize } from "../../../ui/kit/keyLook";
import { Box } from "../../../ui/primitives/Box";
import { web } from "../../../ui/theme/web";
import { AskError } from "./AskError";
import type { RequestButton } from "./requestButton";
import { SeasonPicker } from "./SeasonPicker";

type AskKeyProps = {
  button: RequestButton;
  fourK?: boolean;
  title: string;
  seasons: readonly Pick<RequestableSeason, "number" | "name">[];
  size: KeySize;
  preferFocus?: boolean;
  send: (choice: Pick<RequestAsk, "seasons" | "fourK">) => Promise<void>;
};

type ShownButton = Exclude<RequestButton, { kind: "hidden" }>;

/**
 * Looked up by the exact label that the button carries. Another label for an offer falls back to
 * "Request in 4K", so a changed wording there has to be changed here too.
 */
const IN_4K: Readonly<Record<string, string>> = {
  "Request again": "Request 4K again",
  "Request more": "Request more in 4K",
};

/**
 * An asked button labelled "Approved" reads "4K: Approved", while an offer labelled "Request more"
 * reads "Request more in 4K".
 */
const labelOf = (button: ShownButton, fourK: boolean) => {
  if (!fourK) return button.label;
  if (button.kind === "asked") return `4K: ${button.label}`;
  return IN_4K[button.label] ?? "Request in 4K";
};

const iconOf = (button: ShownButton) => {
  if (button.kind === "request") return "plus";
  return button.isRefused ? "close" : "check";
};

/** One of a title's request buttons. */
export const AskKey = ({ button, fourK = false, title, seasons, size, preferFocus = false, send }: AskKeyProps) => {
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string>();
  const [isPicking, setPicking] = useState(false);
  // What it becomes later takes the focus from nobody.
  const [isFirst] = useState(preferFocus && button.kind === "request");
  // The hooks stand above this return, since React needs the same ones to run in each render, also
  // when a button becomes hidden.
  if (button.kind === "hidden") return null;

  // The picker closes only after `send` has succeeded. After a failure it stays open with its
  // picks, so that the user can send again.
  const ask = async (chosen: readonly number[]) => {
    setBusy(true);
    setError(undefined);
    try {
      await send({ seasons: chosen, fourK });
      setPicking(false);
    } catch (failure) {
      setError(failureSentence(failure));
    } finally {
      setBusy(false);
    }
  };

  const offers = button.kind === "request";
  const choice = offers ? button.seasons : null;
  // Tied to `choice` as well, so the picker goes away by itself once the button no longer offers
  // seasons.
  const picker = isPicking && choice;
  return (
    <Box style={styles.key}>
      <Keycap
        name={fourK ? "request-4k" : "request"}
        testID={fourK ? "request-key-4k" : "request-key"}
        icon={iconOf(button)}
        variant={offers && !fourK ? "primary" : "default"}
        size={size}
        label={busy && !picker ? "Requesting…" : labelOf(button, fourK)}
        disabled={!offers || busy}
        preferFocus={isFirst}
        onPress={() => (choice ? setPicking(true) : offers && ask(button.defaultSeasons))}
      />
      {error && offers && !picker && (
        <Box style={styles.error}>
          <AskError>{error}</AskError>
        </Box>
      )}
      {picker && offers && (
        <SeasonPicker
          title={fourK ? `${title} in 4K` : title}
          choice={picker}
          chosenFirst={button.defaultSeasons}
          seasons={seasons}
          busy={busy}
          error={error}
          onSend={ask}
          onClose={() => setPicking(false)}
        />
      )}
    </Box>
  );
};

const styles = StyleSheet.create({
  // One line holds the buttons of a title. What went wrong stands below them all, and moves none.
  key: { display: "contents" },
  error: { width: 0, minWidth: "100%", ...web({ order: 1 }) },
});
