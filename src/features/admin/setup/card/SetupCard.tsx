/*
 * Draws a reminder of how many setup sections are ready, with a key that opens the setup tab and
 * one that closes the card. useSetupCard decides whether there is a summary; without one the card
 * draws nothing. Both keys call dismiss, so opening setup counts as having seen the reminder.
 */
import { useRef } from "react";
import { StyleSheet } from "react-native";
import { useRouter } from "../../../../navigation/Router";
import { addressOf } from "../../../../navigation/routes/addressOf";
import type { Route } from "../../../../navigation/routes/Route";
import { useFocusWhenGone } from "../../../../ui/focus/useFocusWhenGone";
import { Glass } from "../../../../ui/kit/Glass";
import { Keycap } from "../../../../ui/kit/Keycap";
import { useLayout } from "../../../../ui/metrics/useLayout";
import type { TapNode } from "../../../../ui/press/types";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { useSetupCard } from "./useSetupCard";

const SETUP: Route = { name: "admin", tab: "setup" };

/** On home, until it was closed or followed once: what the server still lacks. */
export const SetupCard = ({ startedAt }: { startedAt: number }) => {
  const { gutter } = useLayout();
  const { navigate } = useRouter();
  const { summary, dismiss } = useSetupCard(startedAt);
  // Stays null while the card draws nothing, since the key that fills it isn't mounted then.
  const openKey = useRef<TapNode>(null);
  // The home of a server without films has nothing else for a remote.
  useFocusWhenGone(openKey, String(summary !== undefined));
  // Has to come after the hooks above: React needs them to run in the same order on every render,
  // also while there's no summary.
  if (!summary) return null;
  return (
    <Box style={[styles.place, { paddingHorizontal: gutter }]}>
      <Glass role="region" aria-label="Server setup" alpha={0.6} padding={16} style={styles.card}>
        <T size={15} weight="700" style={styles.text}>
          {`Set up your server: ${summary.ready} of ${summary.total} sections ready`}
        </T>
        <Keycap
          size="sm"
          variant="primary"
          ref={openKey}
          role="link"
          label="Open setup"
          href={addressOf(SETUP)}
          onPress={() => {
            // Clears the summary and sends the dismissal without waiting for it, so navigation
            // isn't held up by the server, and a failed request goes unnoticed.
            dismiss();
            navigate(SETUP);
          }}
        />
        <Keycap size="sm" icon="close" accessibilityLabel="Close" onPress={dismiss} />
      </Glass>
    </Box>
  );
};

const styles = StyleSheet.create({
  card: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12 },
  place: { paddingBottom: 28 },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 220 },
});
