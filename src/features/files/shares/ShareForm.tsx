/*
 * Draws the fields of a new or an existing share and passes what is typed to `useShareForm`, which
 * holds the values, the message and the busy state. Refs chain the fields for a television's
 * return key, from the label down to the folder and, unless Guest is on, through the user name and
 * password to the domain. Check and Save are both disabled while one of them runs. A save that
 * succeeds leaves by the same way as the back button.
 */
import { type RefObject, useRef } from "react";
import { StyleSheet, type TextInput, type TextInputProps } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { Field } from "../../../ui/forms/Field";
import { Keycap } from "../../../ui/kit/Keycap";
import { Switch } from "../../../ui/kit/Switch";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { BackButton } from "../screens/BackButton";
import type { ShareFormInput } from "./checkShareForm";
import type { NetworkShare } from "./NetworkShare";
import { useShareForm } from "./useShareForm";

/**
 * The fields that hold text. `guest` is a boolean, so `field` must not take it as the value of a
 * text input.
 */
type TextName = Exclude<keyof ShareFormInput, "guest">;

/**
 * For entries where a changed letter matters: a keyboard that corrects or capitalizes "nas.local"
 * would spoil it. The label goes without, since it's only shown.
 */
const AS_TYPED: TextInputProps = { autoCapitalize: "none", autoCorrect: false };

/** Where a folder on the network is, and who may open it. */
export const ShareForm = ({ existing }: { existing?: NetworkShare }) => {
  const { tv } = useLayout();
  const { back } = useRouter();
  const leave = () => back({ name: "files" });
  const { form, change, message, busy, check, save } = useShareForm(existing, leave);
  // One ref for each field that another can lead to; the label comes first and needs none.
  const host = useRef<TextInput>(null);
  const share = useRef<TextInput>(null);
  const path = useRef<TextInput>(null);
  const user = useRef<TextInput>(null);
  const password = useRef<TextInput>(null);
  const domain = useRef<TextInput>(null);

  /** On a television, the keyboard's return key goes on to the next field and the keyboard stays open. */
  const field = (name: TextName, next?: RefObject<TextInput | null>): TextInputProps => ({
    value: form[name],
    // Only the typed field is passed on, and `change` merges it into the others: "nas" in the host
    // field gives { host: "nas" }.
    onChangeText: (text) => change({ [name]: text }),
    ...(tv &&
      next && { returnKeyType: "next", submitBehavior: "submit", onSubmitEditing: () => next.current?.focus() }),
  });

  // Turning Guest on takes the user name, password and domain fields away, but their values stay
  // in the form and come back when it's turned off. The folder is then the last field, so it gets
  // no next one. On an edited share that isn't a guest's, an empty password field makes Check use
  // the saved password, which is why the placeholder speaks of it.
  return (
    <Box style={styles.form}>
      <BackButton onPress={leave} />
      <Heading level={1} size={30}>
        {existing ? "Edit share" : "Add a share"}
      </Heading>
      <T color={colors.textSoft}>A shared folder on a computer or a storage device on this network (SMB 2 or later).</T>
      <Field label="Name in Files" placeholder="Optional" preferFocus {...field("label", host)} />
      <Field
        label="Host"
        placeholder="Its name or address, such as nas.local"
        keyboardType="url"
        inputRef={host}
        {...AS_TYPED}
        {...field("host", share)}
      />
      <Field label="Share" placeholder="The share's name" inputRef={share} {...AS_TYPED} {...field("share", path)} />
      <Field
        label="Folder"
        placeholder="Optional: a folder on the share, such as Films"
        inputRef={path}
        {...AS_TYPED}
        {...field("path", form.guest ? undefined : user)}
      />
      <Box style={styles.guest}>
        <Switch label="Guest" value={form.guest} onChange={(guest) => change({ guest })} />
        <T color={colors.textSoft}>Guest: no user name or password</T>
      </Box>
      {!form.guest && (
        <>
          <Field
            label="User name"
            placeholder="The user name on that device"
            inputRef={user}
            {...AS_TYPED}
            {...field("user", password)}
          />
          <Field
            label="Password"
            placeholder={existing && !existing.guest ? "Saved on this device" : "••••••••"}
            secureTextEntry
            inputRef={password}
            {...AS_TYPED}
            {...field("password", domain)}
          />
          <Field
            label="Domain"
            placeholder="Optional"
            inputRef={domain}
            autoCapitalize="characters"
            autoCorrect={false}
            {...field("domain")}
          />
        </>
      )}
      <T role="status" color={message?.ok === false ? colors.dangerText : colors.textSoft} testID="share-check-result">
        {message?.text ?? (busy ? "Checking…" : " ")}
      </T>
      <Box style={styles.keys}>
        <Keycap icon="refresh" label="Check" disabled={busy} onPress={check} testID="share-check" />
        <Keycap icon="check" label="Save" variant="primary" disabled={busy} onPress={save} testID="share-save" />
      </Box>
    </Box>
  );
};

const styles = StyleSheet.create({
  form: { width: "100%", maxWidth: 560, gap: 16 },
  guest: { flexDirection: "row", alignItems: "center", gap: 12 },
  keys: { flexDirection: "row", flexWrap: "wrap", gap: 12 },
});
