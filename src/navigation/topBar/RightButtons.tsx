/*
 * Draws the keys at the bar's far end: download, cast, search and account for a signed-in user, or
 * a single sign-in key without a session. `level` comes from the bar's width calculation and is
 * turned here into smaller keys and gaps. Widths flow the other way: the group, the download key
 * and the name report theirs to the shared store, from which the bar calculates again.
 */
import { StyleSheet, View } from "react-native";
import { useSession } from "../../source/hooks/useSession";
import { Keycap } from "../../ui/kit/Keycap";
import { onTV } from "../../ui/metrics/platform";
import { useFeatureParts } from "../parts/useFeatureParts";
import { useAccountKeyRoute } from "../profiles";
import { useRouter } from "../Router";
import { addressOf } from "../routes/addressOf";
import type { Route } from "../routes/Route";
import { isAccountPage } from "../sections";
import { useUserName } from "../useUserName";
import { AccountKey } from "./AccountKey";
import { type Level, spacingFor } from "./barWidths";
import { noteNameWidth, noteWidth } from "./useMeasuredWidths";

const SignInButton = () => {
  const { navigate } = useRouter();
  return (
    <Keycap
      icon="user"
      label="Sign in"
      role="link"
      testID="top-bar-sign-in"
      onPress={() => navigate({ name: "login" })}
    />
  );
};

/**
 * One route for both the link and the press, so that they can't lead to different places.
 */
const SEARCH: Route = { name: "search", query: "" };

const SearchButton = () => {
  const { route, navigate } = useRouter();
  // Compared by name alone, so the key stays selected whatever the query is.
  const selected = route.name === "search";
  return (
    <Keycap
      icon="search"
      role="link"
      accessibilityLabel="Search"
      aria-current={selected || undefined}
      selected={selected}
      href={addressOf(SEARCH)}
      onPress={() => navigate(SEARCH)}
    />
  );
};

/** The buttons at the bar's far end. */
export const RightButtons = ({ level }: { level: Level }) => {
  const { route, navigate } = useRouter();
  const session = useSession();
  // The measured width is stored under this name, and the bar looks it up by the result of the
  // same hook.
  const name = useUserName();
  const accountRoute = useAccountKeyRoute({ name: "settings", section: "appearance" });
  const { DownloadIndicator, CastStatusButton } = useFeatureParts();
  // What each `level` changes here has to match the savings in `rightGroupWidth`: the name goes
  // first, then the download button's text, then the gaps shrink. With a download key of 52, a
  // cast key and a name of 29, the group takes 283, 238, 232 and 214.
  return (
    <View
      style={[styles.keys, { gap: spacingFor(level).rightGap }]}
      onLayout={({ nativeEvent }) => noteWidth("rightGroup", Math.round(nativeEvent.layout.width))}
    >
      {session ? (
        <>
          {DownloadIndicator && !onTV() && (
            <DownloadIndicator
              compact={level === "keys" || level === "tight"}
              onFullWidth={(width) => noteWidth("downloadKey", width)}
            />
          )}
          {CastStatusButton && <CastStatusButton />}
          <SearchButton />
          <AccountKey
            name={name}
            avatarColor={session.avatarColor}
            avatarUrl={session.avatarUrl}
            selected={isAccountPage(route)}
            compact={level !== "full"}
            href={addressOf(accountRoute)}
            onPress={() => navigate(accountRoute)}
            onNameWidth={(width) => noteNameWidth(name, width)}
          />
        </>
      ) : (
        <SignInButton />
      )}
    </View>
  );
};

const styles = StyleSheet.create({ keys: { flexDirection: "row", alignItems: "center" } });
