import { Tap } from "../ui/press/Tap";
import { useTheme } from "../ui/theme/appearance";
import { focusRing } from "../ui/theme/focusLook";
import { BrandMark } from "./BrandMark";
import { useRouter } from "./Router";
import { addressOf } from "./routes/addressOf";
import { HOME } from "./routes/Route";

export const Brand = ({ height = 40 }: { height?: number }) => {
  const { navigate } = useRouter();
  const { accent } = useTheme();
  return (
    <Tap
      role="link"
      accessibilityLabel="Velmoria home"
      href={addressOf(HOME)}
      onPress={() => navigate(HOME)}
      style={({ focused }) => [{ borderRadius: 8 }, focusRing(focused, accent.color)]}
    >
      <BrandMark width={4 * height} height={height} />
    </Tap>
  );
};
