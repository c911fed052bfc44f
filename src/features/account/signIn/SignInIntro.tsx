/*
 * Shows the brand, a heading and one line of advice above the sign-in form or the code. A code on
 * show decides the advice, but it changes the heading only if the user asked for it; a code that
 * came by itself leaves the heading to mode.
 */
import { StyleSheet, View } from "react-native";
import { Brand } from "../../../navigation/Brand";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import type { SignInMode } from "./SignInMode";

type SignInIntroProps = {
  /**
   * Without it the heading is plain "Sign in".
   */
  mode?: SignInMode;
  /** A Quick Connect code is on show. */
  code: boolean;
  /** The code came without being asked for. */
  codeFirst: boolean;
  velmoria: boolean;
  /** Said where guests may come in. */
  welcome?: string;
};

/**
 * Looked up by the mode's kind, so a new kind needs a title here.
 */
const titles = { add: "Add profile", again: "Sign in again" };

const subtitleOf = ({ code, codeFirst, velmoria, welcome }: SignInIntroProps) => {
  if (code) {
    return codeFirst
      ? "On your phone, open Settings → Account → Approve a device and enter this code."
      : "Enter this code on a device that's already signed in.";
  }
  // A welcome replaces the advice about accounts on either sort of server, but never the
  // instructions for a code.
  return welcome ?? (velmoria ? "Use your Velmoria account." : "Use your account on this server.");
};

export const SignInIntro = (props: SignInIntroProps) => {
  const { mode, code, codeFirst } = props;
  return (
    <View style={styles.intro}>
      <Brand height={44} />
      <View style={styles.words}>
        <Heading level={1} size={26} shadow={false}>
          {code && !codeFirst ? "Quick Connect" : mode ? titles[mode.kind] : "Sign in"}
        </Heading>
        <T size={15} weight="500" color={colors.muted}>
          {subtitleOf(props)}
        </T>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  intro: { alignItems: "flex-start", gap: 18 },
  words: { gap: 6 },
});
