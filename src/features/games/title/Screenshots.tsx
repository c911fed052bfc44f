/*
 * Lays out a game's pictures in a titled row, each in a focusable frame that gets a ring in the
 * theme's accent color. The addresses also serve as React keys, so they need to be distinct.
 */
import { Row } from "../../../cards/row/Row";
import { Art } from "../../../ui/art/Art";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import { useTheme } from "../../../ui/theme/appearance";
import { focusRing } from "../../../ui/theme/focusLook";

/** What a game looks like, picture by picture. Each takes the focus, so that keys and remotes reach the last one. */
export const Screenshots = ({ name, urls }: { name: string; urls: readonly string[] }) => {
  const { accent } = useTheme();
  const { phone } = useLayout();
  // Goes to the row as its item width too, so that both agree.
  const width = phone ? 260 : 420;
  // Both sizes are close to 16:9: 420 × 9 / 16 is 236.25. Pictures of another shape are fitted
  // inside whole.
  const height = phone ? 146 : 236;
  return (
    <Row title="Screenshots" itemWidth={width}>
      {urls.map((url, place) => (
        <Tap
          key={url}
          role="img"
          accessibilityLabel={`${name}, screenshot ${place + 1}`}
          style={({ focused }) => [
            { width, height, borderRadius: 12, overflow: "hidden" },
            focusRing(focused, accent.color),
          ]}
        >
          <Art uri={url} width={width} height={height} fit="contain" radius={12} />
        </Tap>
      ))}
    </Row>
  );
};
