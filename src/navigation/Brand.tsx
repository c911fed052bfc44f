/*
 * Draws the brand's word as vector outlines and, for a signed-in user, makes it a link to the home
 * page. The word comes in two paths, one white and one filled with a gradient, which share one
 * coordinate system. Brand sets the size from a single height and decides whether the mark can be
 * pressed.
 */
import { useSession } from "../source/hooks/useSession";
import { Definitions, LinearGradient, Path, Stop, Vector } from "../ui/art/Vector";
import { Tap } from "../ui/press/Tap";
import { Box } from "../ui/primitives/Box";
import { useTheme } from "../ui/theme/appearance";
import { focusRing } from "../ui/theme/focusLook";
import { useRouter } from "./Router";
import { addressOf } from "./routes/addressOf";
import { HOME } from "./routes/Route";

/**
 * Meant to be 4 to 1, like the 416 by 104 view box. In any other ratio the word is fitted whole
 * and kept at the left.
 */
type BrandMarkProps = { width: number; height: number };

// The word's outlines, so that it looks the same before the fonts have come and where there are none.
const VELM =
  "M0 22.3H11.9L26.7 68H26.8L41.6 22.3H53.5L32.3 81.7H21.1ZM59.9 22.3H102.8V32H71.4V47.1H100.3V56.7H71.4V72H102.8V81.7H59.9ZM111.3 22.3H122.8V72H152.6V81.7H111.3ZM158.9 22.3H169.6L187.3 60.7H187.5L205.2 22.3H215.9V81.7H204.8V45.5H204.6L190.9 73.4H183.8L170.2 45.5H170.1V81.7H158.9Z";
/**
 * Begins at x 226.1, where the first part has ended at 215.9, so both paths must stay in the same
 * view box. The gradient runs across this part's own width, from its first letter to its last.
 */
const ORIA =
  "M226.1 72V32L235.8 22.3H266.4L276.2 32V72L266.4 81.7H235.8ZM260.3 71.9 264.6 67.5V36.5L260.3 32.1H242L237.6 36.5V67.5L242 71.9ZM333.1 62V81.7H321.5V64.6L316.4 59H297.9V81.7H286.4V22.3H323.6L332.7 31.5V49.5L326.9 55.3ZM297.9 49.5H318.4L321.3 46.5V34.9L318.4 32H297.9ZM344.1 22.3H355.6V81.7H344.1ZM383.7 22.3H394.3L416 81.7H404.3L399.4 68.6H378.6L373.7 81.7H362ZM396.9 59 389 36.5H388.8L381.2 59Z";

/** The word "VELMORIA". */
const BrandMark = ({ width, height }: BrandMarkProps) => (
  <Box role="img" aria-label="Velmoria">
    <Vector width={width} height={height} viewBox="0 0 416 104" preserveAspectRatio="xMinYMid meet">
      <Definitions>
        <LinearGradient id="brandGradient" x1="0" y1="0" x2="1" y2="0">
          <Stop offset="0" stopColor="#5cc8ff" />
          <Stop offset="1" stopColor="#8f7bff" />
        </LinearGradient>
      </Definitions>
      <Path d={VELM} fill="#fff" />
      <Path d={ORIA} fill="url(#brandGradient)" />
    </Vector>
  </Box>
);

/**
 * The height alone sets the size: the default of 40 gives a mark 160 wide.
 */
export const Brand = ({ height = 40 }: { height?: number }) => {
  const { navigate } = useRouter();
  const { accent } = useTheme();
  // Built once for both returns, so the word looks the same with and without the link.
  const mark = <BrandMark width={4 * height} height={height} />;
  // Before somebody has signed in, it leads nowhere, and would only stand in a remote's way.
  if (useSession() === null) return mark;
  // The href gives the link a real address, while a press goes through the router. The theme's
  // accent colours only the focus ring.
  return (
    <Tap
      role="link"
      accessibilityLabel="Velmoria home"
      href={addressOf(HOME)}
      onPress={() => navigate(HOME)}
      style={({ focused }) => [{ borderRadius: 8 }, focusRing(focused, accent.color)]}
    >
      {mark}
    </Tap>
  );
};
