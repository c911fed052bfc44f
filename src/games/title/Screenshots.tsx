/*
 * Lays a game's screenshots out in a titled row, sized by the card scale except on phones.
 */
import { useCardScale } from "../../cards/parts/useCardScale";
import { Row } from "../../cards/row/Row";
import { Art } from "../../ui/art/Art";

/** What a game looks like, picture by picture. */
export const Screenshots = ({ name, urls }: { name: string; urls: readonly string[] }) => {
  const { phone, scaled } = useCardScale();
  // Both sizes are close to 16:9. The row gets the same width as its pictures, so change them
  // together.
  const width = phone ? 260 : scaled(420);
  const height = phone ? 146 : scaled(236);
  return (
    <Row title="Screenshots" itemWidth={width}>
      {urls.map((url, place) => (
        <Art
          key={url}
          uri={url}
          alt={`${name}, screenshot ${place + 1}`}
          width={width}
          height={height}
          fit="contain"
          radius={12}
        />
      ))}
    </Row>
  );
};
