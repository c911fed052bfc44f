/*
 * Holds the state of signing in and puts the pieces together for a panel or a television. Typed
 * text feeds the server check and the password sign-in, while Quick Connect runs beside them and
 * takes the form's place as long as it has a code. Password, code and offline opening all end in
 * the same enter, which goes home only if the screen is still shown. Their failures share one
 * error, save for those Quick Connect reports by itself, and when it is PIN_FIRST the profile's
 * PIN is asked for on top.
 */
import { useEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useProfiles } from "../../../navigation/profiles";
import { useRouter } from "../../../navigation/Router";
import { HOME } from "../../../navigation/routes/Route";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { quickConnectFirst } from "../../../source/profiles/pickerRules";
import { useSource } from "../../../source/SourceProvider";
import { useLayout } from "../../../ui/metrics/useLayout";
import { useCloseLayer } from "../../../ui/overlays/closing";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { PIN_FIRST } from "../createSignIn";
import { ProfileUnlock } from "../profiles/ProfileUnlock";
import { useSignInStart } from "../useSignInStart";
import { CodeView } from "./CodeView";
import { LoginPanel } from "./LoginPanel";
import { LoginTv } from "./LoginTv";
import { PosterWall } from "./PosterWall";
import { QuickConnectOffer } from "./QuickConnectOffer";
import { SignInButtons } from "./SignInButtons";
import { type SignInField, SignInForm, type SignInText } from "./SignInForm";
import { SignInIntro } from "./SignInIntro";
import type { SignInMode } from "./SignInMode";
import { signInFailure } from "./signInFailures";
import { usePasswordSignIn } from "./usePasswordSignIn";
import { useQuickConnect } from "./useQuickConnect";
import { useServerCheck } from "./useServerCheck";

/** For what ends later than the screen that began it. */
const useStillShown = () => {
  const shown = useRef(true);
  useEffect(() => {
    // Set again on each run, because React's Strict Mode runs the cleanup once and then the effect
    // again on the same ref, which would otherwise stay false.
    shown.current = true;
    return () => {
      shown.current = false;
    };
  }, []);
  return shown;
};

/** Where people connect the app to their server. */
export const LoginScreen = ({ mode }: { mode?: SignInMode }) => {
  const source = useSource();
  const { navigate, back } = useRouter();
  const { tv } = useLayout();
  const features = useFeatures();
  const { notice, lastServer, defaultServer, guest } = useSignInStart();
  const again = mode?.kind === "again" ? mode : undefined;
  const profileId = again?.profileId;

  // Worked out once, so later changes to the start values don't overwrite what was typed. A mode's
  // server comes first, then the last one after a notice or on a television. The guest's name is
  // used only without a mode: adding a profile starts with an empty name.
  const [text, setText] = useState<SignInText>(() => ({
    server: mode?.server ?? (notice || tv ? lastServer : defaultServer),
    userName: (mode ? again : guest)?.userName ?? "",
    password: "",
  }));
  // The first field still empty, as judged at the start: a server without a name gives "userName".
  // Kept in state so that it doesn't move on while people type.
  const [firstField] = useState<SignInField>(() => (text.userName ? "password" : text.server ? "userName" : "server"));
  const server = useServerCheck(text.server);
  // What lies on the device needs no server, but somebody who has proved to be its owner.
  const opensOffline = useProfiles().some(({ id, signedOut, locked }) => id === profileId && signedOut && locked);
  const [openingOffline, setOpeningOffline] = useState(false);

  const stillShown = useStillShown();
  const enter = () => {
    if (stillShown.current) navigate(HOME, { replace: true });
  };
  const { busy, error, setError, signIn } = usePasswordSignIn(enter);
  // Reads the text of the current render, so a retry after the PIN sends what the form holds, with
  // the profile's id if there is one.
  const submit = () => signIn({ ...text, profileId });
  const codeFirst = quickConnectFirst({ tv, mode: mode?.kind, quickConnect: features.quickConnect });
  const { code, left, leave, ...quickConnect } = useQuickConnect({
    first: codeFirst,
    runsOut: tv,
    profileId,
    server: text.server,
    onSignedIn: enter,
    onTurnedAway: (failure) => setError(signInFailure(failure)),
  });

  // The PIN entry closes first, so a refusal shows on the form behind it. A switch that throws
  // counts the same as one that answers false.
  const openOffline = async (id: string) => {
    setOpeningOffline(false);
    if (await source.switchProfile(id).catch(() => false)) enter();
    else setError("This profile has to be signed in again first.");
  };

  // Takes the Back key only while a code is shown. If the code came first and was never left,
  // there is no form to return to, so it goes to the profiles; otherwise it uncovers the form with
  // the focus on the Quick Connect button.
  useCloseLayer(() => {
    if (codeFirst && !left.before) back({ name: "profiles" });
    else leave({ focusKey: true });
  }, code !== undefined);

  const form = (
    <SignInForm
      text={text}
      onChange={(changes) => {
        // The old failure no longer fits the changed text. Clearing it also ends a PIN_FIRST.
        setError(undefined);
        setText((before) => ({ ...before, ...changes }));
      }}
      firstFocus={left.focusKey ? undefined : firstField}
      server={server}
      notice={notice}
      error={error}
      busy={busy}
      onSubmit={submit}
    />
  );
  const codeView = code !== undefined && (
    <CodeView
      code={code}
      userName={codeFirst ? again?.userName : undefined}
      ranOut={quickConnect.ranOut}
      error={quickConnect.error}
      onNewCode={quickConnect.start}
      onUsePassword={() => leave({ focusKey: false })}
    />
  );
  // Both take the same four pieces, so what is shown is decided here and the layouts only place
  // it.
  const Layout = tv ? LoginTv : LoginPanel;

  return (
    <View role="main" style={styles.screen} testID="login-screen">
      <PosterWall />
      <Layout
        intro={
          <SignInIntro
            mode={mode}
            code={code !== undefined}
            codeFirst={codeFirst}
            velmoria={server.server?.velmoria === true}
            welcome={guest?.welcome}
          />
        }
        main={codeView || (quickConnect.gettingFirst ? gettingCode : form)}
        quickConnect={
          features.quickConnect &&
          !codeView && (
            <QuickConnectOffer error={quickConnect.error} takesFocus={left.focusKey} onPress={quickConnect.start} />
          )
        }
        keys={
          <SignInButtons
            fromProfiles={mode !== undefined}
            onOpenOffline={opensOffline && server.error ? () => setOpeningOffline(true) : undefined}
          />
        }
      />
      {again && (openingOffline || error === PIN_FIRST) && (
        <ProfileUnlock
          tile={{ id: again.profileId, userName: again.userName }}
          onUnlocked={() => {
            // Which opening the PIN was for has to be asked first, as this entry serves both.
            // Offline there is nothing to submit: the profile is switched to directly.
            if (openingOffline) openOffline(again.profileId);
            // Whoever came with a code needs another one.
            else if (left.before && !text.password) setError(undefined);
            else submit();
          }}
          onForgot={() => void source.removeProfile(again.profileId)}
          onClose={() => (openingOffline ? setOpeningOffline(false) : setError(undefined))}
        />
      )}
    </View>
  );
};

/**
 * Takes the form's place while the first code is fetched, so no field is there to draw the focus
 * before the code appears.
 */
const gettingCode = (
  <T role="status" mono size={12} weight="700" color={colors.muted} style={{ textAlign: "center" }}>
    GETTING A CODE…
  </T>
);

const styles = StyleSheet.create({ screen: { flex: 1, overflow: "hidden", backgroundColor: colors.bg } });
