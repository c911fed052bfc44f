import { LandscapeCard } from "../../../../cards/LandscapeCard";
import { useCardScale } from "../../../../cards/parts/useCardScale";
import { Row } from "../../../../cards/row/Row";
import { useOpenTitle } from "../../../../cards/useOpenTitle";
import type { Title } from "../../../../source/contract/titles";

export const Similar = ({ titles }: { titles: readonly Title[] }) => {
  const open = useOpenTitle();
  const { phone, scaled } = useCardScale();
  const width = phone ? 200 : scaled(300);
  return (
    <Row title="More like this" itemWidth={width}>
      {titles.map((title) => (
        <LandscapeCard key={title.id} title={title} width={width} onPress={open} />
      ))}
    </Row>
  );
};
