/*
 * Stacks the closing rows of a title's page: cast, trailers, reviews and similar titles. Cast and
 * trailers come with the title and reviews from the caller, while similar titles are loaded here
 * by the title's id. Cast, trailers and similar titles are left out when empty; the reviews row is
 * rendered in any case and gets the list as it is.
 */
import { LandscapeCard } from "../../../../cards/LandscapeCard";
import { Row } from "../../../../cards/row/Row";
import { useOpenTitle } from "../../../../cards/useOpenTitle";
import type { Review, Title } from "../../../../source/contract/titles";
import { query } from "../../../../source/query/query";
import { useQuery } from "../../../../source/query/useQuery";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { ReviewsRow } from "../reviews/ReviewsRow";
import { CastRow } from "./CastRow";
import { TrailerCard } from "./TrailerCard";

const Similar = ({ titles }: { titles: readonly Title[] }) => {
  const open = useOpenTitle();
  const { phone } = useLayout();
  const width = phone ? 200 : 300;
  return (
    <Row title="More like this" itemWidth={width}>
      {titles.map((title) => (
        <LandscapeCard key={title.id} title={title} width={width} onPress={open} />
      ))}
    </Row>
  );
};

/** None until the title is known. */
const similarQuery = (titleId: string | undefined) =>
  query<Title[]>({
    key: "similar",
    deps: [titleId],
    // Without an id this resolves to an empty list and does not ask the source.
    load: async (source) => (titleId ? source.getSimilar(titleId) : []),
  });

/**
 * The caller owns the reviews and what happens when one is opened; this component passes both on.
 */
type TitleRowsProps = { title: Title; reviews: readonly Review[]; onReview: (id: string) => void };

/** The rows at the end of a title's page, each once it has something to show. */
export const TitleRows = ({ title, reviews, onReview }: TitleRowsProps) => {
  const { phone } = useLayout();
  // Until there is data the list is empty, so the row of similar titles is absent at first and
  // joins at the end, below the rows already drawn.
  const { data: similar = [] } = useQuery(similarQuery(title.id));
  // Used for the row and for its cards, which must agree on the width.
  const trailerWidth = phone ? 240 : 320;
  return (
    <Box style={{ gap: phone ? 24 : 34, paddingTop: phone ? 26 : 40 }}>
      {title.cast.length > 0 && <CastRow people={title.cast} />}
      {title.trailers.length > 0 && (
        <Row title="Trailers" itemWidth={trailerWidth}>
          {title.trailers.map((trailer) => (
            <TrailerCard
              key={trailer.id}
              titleId={title.id}
              titleArt={title.backdrop || title.thumb}
              trailer={trailer}
              width={trailerWidth}
            />
          ))}
        </Row>
      )}
      <ReviewsRow reviews={reviews} onOpen={onReview} />
      {similar.length > 0 && <Similar titles={similar} />}
    </Box>
  );
};
