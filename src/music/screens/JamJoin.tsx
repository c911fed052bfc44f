/*
 * Lets the user type a Jam's code and join with it, by the key or from the keyboard. The typed
 * code and the last failure are local state; joining itself is left to the source.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { useSource } from "../../source/SourceProvider";
import { Field } from "../../ui/forms/Field";
import { Keycap } from "../../ui/kit/Keycap";
import { Box } from "../../ui/primitives/Box";
import { EXAMPLE_CODE } from "../jam/jamCode";

/** Takes the code of somebody else's Jam. */
export const JamJoin = ({ initialCode = "" }: { initialCode?: string }) => {
  const source = useSource();
  // The initial code only counts at the first mount; a later change of the prop doesn't replace
  // what the field holds.
  const [code, setCode] = useState(initialCode);
  const [failure, setFailure] = useState<string>();
  const join = async () => {
    try {
      // Awaited inside the try, since a rejected promise would otherwise slip past the catch.
      await source.joinJam(code);
    } catch (error) {
      setFailure((error as Error).message);
    }
  };
  return (
    <Box style={styles.row}>
      <Field
        label="Jam code"
        placeholder={EXAMPLE_CODE}
        autoCapitalize="characters"
        value={code}
        error={failure}
        onChangeText={(text) => {
          // Upper-cased here as well, because autoCapitalize only steers on-screen keyboards. The
          // old failure goes with the first edit.
          setCode(text.toUpperCase());
          setFailure(undefined);
        }}
        onSubmitEditing={() => void join()}
      />
      <Keycap label="Join" variant="primary" disabled={code.trim().length < 4} onPress={() => void join()} />
    </Box>
  );
};

const styles = StyleSheet.create({ row: { flexDirection: "row", alignItems: "flex-end", gap: 12 } });
