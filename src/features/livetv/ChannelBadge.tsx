import { useState } from "react";
import { StyleSheet } from "react-native";
import type { Channel } from "../../source/contract/livetv";
import { Art } from "../../ui/art/Art";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { useTheme } from "../../ui/theme/appearance";
import { ledText } from "../../ui/theme/styles";
import { colors } from "../../ui/theme/tokens";

type Size = "sm" | "md";

const LOGO = { sm: { width: 72, height: 44 }, md: { width: 88, height: 52 } };
const NUMBER = { sm: { width: 52, height: 36 }, md: { width: 64, height: 44 } };
const MARGIN = 6;

const ChannelNumber = ({ channel, size = "md" }: { channel: Pick<Channel, "number">; size?: Size }) => {
  const { accent } = useTheme();
  return (
    <Box style={[styles.box, NUMBER[size]]}>
      <T mono lines={1} size={size === "sm" ? 14 : 17} style={ledText(accent.color)}>
        {channel.number || "·"}
      </T>
    </Box>
  );
};

/** A channel's logo, or its number where it has none. */
export const ChannelBadge = ({ channel, size = "md" }: { channel: Channel; size?: Size }) => {
  const [failed, setFailed] = useState<string>();
  const { width, height } = LOGO[size];
  if (!channel.logo || failed === channel.logo) {
    return (
      <Box style={[styles.place, { width }]}>
        <ChannelNumber channel={channel} size={size} />
      </Box>
    );
  }
  return (
    <Box style={[styles.box, LOGO[size]]}>
      <Art
        uri={channel.logo}
        alt=""
        fit="contain"
        placeholder={false}
        width={width - 2 * MARGIN}
        height={height - 2 * MARGIN}
        onError={() => setFailed(channel.logo)}
      />
    </Box>
  );
};

const styles = StyleSheet.create({
  place: { alignItems: "center" },
  box: {
    flexShrink: 0,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 10,
    backgroundColor: colors.well,
  },
});
