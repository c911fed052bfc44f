/*
 * Shows a pill at the top after an update, with a link to the release notes and a button to close
 * it. `useUnseenNotes` supplies the version to announce, and none means no banner. Opening the
 * link, closing the pill and reaching the notes by another way all mark them as seen through that
 * hook.
 */
import { StyleSheet } from "react-native";
import { FloatingPill } from "../../../navigation/banners/Banner";
import { LAYERS } from "../../../navigation/layers";
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import { PLAYBACK_ROUTES } from "../../../navigation/routes/playbackRoutes";
import type { Route } from "../../../navigation/routes/Route";
import { useOnline } from "../../../source/hooks/useOnline";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { focusOutline } from "../../../ui/theme/focusLook";
import { accents } from "../../../ui/theme/tokens";
import { useUnseenNotes } from "./useUnseenNotes";

/**
 * One route serves the navigation, the link's address and the check for whether the notes are
 * open, so the three can't drift apart.
 */
const NOTES: Route = { name: "settings", section: "whats-new" };

/** After an update, leads to what is new, until the user has been there or closes it. */
export const WhatsNewBanner = () => {
  const { route, navigate } = useRouter();
  const { phone } = useLayout();
  const { accent } = useTheme();
  const online = useOnline();
  // True while the notes themselves are open, which lets the hook mark them as seen without a
  // press on the banner.
  const { version, markSeen } = useUnseenNotes(route.name === "settings" && route.section === NOTES.section);
  // This return has to follow the hooks above, as React needs them called in the same order on
  // each render. Being offline or in playback only hides the banner: nothing is marked, so it can
  // come back.
  if (!version || !online || PLAYBACK_ROUTES.includes(route.name)) return null;

  const open = () => {
    // Clears the version at once, so the banner goes without waiting for the new route or the
    // store.
    markSeen();
    navigate(NOTES);
  };
  return (
    <FloatingPill
      role="status"
      testID="whats-new-banner"
      edge="top"
      distance={phone ? 72 : 90}
      zIndex={LAYERS.update}
      style={styles.border}
    >
      <Box style={styles.content}>
        <Tap
          role="link"
          href={addressOf(NOTES)}
          onPress={open}
          style={({ focused }) => [styles.link, focusOutline(focused, accent.color)]}
        >
          <T size={14} weight="600" lines={1}>
            {`Updated to ${version} · `}
            <T size={14} weight="700" color={accent.color}>
              See what's new
            </T>
          </T>
        </Tap>
        <Keycap variant="quiet" size="sm" icon="close" accessibilityLabel="Close" onPress={markSeen} />
      </Box>
    </FloatingPill>
  );
};

const styles = StyleSheet.create({
  border: { borderColor: accents[0].glow(0.45) },
  content: { flexDirection: "row", alignItems: "center", gap: 4, paddingLeft: 8 },
  link: { flexShrink: 1, height: 36, justifyContent: "center", paddingHorizontal: 4, borderRadius: 8 },
});
