import { StyleSheet } from "react-native";
import { Art } from "../art/Art";
import { useFailedArt } from "../art/useFailedArt";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";

type AvatarProps = { name: string; color?: string; size?: number; image?: string };

// By character, since a name may start with a sign that takes two code units.
const initial = (name: string) => [...name.trim()][0]?.toUpperCase() ?? "";

/** A user's tile. It only decorates: the name stands beside it or on the control that holds it. */
export const Avatar = ({ name, color = "#9d50bb", size = 32, image }: AvatarProps) => {
  const { failed, fail } = useFailedArt(image);
  const shown = image && !failed;
  return (
    <Box
      aria-hidden
      style={[
        styles.tile,
        { width: size, height: size, borderRadius: size / 4, backgroundColor: shown ? "transparent" : color },
      ]}
    >
      {shown ? (
        <Art uri={image} width={size} height={size} placeholder={false} sudden onError={fail} />
      ) : (
        <T size={0.45 * size} weight="700">
          {initial(name)}
        </T>
      )}
    </Box>
  );
};

const styles = StyleSheet.create({ tile: { alignItems: "center", justifyContent: "center", overflow: "hidden" } });
