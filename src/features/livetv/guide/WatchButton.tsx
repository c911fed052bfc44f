/*
 * A small play button that opens a channel's live page. It is a link with a real address, and a
 * press goes through the app's own router.
 */
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import type { Route } from "../../../navigation/routes/Route";
import type { Channel } from "../../../source/contract/livetv";
import { Icon } from "../../../ui/icons/Icon";
import { Tap } from "../../../ui/press/Tap";
import { useTheme } from "../../../ui/theme/appearance";
import { keyStyles } from "./keyStyles";
import { rowFocus } from "./rowFocus";

/** Turns a channel on, whatever it shows. */
export const WatchButton = ({ channel }: { channel: Channel }) => {
  const { navigate } = useRouter();
  const { accent } = useTheme();
  // One route serves both the address and the press, so the two can't lead to different places. It
  // names only the channel, so no programme has to be known for it.
  const route: Route = { name: "watch-live", channelId: channel.id };
  return (
    <Tap
      role="link"
      testID="channel-play"
      accessibilityLabel={`Watch ${channel.name}`}
      href={addressOf(route)}
      style={({ focused, hovered }) => [keyStyles.small, hovered && keyStyles.hovered, rowFocus(focused, accent.color)]}
      onPress={() => navigate(route)}
    >
      <Icon name="play" size={17} color={accent.color} />
    </Tap>
  );
};
