/*
 * Lays out one tile for each entry of `GENRES`, wrapped into rows, each leading to a page of its
 * own. The tile width is worked out from the screen width, and the user's accent colours the icon,
 * the wash, the hovered border and the focus ring. One `Route` per tile serves both the link's
 * address and the press, so the two lead to the same place.
 */
import { StyleSheet } from "react-native";
import { GradientFill } from "../../../navigation/page/GradientFill";
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import type { Route } from "../../../navigation/routes/Route";
import { GENRES } from "../../../source/genres";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Icon, type IconName } from "../../../ui/icons/Icon";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { filledRow } from "../../../ui/metrics/cardGrid";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { focusRing } from "../../../ui/theme/focusLook";
import { glass } from "../../../ui/theme/glass";
import { web } from "../../../ui/theme/web";

/**
 * Used both to work out the tile width and to space the tiles. The two must agree, or a row would
 * no longer come out filled.
 */
const GAP = 12;

/**
 * Keyed by the genre's label, exactly as written in `GENRES`. A label without an entry here gets
 * the "film" icon.
 */
const ICONS: Record<string, IconName> = {
  Comedy: "star",
  "Sci-Fi": "star",
  Anime: "tv",
  Animation: "tv",
  Fantasy: "star",
  Romance: "heart",
  Crime: "search",
  Mystery: "search",
  Family: "user",
  Documentary: "info",
};

/** The accent's wash grows stronger over four tiles, and begins anew. */
const washOf = (place: number) => 0.18 + 0.05 * (place % 4);

/**
 * The wash depends on a tile's place in the list, not on its row: places 0 to 3 get 0.18, 0.23,
 * 0.28 and 0.33, and place 4 starts at 0.18 again.
 */
export const GenreTiles = () => {
  const { accent } = useTheme();
  const { phone, width, gutter } = useLayout();
  const { anime } = useFeatures();
  const { navigate } = useRouter();
  // The tiles share the screen width less a gutter on either side: 1000 with gutters of 40 leaves
  // 920 for tiles and gaps.
  const { cardW } = filledRow(width - 2 * gutter, GAP, 200, phone ? 2 : undefined);
  // Anime has a page of its own only where the `anime` feature is present; otherwise it opens as
  // an ordinary genre, like the rest.
  const tiles = GENRES.map(({ label }) => ({
    label,
    page: (label === "Anime" && anime ? { name: "anime" } : { name: "genre", genre: label }) as Route,
  }));
  return (
    <Box style={styles.block}>
      <Eyebrow>BROWSE BY GENRE</Eyebrow>
      <Box style={styles.tiles}>
        {tiles.map(({ label, page }, place) => (
          <Tap
            key={label}
            role="button"
            accessibilityLabel={`Browse ${label}`}
            href={addressOf(page)}
            onPress={() => navigate(page)}
            style={({ hovered, focused }) => [
              styles.tile,
              { width: cardW },
              hovered && { borderColor: accent.color },
              focusRing(focused, accent.color),
            ]}
          >
            <GradientFill
              gradients={[
                {
                  angle: 135,
                  color: accent.color,
                  stops: [
                    [washOf(place), 0],
                    [0, 70],
                  ],
                },
              ]}
              style={styles.wash}
            />
            <Icon name={ICONS[label] ?? "film"} size={20} color={accent.color} />
            <T weight="700" size={17} lines={1}>
              {label}
            </T>
          </Tap>
        ))}
      </Box>
    </Box>
  );
};

/**
 * The wash's corners are rounded one pixel less than the tile's.
 */
const styles = StyleSheet.create({
  block: { gap: 12 },
  tiles: { flexDirection: "row", flexWrap: "wrap", gap: GAP },
  tile: {
    ...glass(0.4, 20),
    height: 84,
    justifyContent: "space-between",
    padding: 14,
    borderRadius: 16,
    ...web({ cursor: "pointer", transition: "border-color 120ms ease" }),
  },
  wash: { borderRadius: 15 },
});
