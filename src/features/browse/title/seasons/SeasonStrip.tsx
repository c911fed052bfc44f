/*
 * Shows the seasons of a series as a sideways strip of poster tiles that act as tabs. The parent
 * holds the chosen id; a press reports the whole season, and the new id comes back as a prop. The
 * position of the chosen tile, with the tile width and gap, goes to a hook whose result is spread
 * onto the scroller. Sizes and gaps therefore have to be the same in that call and in the styles.
 */
import { StyleSheet } from "react-native";
import type { Season } from "../../../../source/contract/titles";
import { Art } from "../../../../ui/art/Art";
import { Tap } from "../../../../ui/press/Tap";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { Scroller } from "../../../../ui/scroll/Scroller";
import { useTheme } from "../../../../ui/theme/appearance";
import { focusOutline, nativeFocus } from "../../../../ui/theme/focusLook";
import { colors } from "../../../../ui/theme/tokens";
import { web } from "../../../../ui/theme/web";
import { useShowSelected } from "./useShowSelected";

type SeasonTileProps = { season: Season; selected: boolean; width: number; onPress: () => void };

const SeasonTile = ({ season, selected, width, onPress }: SeasonTileProps) => {
  const { accent } = useTheme();
  // Posters are 2:3, so the default width of 116 gives a height of 174.
  const height = Math.round(width * 1.5);
  // The stated count wins over the number of episodes at hand, even when it is 0. A count of 0
  // hides the line below the name.
  const count = season.episodeCount ?? season.episodes.length;
  return (
    <Tap
      role="tab"
      aria-selected={selected}
      accessibilityLabel={season.name}
      onPress={onPress}
      style={({ hovered, focused }) => {
        // The focus colour replaces the tile's border when there is one. Hover lifts a tile by 3
        // pixels unless it is the chosen one. Lift and scale share one transform, because a second
        // transform in a later style would replace the first instead of adding to it.
        const { borderColor, scale } = nativeFocus(focused, colors.text);
        return [
          styles.tile,
          { width, height },
          selected && web({ boxShadow: `0 0 18px ${accent.glow(0.3)}` }),
          borderColor && { borderColor },
          { transform: [{ translateY: hovered && !selected ? -3 : 0 }, { scale }] },
          focusOutline(focused, accent.color),
        ];
      }}
    >
      <Art uri={season.image} width={width} height={height} style={styles.picture} />
      <Box style={styles.shade} />
      <Box style={styles.text}>
        <Box style={[styles.label, { backgroundColor: selected ? accent.color : "rgba(16,19,26,0.78)" }]}>
          <T size={11} weight="700" lines={2} color={selected ? colors.onAccent : colors.text}>
            {season.name}
          </T>
        </Box>
        {count > 0 && (
          <T mono size={10} weight="700" color={colors.textSoft} shadow>
            {`${count} EP`}
          </T>
        )}
      </Box>
      {selected && <Box style={[styles.ring, { borderColor: accent.color }]} />}
    </Tap>
  );
};

type SeasonStripProps = {
  seasons: readonly Season[];
  /**
   * Undefined, or an id that no season has, leaves every tile unselected.
   */
  selectedId: string | undefined;
  onSelect: (season: Season) => void;
  width?: number;
};

/** The posters of a series' seasons, one of which is chosen. */
export const SeasonStrip = ({ seasons, selectedId, onSelect, width = 116 }: SeasonStripProps) => {
  // This is -1 when no season matches, and the hook receives it as it is.
  const selected = seasons.findIndex(({ id }) => id === selectedId);
  // From one tile to the next it is width plus gap, 116 + 12 = 128, so the third tile starts 256
  // after the first.
  const scrolling = useShowSelected(selected, { width, gap: GAP });
  return (
    <Scroller
      {...scrolling}
      horizontal
      role="tablist"
      accessibilityLabel="Seasons"
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.tiles}
    >
      {seasons.map((season) => (
        <SeasonTile
          key={season.id}
          season={season}
          selected={season.id === selectedId}
          width={width}
          onPress={() => onSelect(season)}
        />
      ))}
    </Scroller>
  );
};

/**
 * Read by the scrolling hook as well as the styles; a gap written directly into the styles would
 * put the two out of step.
 */
const GAP = 12;
/** What scrolls one way is cut off the other way, too, so the glow of a lit tile needs room of its own. */
const GLOW = 12;

/**
 * The negative margin cancels the padding for the glow, so the first poster lines up with what
 * surrounds the strip. Absolute children are placed inside the tile's border of 1, which is why
 * picture and ring start at -1: that way they cover the border too. The dark gradient behind the
 * text is applied on the web alone.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0, margin: -GLOW },
  tiles: { gap: GAP, padding: GLOW },
  tile: {
    overflow: "hidden",
    borderRadius: 14,
    borderWidth: 1,
    borderColor: "rgba(255,255,255,0.18)",
    ...web({ transition: "transform 140ms ease, border-color 140ms ease" }),
  },
  picture: { position: "absolute", left: -1, top: -1 },
  // Over the tile instead of around it, so that nothing in it moves.
  ring: { position: "absolute", left: -1, right: -1, top: -1, bottom: -1, borderWidth: 3, borderRadius: 14 },
  shade: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    height: "45%",
    ...web({ backgroundImage: "linear-gradient(180deg, rgba(6,8,12,0), rgba(6,8,12,0.85))" }),
  },
  text: { position: "absolute", left: 7, right: 7, bottom: 7, alignItems: "flex-start", gap: 4 },
  label: { maxWidth: "100%", paddingHorizontal: 7, paddingVertical: 4, borderRadius: 8 },
});
