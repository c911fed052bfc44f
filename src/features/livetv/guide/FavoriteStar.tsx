/*
 * A star button that adds a channel to the favourites or takes it out. Its sign and its label
 * follow the toggle's state rather than the channel directly, and the label names what a press
 * will do, not how things stand.
 */
import { useOptimisticToggle } from "../../../cards/buttons/useOptimisticToggle";
import type { Channel } from "../../../source/contract/livetv";
import { useSource } from "../../../source/SourceProvider";
import { Tap } from "../../../ui/press/Tap";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { keyStyles } from "./keyStyles";
import { rowFocus } from "./rowFocus";

export const FavoriteStar = ({ channel }: { channel: Channel }) => {
  const source = useSource();
  const { accent } = useTheme();
  const { id, name, favorite } = channel;
  // The source is told the state to set, not to flip the present one, so sending the same request
  // twice has the same result.
  const [on, toggle] = useOptimisticToggle(favorite, (next) => source.setChannelFavorite(id, next), id);
  return (
    <Tap
      role="button"
      name={`favorite ${id}`}
      testID="channel-favorite"
      accessibilityLabel={on ? `Remove ${name} from favourites` : `Add ${name} to favourites`}
      style={({ focused, hovered }) => [keyStyles.small, hovered && keyStyles.hovered, rowFocus(focused, accent.color)]}
      onPress={toggle}
    >
      <T size={19} color={on ? colors.warning : colors.faint}>
        {on ? "★" : "☆"}
      </T>
    </Tap>
  );
};
