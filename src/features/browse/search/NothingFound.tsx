/*
 * Tells that a search for `text` found nothing, and suggests what else to type. Where titles can
 * be requested, the heading limits the claim to this server.
 */
import { StyleSheet } from "react-native";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Glass } from "../../../ui/kit/Glass";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

export const NothingFound = ({ text }: { text: string }) => {
  // What the server lacks may still be found further down, to be asked for.
  const { requestSearch } = useFeatures();
  // The optional words bring their own trailing space, so the heading has single spaces with or
  // without them.
  return (
    <Glass style={styles.panel}>
      <Heading size={22}>{`Nothing ${requestSearch ? "on this server " : ""}for “${text}”`}</Heading>
      <T size={15} color={colors.muted}>
        Try a title, an actor or a genre like “anime”.
      </T>
    </Glass>
  );
};

const styles = StyleSheet.create({ panel: { gap: 8, alignSelf: "flex-start", maxWidth: "100%" } });
