/*
 * Holds what is typed into the sign-in form and passes it on. The server's text also goes to a
 * check whose result the form shows, and a submit hands all the text to usePasswordSignIn, which
 * reports back through busy, error and a callback. The mode decides which fields are filled in and
 * fixed.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { HOME } from "../../navigation/Route";
import { useRouter } from "../../navigation/Router";
import type { Source } from "../../source/contract/Source";
import { useSourceValue } from "../../source/hooks/useSourceValue";
import { useLayout } from "../../ui/metrics/useLayout";
import { colors } from "../../ui/theme/tokens";
import { SignInForm, type SignInText } from "./SignInForm";
import type { SignInMode } from "./SignInMode";
import { usePasswordSignIn } from "./usePasswordSignIn";
import { useServerCheck } from "./useServerCheck";
import { useStillShown } from "./useStillShown";

export type LoginScreenProps = {
  mode?: SignInMode;
  /** Whether videos on the device itself can be played without a server. */
  localFiles?: boolean;
};

/**
 * Kept outside the component, so each render passes the same function.
 */
const readStart = (source: Source) => source.getSignInStart();

/** Where people connect the app to their server. */
export const LoginScreen = ({ mode, localFiles: _localFiles = false }: LoginScreenProps) => {
  const { navigate } = useRouter();
  const { tv } = useLayout();
  const { notice, lastServer, defaultServer } = useSourceValue(readStart);
  // Worked out once, at the first render, so a later notice or mode doesn't overwrite what was
  // typed. The mode's server wins; without one, a notice or a television brings back the last
  // server, and otherwise the default is used.
  const [text, setText] = useState<SignInText>(() => ({
    server: mode?.server ?? (notice || tv ? lastServer : defaultServer),
    userName: mode?.kind === "again" ? mode.userName : "",
    password: "",
  }));
  const server = useServerCheck(text.server);
  const stillShown = useStillShown();
  const { busy, error, signIn } = usePasswordSignIn(() => {
    // Signing in may finish after the user has left this screen, and going home then would pull
    // them away from where they are.
    if (stillShown.current) navigate(HOME, { replace: true });
  });

  return (
    <View style={styles.screen} testID="login-screen">
      <SignInForm
        text={text}
        onChange={(changes) => setText((before) => ({ ...before, ...changes }))}
        fixed={mode ? (mode.kind === "again" ? ["server", "userName"] : ["server"]) : []}
        server={server}
        notice={notice}
        error={error}
        busy={busy}
        onSubmit={() => signIn({ ...text, profileId: mode?.kind === "again" ? mode.profileId : undefined })}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: "center", justifyContent: "center", backgroundColor: colors.bg },
});
