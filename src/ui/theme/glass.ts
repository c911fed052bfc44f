import type { ViewStyle } from "react-native";
import { clamp } from "../../lib/clamp";
import { isTizenBuild, isWeb } from "../metrics/platform";
import { DEFAULT_GLASS_LIFT } from "./themes";
import { colors } from "./tokens";
import { web } from "./web";

type Layers = { shadow?: string; image?: string };

export const GLASS_EDGE_COLOR = "rgba(255,255,255,0.12)";
export const GLASS_SHEEN_COLOR = "rgba(255,255,255,0.07)";

/** Televisions and phones draw no live blur, so glass needs a fill that text can stand on. */
const LEAST_SOLID_ALPHA = 0.85;

const EDGE = `inset 0 1px 0 var(--vm-glass-edge, ${GLASS_EDGE_COLOR})`;
const SHEEN = `linear-gradient(135deg, var(--vm-glass-sheen, ${GLASS_SHEEN_COLOR}), rgba(255,255,255,0) 55%)`;

const layered = (...layers: (string | undefined)[]) => layers.filter(Boolean).join(", ");

const asGiven = ({ shadow, image }: Layers) =>
  web({ ...(shadow && { boxShadow: shadow }), ...(image && { backgroundImage: image }) });

/** The highlight along the top edge and the sheen, together with the caller's own layers. */
export const glassSheen = (layers: Layers = {}): ViewStyle =>
  isTizenBuild()
    ? asGiven(layers)
    : web({ boxShadow: layered(layers.shadow, EDGE), backgroundImage: layered(layers.image, SHEEN) });

/** A filter on what lies behind, which themes and reduced transparency switch off. */
export const liveBackdrop = (filter: string): ViewStyle => {
  const switched = `var(--vm-live-glass, ${filter})`;
  return web({ backdropFilter: switched, WebkitBackdropFilter: switched });
};

const fill = (alpha: number) => `rgba(${colors.glassFill},${alpha})`;

/** For panels that float over text: where nothing behind them is blurred, it would mix with their own. */
export const alphaOverText = (alpha: number) => (isWeb && !isTizenBuild() ? alpha : 0.98);

export const glass = (
  alpha = 0.45,
  blur = 26,
  { live = false, ...layers }: Layers & { live?: boolean } = {},
): ViewStyle => {
  const border = { borderWidth: 1, borderColor: colors.line };
  if (!isWeb || isTizenBuild()) {
    return { ...border, backgroundColor: fill(Math.max(alpha, LEAST_SOLID_ALPHA)), ...asGiven(layers) };
  }
  const step = Math.round(clamp(alpha, 0, 1) * 100);
  if (live) {
    return {
      ...border,
      backgroundColor: `var(--vm-glass-${step}, ${fill(alpha)})`,
      ...asGiven(layers),
      ...liveBackdrop(`blur(calc(${blur}px * var(--vm-blur-k, 1))) saturate(var(--vm-saturate, 1.2))`),
    };
  }
  const lifted = Number(Math.min(1, alpha + DEFAULT_GLASS_LIFT).toFixed(2));
  return { ...border, backgroundColor: `var(--vm-tint-${step}, ${fill(lifted)})`, ...glassSheen(layers) };
};
