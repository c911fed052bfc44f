/*
 * Draws titles as a row of poster cards that share one width and one handler for opening them.
 */
import type { ReactNode } from "react";
import { PosterCard } from "../../cards/PosterCard";
import { Row } from "../../cards/row/Row";
import { useOpenTitle } from "../../cards/useOpenTitle";
import type { Title } from "../../source/contract/titles";

type PosterRowProps = {
  heading: string;
  titles: readonly Title[];
  /** A card's width. */
  width: number;
  action?: ReactNode;
  testID: string;
};

/** A row of posters; nothing when there are none. */
export const PosterRow = ({ heading, titles, width, action, testID }: PosterRowProps) => {
  // Called before the return for an empty list, since React needs the same hooks in the same order
  // on every render.
  const open = useOpenTitle();
  if (titles.length === 0) return null;
  return (
    <Row title={heading} itemWidth={width} action={action} testID={testID}>
      {titles.map((title) => (
        <PosterCard key={title.id} title={title} width={width} onPress={open} />
      ))}
    </Row>
  );
};
