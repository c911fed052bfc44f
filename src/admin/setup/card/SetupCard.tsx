/*
 * Draws a short reminder of how many setup sections are ready, with one key that opens setup and
 * one that closes the reminder. Whether it shows at all is up to useSetupCard, which gives the
 * summary and the way to dismiss it.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import type { Route } from "../../../navigation/routes/Route";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { TvScaled } from "../../../ui/metrics/TvScaled";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useSetupCard } from "./useSetupCard";

const SETUP: Route = { name: "admin", tab: "setup" };

/** On home, until it was closed or followed once: what the server still lacks. */
export const SetupCard = ({ startedAt }: { startedAt: number }) => {
  const { gutter } = useLayout();
  const { navigate } = useRouter();
  const { summary, dismiss } = useSetupCard(startedAt);
  // This stands after the hooks, since React needs them called in the same order at each render,
  // whether or not there is a summary.
  if (!summary) return null;
  return (
    <Box style={[styles.place, { paddingHorizontal: gutter }]}>
      <TvScaled>
        <Glass role="region" aria-label="Server setup" alpha={0.6} padding={16} style={styles.card}>
          <T size={15} weight="700" style={styles.text}>
            {`Set up your server: ${summary.ready} of ${summary.total} sections ready`}
          </T>
          <Keycap
            size="sm"
            variant="primary"
            role="link"
            label="Open setup"
            href={addressOf(SETUP)}
            onPress={() => {
              // Following the link dismisses the card just as Close does, so both keys end in the
              // same state.
              dismiss();
              navigate(SETUP);
            }}
          />
          <Keycap size="sm" icon="close" accessibilityLabel="Close" onPress={dismiss} />
        </Glass>
      </TvScaled>
    </Box>
  );
};

/**
 * The text starts from a width of 220 and takes up the spare room. Where the line is too narrow
 * for text and keys together, the keys wrap below it.
 */
const styles = StyleSheet.create({
  card: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12 },
  place: { paddingBottom: 28 },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 220 },
});
