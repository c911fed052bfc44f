/*
 * Shows a list of titles as a row of landscape cards that open on press. The width, 200 on phones
 * and 300 elsewhere, goes to the row as well as the cards and has to match in both.
 */
import { LandscapeCard } from "../../../../cards/LandscapeCard";
import { Row } from "../../../../cards/row/Row";
import { useOpenTitle } from "../../../../cards/useOpenTitle";
import type { Title } from "../../../../source/contract/titles";
import { useLayout } from "../../../../ui/metrics/useLayout";

export const Similar = ({ titles }: { titles: readonly Title[] }) => {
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
