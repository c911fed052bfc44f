/*
 * Draws one row of home, with the kind of the row choosing the card, its width and what a press
 * opens. cardsOf joins the row's items with the titles that have been read, and `draw` turns each
 * pair into a card. Begun and next-up cards open their title at an episode, while the others go
 * through useOpenTitle. The memo relies on sameHomeRow, so a prop which that function doesn't
 * compare won't cause a new draw.
 */
import { memo, useCallback } from "react";
import { ContinueCard } from "../../../cards/ContinueCard";
import { LandscapeCard } from "../../../cards/LandscapeCard";
import { PosterCard } from "../../../cards/PosterCard";
import { Row } from "../../../cards/row/Row";
import { nextEpisode } from "../../../cards/titleRules";
import { useOpenTitle } from "../../../cards/useOpenTitle";
import { shortEpisodeCode } from "../../../lib/episodeCode";
import { useRouter } from "../../../navigation/Router";
import type { HomeRowKind } from "../../../source/contract/home";
import type { Progress, Title } from "../../../source/contract/titles";
import { useLayout } from "../../../ui/metrics/useLayout";
import { useCardWidth } from "../rowWidths";
import { cardsOf, type HomeCard, type HomeRowProps, sameHomeRow } from "./homeRow";

/** Names the episode that a series goes on with: "S2 · E5 · THE LONG WAY". */
const nextCaption = (series: Title) => {
  // A series without a next episode gives no caption at all, rather than a lone separator.
  const next = nextEpisode(series);
  return next && `${shortEpisodeCode(next, " · ")} · ${next.name.toUpperCase()}`;
};

/** The shape of each row's cards, and their width on phones and elsewhere. */
const CARDS: Record<HomeRowKind, Parameters<typeof useCardWidth>> = {
  continue: ["landscape", 220, 290],
  landscape: ["landscape", 220, 300],
  posters: ["poster", 104, 150],
  top10: ["poster", 104, 150],
};

/** One row of home, with what has come of its titles. */
export const HomeRowView = memo(({ row, titles, startFocus, inView }: HomeRowProps) => {
  const { phone } = useLayout();
  // The fallback serves a kind that isn't in the table at run time; such a row is drawn with
  // posters by the switch below as well.
  const width = useCardWidth(...(CARDS[row.kind] ?? CARDS.posters));
  const open = useOpenTitle();
  const { navigate } = useRouter();
  const openBegun = useCallback(
    ({ id }: Title, progress?: Progress) => navigate({ name: "title", id, episodeId: progress?.episodeId }),
    [navigate],
  );
  const openNext = useCallback(
    (series: Title) => navigate({ name: "title", id: series.id, episodeId: nextEpisode(series)?.id }),
    [navigate],
  );

  // Told by the row's id, since its kind is shared with other landscape rows.
  const isNextUp = row.id === "nextup";
  const draw = ({ item, title }: HomeCard, place: number) => {
    const common = { title, width, preferFocus: startFocus && place === 0 };
    switch (row.kind) {
      // A series can be here twice with different episodes, so the episode is part of the key. The
      // title's id alone would give two cards the same key.
      case "continue":
        return (
          <ContinueCard
            {...common}
            key={`${title.id}-${item.progress?.episodeId ?? ""}`}
            progress={item.progress}
            image={item.image}
            highlighted={place === 0 && !phone}
            menuContext="continue"
            onPress={openBegun}
          />
        );
      // A caption that came with the item wins; the next episode is worked out only for next up.
      case "landscape":
        return (
          <LandscapeCard
            {...common}
            key={title.id}
            image={item.image}
            caption={item.caption ?? (isNextUp ? nextCaption(title) : undefined)}
            onPress={isNextUp ? openNext : open}
          />
        );
      // The rank counts the cards drawn and not the items sent: if the first item's title is gone,
      // the second item becomes number 1.
      default:
        return (
          <PosterCard {...common} key={title.id} rank={row.kind === "top10" ? place + 1 : undefined} onPress={open} />
        );
    }
  };

  return (
    <Row title={row.title} itemWidth={width} inView={inView} testID={`row-${row.id}`}>
      {cardsOf(row, titles).map(draw)}
    </Row>
  );
}, sameHomeRow);
