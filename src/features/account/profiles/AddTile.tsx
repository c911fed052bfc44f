/*
 * Draws the tile that adds a profile: a key with a dashed frame around a plus sign, in the place
 * where a profile's tile has its picture. It keeps no state, and takes its measures and shared
 * styles from the same modules as the profile tiles, so that they line up.
 */
import { StyleSheet, View } from "react-native";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import type { TileSize } from "./tileSize";
import { tileStyles } from "./tileStyles";

type AddTileProps = { measures: TileSize; blocked: boolean; takesFocus: boolean; onPress: () => void };

/**
 * The corner radius follows the picture: 80 wide gives 20. The label has just two sizes: a `size`
 * of 120 still gets 14, and 121 gets 17.
 */
export const AddTile = ({ measures: { size, width, height, picture }, blocked, takesFocus, onPress }: AddTileProps) => (
  <View role="listitem" style={[tileStyles.item, { width }]}>
    <Keycap
      testID="add-profile"
      accessibilityLabel="Add profile"
      disabled={blocked}
      preferFocus={takesFocus}
      onPress={onPress}
      width={width}
      style={[tileStyles.key, { height }]}
    >
      <Box style={[styles.frame, { width: picture, height: picture, borderRadius: picture / 4 }]}>
        <T size={0.3 * size} weight="500" color={colors.textSoft}>
          +
        </T>
      </Box>
      <T lines={1} weight="700" size={size > 120 ? 17 : 14}>
        Add profile
      </T>
    </Keycap>
  </View>
);

const styles = StyleSheet.create({
  frame: {
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 2,
    borderStyle: "dashed",
    borderColor: colors.lineStrong,
  },
});
