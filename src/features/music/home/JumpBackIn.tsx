/*
 * Shows one album as a panel with its cover, its name and three keys: play it, start a radio from
 * it, or open its page. Playing and radio go to the audio store, opening goes to the router. The
 * layout has three sizes, for phones, TVs and everything else, and on phones the keys move out of
 * the row to stand below it.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import type { Route } from "../../../navigation/routes/Route";
import { useAudio } from "../../../source/audio/useAudio";
import type { Album } from "../../../source/contract/music";
import { Art } from "../../../ui/art/Art";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { albumLine } from "../musicTexts";

/** Leads back to what was heard last. */
export const JumpBackIn = ({ album }: { album: Album }) => {
  const { phone, tv } = useLayout();
  const { accent } = useTheme();
  const { navigate } = useRouter();
  // Each action is picked by a selector of its own, so the panel doesn't ask for the playback
  // state around it.
  const playAlbum = useAudio((audio) => audio.playAlbum);
  const startRadio = useAudio((audio) => audio.startRadio);
  const { id, name, cover } = album;
  const size = phone ? 96 : tv ? 130 : 200;
  // One route serves both the link's address and the press, so the two can't lead to different
  // pages.
  const page: Route = { name: "album", id };
  const keySize = phone || tv ? "sm" : "lg";
  // Built once and placed in one of two spots below: under the words beside the cover, or on
  // phones under the whole row, where they have the panel's full width.
  const keys = (
    <Box style={styles.keys}>
      <Keycap
        icon="play"
        label="Play"
        variant="primary"
        size={keySize}
        preferFocus
        onPress={() => void playAlbum(album)}
      />
      <Keycap icon="live" label="Radio" size={keySize} onPress={() => void startRadio({ type: "album", id })} />
      <Keycap label="Open album" role="link" href={addressOf(page)} size={keySize} onPress={() => navigate(page)} />
    </Box>
  );
  return (
    <Glass role="group" accessibilityLabel="Jump back in" padding={phone ? 14 : 22} style={styles.panel}>
      <Box style={[styles.row, { gap: phone ? 14 : 26 }]}>
        <Art uri={cover} width={size} height={size} radius={phone ? 12 : 16} priority />
        <Box style={styles.words}>
          <Eyebrow color={accent.color} dot={accent.color}>
            JUMP BACK IN
          </Eyebrow>
          <Heading size={phone ? 20 : tv ? 26 : 34} lines={2}>
            {name}
          </Heading>
          <T size={phone ? 13 : 16} color={colors.muted} lines={1}>
            {albumLine(album, true)}
          </T>
          {!phone && keys}
        </Box>
      </Box>
      {phone && keys}
    </Glass>
  );
};

/**
 * The words take what the cover leaves of the row. `minWidth: 0` lets them become narrower than
 * their content, so a long name is cut to its lines instead of pushing the row wider; the keys
 * wrap when they don't fit.
 */
const styles = StyleSheet.create({
  panel: { gap: 14 },
  row: { flexDirection: "row", alignItems: "center" },
  words: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0, gap: 8 },
  keys: { flexDirection: "row", flexWrap: "wrap", gap: 12, marginTop: 6 },
});
