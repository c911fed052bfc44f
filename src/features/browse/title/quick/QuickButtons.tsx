/*
 * Draws the row with Play, the link to the title's page and the save key. quickPlay turns title
 * and episode into Play's label and route; without a route the button is disabled and a press goes
 * nowhere. The link replaces the current route, while Play navigates without that option.
 */
import { StyleSheet } from "react-native";
import { SaveKeys } from "../../../../cards/buttons/SaveKeys";
import { useRouter } from "../../../../navigation/Router";
import { addressOf } from "../../../../navigation/routes/addressOf";
import type { Episode, Title } from "../../../../source/contract/titles";
import { Keycap } from "../../../../ui/kit/Keycap";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { colors } from "../../../../ui/theme/tokens";
import { web } from "../../../../ui/theme/web";
import { quickPlay } from "./quickChoice";

/**
 * Looked up by title.kind, so a new kind needs an entry here. The short words are for a phone,
 * where all the buttons share one narrow row.
 */
const OPEN_LABELS = {
  movie: { short: "Details", long: "Full details" },
  series: { short: "Series", long: "Open series" },
};

/** The buttons at the dialog's foot, which stay while the rest scrolls. */
export const QuickButtons = ({ title, episode }: { title: Title; episode: Episode | undefined }) => {
  const { phone } = useLayout();
  const { navigate } = useRouter();
  const size = phone ? "md" : "lg";
  const { label, route } = quickPlay(title, episode, phone);
  return (
    <Box style={[styles.bar, { padding: phone ? 14 : 18 }]}>
      <Keycap
        icon="play"
        variant="primary"
        size={size}
        label={label}
        grow
        disabled={!route}
        style={phone && styles.narrow}
        onPress={() => route && navigate(route)}
      />
      <Keycap
        size={size}
        label={OPEN_LABELS[title.kind][phone ? "short" : "long"]}
        href={addressOf({ name: "title", id: title.id })}
        style={phone && styles.narrow}
        onPress={() => navigate({ name: "title", id: title.id }, { replace: true })}
      />
      <SaveKeys title={title} heartOnly size={size} />
    </Box>
  );
};

/**
 * On the web, max-content keeps a narrow button from being squeezed to less than its label needs.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: "row", gap: 10, borderTopWidth: 1, borderColor: colors.line },
  narrow: { paddingHorizontal: 12, ...web({ minWidth: "max-content" }) },
});
