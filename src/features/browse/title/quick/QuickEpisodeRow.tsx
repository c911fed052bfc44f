/*
 * Draws an episode as a radio surface with its still, code, runtime and name, and next to it
 * separate keys for details, playing and the watched mark. Pressing the surface only calls
 * onSelect, while the play key navigates at once. On a phone the row has just the surface and the
 * details key.
 */
import { StyleSheet } from "react-native";
import { MenuPressable } from "../../../../cards/menu/MenuPressable";
import { episodeComing, hasMedia, runtimeLabel } from "../../../../cards/titleRules";
import { episodeCode, episodeWord } from "../../../../lib/episodeCode";
import { useRouter } from "../../../../navigation/Router";
import type { Episode, Title } from "../../../../source/contract/titles";
import { Art } from "../../../../ui/art/Art";
import { Keycap } from "../../../../ui/kit/Keycap";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { useTheme } from "../../../../ui/theme/appearance";
import { wideFocus } from "../../../../ui/theme/wideFocus";
import { EpisodeWatchedButton } from "../parts/EpisodeWatchedButton";

type QuickEpisodeRowProps = {
  title: Title;
  episode: Episode;
  selected: boolean;
  onSelect: () => void;
};

/** An episode to choose for the dialog's Play button. */
export const QuickEpisodeRow = ({ title, episode, selected, onSelect }: QuickEpisodeRowProps) => {
  const { phone } = useLayout();
  const { accent } = useTheme();
  const { navigate } = useRouter();
  // Undefined once the episode can be played. Otherwise its text becomes the play key's label and
  // the key is disabled, but the row can still be selected.
  const coming = episodeComing(episode);
  const { id, name } = episode;
  // Part of the spoken labels, so that the same keys can be told apart from row to row.
  const number = episodeWord(episode);
  // Spread into both routes, so that details and play lead to the same episode. Only details
  // replaces the current route.
  const place = { id: title.id, episodeId: id };
  return (
    <Box
      style={[
        styles.row,
        selected && [styles.selected, { borderColor: accent.color, backgroundColor: accent.glow(0.12) }],
      ]}
    >
      <MenuPressable
        menu={{ title, episode }}
        role="radio"
        aria-checked={selected}
        accessibilityLabel={`Episode ${number}, ${name}`}
        onPress={onSelect}
        style={({ hovered, focused }) => [styles.main, hovered && styles.hovered, wideFocus(focused, accent.color)]}
      >
        <Art uri={episode.still} width={phone ? 104 : 128} height={phone ? 58 : 72} radius={10} />
        <Box style={styles.text}>
          <T mono size={10} weight="700" color={accent.color}>
            {[episodeCode(episode), runtimeLabel(episode)].filter(Boolean).join(" · ")}
          </T>
          <T lines={1} weight="700" size={14}>
            {name}
          </T>
        </Box>
      </MenuPressable>
      <Keycap
        icon="info"
        size="sm"
        accessibilityLabel={`Episode ${number} details`}
        onPress={() => navigate({ name: "episode", ...place }, { replace: true })}
      />
      {!phone && (
        <Keycap
          icon="play"
          size="sm"
          accessibilityLabel={coming ?? `Play episode ${number}`}
          disabled={coming !== undefined}
          onPress={() => navigate({ name: "play", ...place })}
        />
      )}
      {!phone && hasMedia(episode) && <EpisodeWatchedButton episode={episode} size="sm" name="episode" />}
    </Box>
  );
};

/**
 * A selected row's border gains 1 and its padding loses 1: 7 + 1 and 6 + 2 both make 8, and on the
 * right 10 + 1 and 9 + 2 both make 11. So nothing moves on selection, and the row keeps the height
 * that QuickEpisodeList gives to LongList.
 */
const PADDING = 7;

/**
 * main grows from a basis of 0 and takes the width that the keys leave, as text does beside the
 * still. A long name is therefore cut to its one line and doesn't push the keys out.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    padding: PADDING,
    paddingRight: 10,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: "rgba(255,255,255,0.1)",
  },
  selected: { borderWidth: 2, padding: PADDING - 1, paddingRight: 9 },
  main: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    borderRadius: 11,
  },
  hovered: { backgroundColor: "rgba(255,255,255,0.05)" },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 4 },
});
