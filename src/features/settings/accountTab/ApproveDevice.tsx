/*
 * Sends the code that another device shows to the source, which signs that device in. The text
 * stays as it was typed, and the digits are taken from it at each render. One state tells whether
 * a request is running or how it ended; the key, the field and the message all follow from it.
 * Each edit clears that state, which also makes room for another code after a success.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { count } from "../../../navigation/usage/count";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { useSource } from "../../../source/SourceProvider";
import { Card } from "../../../ui/forms/Card";
import { Field } from "../../../ui/forms/Field";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/**
 * The fewest digits that can be sent; a longer code passes too.
 */
const CODE_LENGTH = 6;

/**
 * The keys double as the finished states: the type of `state` is built from them.
 */
const RESULTS = {
  ok: { text: "Approved. The device is signing in now.", color: colors.success },
  bad: { text: "That code didn't work. Check it and try again.", color: colors.dangerText },
};

/** Lets another device in by the code that it shows. */
export const ApproveDevice = () => {
  const source = useSource();
  const { quickConnect } = useFeatures();
  const [code, setCode] = useState("");
  const [state, setState] = useState<"busy" | keyof typeof RESULTS>();
  // Has to stay below the hooks, because React needs the same hooks called at each render, even if
  // the feature is switched on or off in between.
  if (!quickConnect) return null;

  // NFKC turns full-width digits into plain ones, which `\D` would otherwise throw away. Spaces
  // and dashes go, so "123 456" becomes "123456".
  const digits = code.normalize("NFKC").replace(/\D/g, "");
  // A code works once: the server would refuse a second press, and the first one's success be taken back.
  const ready = digits.length >= CODE_LENGTH && state !== "busy" && state !== "ok";
  const result = state && state !== "busy" ? RESULTS[state] : undefined;

  const approve = async () => {
    // Submitting from the keyboard calls this too, whatever the key's `disabled` says, so the
    // check is repeated here.
    if (!ready) return;
    setState("busy");
    // A failed request is treated like a refused code, so that the form doesn't stay busy after
    // it.
    const approved = await source.authorizeQuickConnect(digits).catch(() => false);
    if (approved) count("quickconnect.use");
    setState(approved ? "ok" : "bad");
  };

  return (
    <Card title="Approve a device" eyebrow="QUICK CONNECT">
      <T size={15} color={colors.textSoft}>
        Signing in on a TV? Choose Quick Connect there, then enter the code it shows here.
      </T>
      <Box style={styles.form}>
        <Box style={styles.field}>
          <Field
            label="Code"
            icon="link"
            placeholder="123 456"
            keyboardType="number-pad"
            autoComplete="off"
            value={code}
            editable={state !== "busy"}
            onChangeText={(text) => {
              setCode(text);
              setState(undefined);
            }}
            onSubmitEditing={approve}
          />
        </Box>
        <Keycap variant="primary" size="lg" label="Approve" disabled={!ready} onPress={approve} />
      </Box>
      {result && (
        <T role="status" size={15} weight="700" color={result.color}>
          {result.text}
        </T>
      )}
    </Card>
  );
};

const styles = StyleSheet.create({
  form: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", gap: 12 },
  field: { flexGrow: 1, flexShrink: 1, flexBasis: 220, maxWidth: 420 },
});
