/*
 * Draws the server, username and password fields with their status and failure lines and the
 * sign-in button. It holds no text of its own: values come in through text, and edits go out
 * through onChange. Enter moves from server to username to password by way of the refs, and in the
 * last field it submits just as the button does.
 */
import { type RefObject, useRef } from "react";
import { StyleSheet, type TextInput, View } from "react-native";
import { useFocusWhenGone } from "../../../ui/focus/useFocusWhenGone";
import { Field } from "../../../ui/forms/Field";
import { Keycap } from "../../../ui/kit/Keycap";
import { isWeb } from "../../../ui/metrics/platform";
import { useLayout } from "../../../ui/metrics/useLayout";
import type { TapNode } from "../../../ui/press/types";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { FailureLine } from "./FailureLine";
import type { ServerState } from "./useServerCheck";

export type SignInField = "server" | "userName" | "password";

export type SignInText = Record<SignInField, string>;

/** The line under the server's address. A blank keeps its height. */
const serverStatus = ({ server, error, checking }: ServerState) => {
  // The order decides: an error hides a server that was reached before.
  if (error) return error.toUpperCase();
  // A server that is already known stays on show while another address is checked, so this appears
  // only when there is none yet.
  if (checking && !server) return "CHECKING THE SERVER…";
  if (!server) return " ";
  if (server.velmoria) return "VELMORIA SERVER";
  // A server named Attic with an empty version reads "CONNECTED TO ATTIC", because && then yields
  // the empty string and the suffix falls away.
  return `CONNECTED TO ${server.name.toUpperCase()}${server.version && ` · JELLYFIN ${server.version}`}`;
};

type SignInFormProps = {
  text: SignInText;
  onChange: (changes: Partial<SignInText>) => void;
  /** None while something else on the screen is to have the focus. */
  firstFocus?: SignInField;
  server: ServerState;
  /**
   * Gives way to error, so the two are not shown together.
   */
  notice: string | null;
  error?: string;
  busy: boolean;
  /**
   * Enter in the password field calls this even while busy, when only the button is disabled.
   * Whoever passes it has to turn away a second try.
   */
  onSubmit: () => void;
};

const EXAMPLE_SERVER = "jellyfin.example.com";

export const SignInForm = ({ text, onChange, firstFocus, server, notice, error, busy, onSubmit }: SignInFormProps) => {
  const { tv, phone } = useLayout();
  const userName = useRef<TextInput>(null);
  const password = useRef<TextInput>(null);
  const signInKey = useRef<TapNode>(null);
  // A television's keyboard signs in as it closes, while there is no button yet to leave the focus to.
  useFocusWhenGone(signInKey, String(busy));

  // Shared by all three fields and spread after their own props, so a prop set here wins over one
  // of the same name written before it.
  const field = (name: SignInField) => ({
    value: text[name],
    // Only the edited field is reported: typing "ann" as the username sends { userName: "ann" }.
    // The owner has to merge it into the rest.
    onChangeText: (value: string) => onChange({ [name]: value }),
    preferFocus: firstFocus === name,
    // On a phone the keyboard would cover the screen before it has been seen.
    autoFocus: isWeb && !tv && !phone && firstFocus === name,
    autoCapitalize: "none" as const,
    autoCorrect: false,
  });

  const enterMovesTo = (next: RefObject<TextInput | null>) => ({
    returnKeyType: "next" as const,
    submitBehavior: "submit" as const, // keeps the keyboard open
    // The ref is read when Enter is pressed, since it is still null while the form first renders.
    onSubmitEditing: () => next.current?.focus(),
  });

  return (
    <View role="form" accessibilityLabel="Sign in" style={styles.form}>
      <View style={styles.server}>
        <Field
          label="Server"
          icon="wifi"
          placeholder={EXAMPLE_SERVER}
          keyboardType="url"
          autoComplete="url"
          testID="login-server"
          {...field("server")}
          {...enterMovesTo(userName)}
        />
        <T role="status" mono size={11} color={server.error ? colors.dangerText : colors.muted} testID="server-status">
          {serverStatus(server)}
        </T>
      </View>
      <Field
        label="Username"
        icon="user"
        placeholder="Your username"
        autoComplete="username"
        inputRef={userName}
        {...field("userName")}
        {...enterMovesTo(password)}
      />
      <Field
        label="Password"
        icon="lock"
        placeholder="••••••••"
        secureTextEntry
        autoComplete="current-password"
        returnKeyType="go"
        inputRef={password}
        onSubmitEditing={onSubmit}
        {...field("password")}
      />
      {notice && !error && (
        <T role="status" size={14} color={colors.dangerText} testID="session-ended-note">
          {notice}
        </T>
      )}
      <FailureLine testID="sign-in-error">{error}</FailureLine>
      <Keycap
        ref={signInKey}
        variant="primary"
        size="xl"
        label={busy ? "Signing in…" : "Enter Velmoria"}
        disabled={busy}
        onPress={onSubmit}
        testID="sign-in"
      />
    </View>
  );
};

const styles = StyleSheet.create({
  form: { gap: 16 },
  server: { gap: 8 },
});
