/*
 * Draws a season's episodes as a row of cards, each with a still, a code, a running time and a
 * name. The row takes its episodes from the page and marks the one that is open. A press goes
 * through useGoToEpisode, as the previous and next buttons do, while the href gives the card a
 * real address.
 */
import { StyleSheet } from "react-native";
import { MenuPressable } from "../../../../cards/menu/MenuPressable";
import { Row } from "../../../../cards/row/Row";
import { isWatched, runtimeLabel } from "../../../../cards/titleRules";
import { episodeTag, episodeWord } from "../../../../lib/episodeCode";
import { addressOf } from "../../../../navigation/routes/addressOf";
import type { Episode, Title } from "../../../../source/contract/titles";
import { Art } from "../../../../ui/art/Art";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { useTheme } from "../../../../ui/theme/appearance";
import { focusRing } from "../../../../ui/theme/focusLook";
import { colors } from "../../../../ui/theme/tokens";
import { web } from "../../../../ui/theme/web";
import { StillBadge } from "../parts/StillBadge";
import { useGoToEpisode } from "./useGoToEpisode";

/**
 * The row sets the width and the card derives the height from it, so all the cards of a row are
 * equally large.
 */
type EpisodeCardProps = { series: Title; episode: Episode; current: boolean; width: number; onPress: () => void };

const EpisodeCard = ({ series, episode, current, width, onPress }: EpisodeCardProps) => {
  const { accent } = useTheme();
  // A running time may be missing. Empty facts are dropped before the join, or the line would end
  // in a lone dot.
  const facts = [episodeTag(episode), runtimeLabel(episode)];
  // The still is 16 by 9 and rounded to whole pixels: a width of 220 gives 123.75 and so 124, and
  // 300 gives 168.75 and so 169. For the other cards aria-current is undefined and not false,
  // which leaves the attribute out.
  return (
    <MenuPressable
      menu={{ title: series, episode }}
      role="link"
      href={addressOf({ name: "episode", id: series.id, episodeId: episode.id })}
      accessibilityLabel={`Episode ${episodeWord(episode)}, ${episode.name}`}
      aria-current={current || undefined}
      onPress={onPress}
      style={({ hovered, focused }) => [
        styles.card,
        { width, borderRadius: 14 },
        hovered && styles.lifted,
        focusRing(focused, accent.color),
      ]}
    >
      <Box>
        <Art
          uri={episode.still}
          width={width}
          height={Math.round((width * 9) / 16)}
          radius={14}
          style={[
            styles.still,
            current && [styles.current, { borderColor: accent.color }, web({ boxShadow: `0 5px 0 ${accent.deep}` })],
          ]}
        />
        {isWatched(episode) && (
          <StillBadge color={colors.success} size={9}>
            ✓ WATCHED
          </StillBadge>
        )}
      </Box>
      <Box style={styles.text}>
        <T mono size={11} weight="700" color={accent.color}>
          {facts.filter(Boolean).join(" · ")}
        </T>
        <T lines={1} weight="700" size={15}>
          {episode.name}
        </T>
      </Box>
    </MenuPressable>
  );
};

/**
 * The season's name is passed in ready to show, since the page already has a fallback for a season
 * that it can't find.
 */
type MoreEpisodesProps = { series: Title; seasonName: string; episodes: readonly Episode[]; currentId: string };

/** The other episodes of the season. */
export const MoreEpisodes = ({ series, seasonName, episodes, currentId }: MoreEpisodesProps) => {
  // The width goes both to the row as itemWidth and to each card. The two have to be equal, or the
  // row would reckon with cards of another size.
  const { phone } = useLayout();
  const go = useGoToEpisode(series.id);
  const width = phone ? 220 : 300;
  // The open episode stays in the row, so its place among the others can be seen. Keys are the
  // episodes' ids, so a card keeps its identity when the list changes.
  return (
    <Row title={`More from ${seasonName}`} itemWidth={width} testID="episode-more">
      {episodes.map((episode) => (
        <EpisodeCard
          key={episode.id}
          series={series}
          episode={episode}
          current={episode.id === currentId}
          width={width}
          onPress={() => go(episode)}
        />
      ))}
    </Row>
  );
};

/**
 * The order in which the styles are applied matters: current comes after still, so its border of 2
 * and the accent colour replace the thin pale one. A hovered card rises by 3 pixels, and on the
 * web the transition on card makes that a movement, not a jump.
 */
const styles = StyleSheet.create({
  card: { gap: 9, ...web({ transition: "transform 140ms ease" }) },
  lifted: { transform: [{ translateY: -3 }] },
  still: { borderWidth: 1, borderColor: "rgba(255,255,255,0.14)" },
  current: { borderWidth: 2 },
  text: { gap: 3 },
});
