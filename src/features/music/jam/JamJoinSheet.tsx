/*
 * Asks for a Jam code in a dialog and joins with it. On success the dialog closes and the player
 * opens at its Jam tab; on failure it stays open with the code still in the field and the reason
 * beside it, ready for another try.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { failureSentence } from "../../../lib/failureReason";
import { useRouter } from "../../../navigation/Router";
import { useSource } from "../../../source/SourceProvider";
import { Field } from "../../../ui/forms/Field";
import { Keycap } from "../../../ui/kit/Keycap";
import { Modal } from "../../../ui/overlays/Modal";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors, fonts } from "../../../ui/theme/tokens";
import { EXAMPLE_CODE } from "./inviteCode";

/**
 * Blanks around the code don't count for the button: "0042" enables it, " 42 " has two characters
 * left and doesn't.
 */
const SHORTEST_CODE = 4;

type JamJoinSheetProps = { onClose: () => void; initialCode?: string };

/** Takes the code of somebody else's Jam. */
export const JamJoinSheet = ({ onClose, initialCode = "" }: JamJoinSheetProps) => {
  const source = useSource();
  const { navigate } = useRouter();
  // Capitals are applied here and at each change, so a code from a link looks the same as a typed
  // one.
  const [code, setCode] = useState(initialCode.toUpperCase());
  const [failure, setFailure] = useState<string>();
  const [joining, setJoining] = useState(false);

  const join = async () => {
    setJoining(true);
    setFailure(undefined);
    try {
      // Closing and navigating wait for the server's answer. If it refuses, the lines after this
      // are skipped and the user stays in the dialog.
      await source.joinJam(code);
      onClose();
      navigate({ name: "now-playing", tab: "jam" });
    } catch (error) {
      setFailure(failureSentence(error));
      // Reset after a failure alone: on success the sheet is being closed, and the key stays
      // disabled until it is gone.
      setJoining(false);
    }
  };

  return (
    <Modal title="Join a Jam" width={440} onClose={onClose} testID="jam-join">
      <Box style={styles.column}>
        <T weight="500" color={colors.textSoft}>
          Enter the code shown on the host's screen. Everyone in the Jam hears the same song at the same moment and can
          add to the queue.
        </T>
        <Field
          label="Jam code"
          placeholder={EXAMPLE_CODE}
          preferFocus
          autoFocus
          autoCapitalize="characters"
          autoCorrect={false}
          value={code}
          error={failure}
          onChangeText={(text) => {
            setCode(text.toUpperCase());
            // The message was about the previous code, so it goes with the first change to the
            // text.
            setFailure(undefined);
          }}
          onSubmitEditing={() => void join()}
          style={styles.code}
        />
        <Keycap
          label={joining ? "Joining…" : "Join"}
          variant="primary"
          size="xl"
          disabled={joining || code.trim().length < SHORTEST_CODE}
          onPress={() => void join()}
        />
      </Box>
    </Modal>
  );
};

const styles = StyleSheet.create({
  column: { gap: 20 },
  code: { fontFamily: fonts.mono, fontSize: 22, letterSpacing: 3, textAlign: "center" },
});
