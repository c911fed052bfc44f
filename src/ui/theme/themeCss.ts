import { rgba } from "./color";
import { channelsOrGlass, DEFAULT_GLASS_LIFT, DEFAULT_THEME, THEMES, type ThemeVars } from "./themes";

/** Colours, numbers and gradients need no other signs; a brace or a colon would let a value bring rules of its own. */
const PLAIN_VALUE = /^[\w #(),.%-]+$/;

const isPlain = (value: unknown) => PLAIN_VALUE.test(String(value));

/** Themes come from documents that the server and the device hold, and end up in the page's style sheet. */
const withPlainValues = (vars: ThemeVars): ThemeVars =>
  Object.fromEntries(
    Object.entries({ ...THEMES[DEFAULT_THEME], ...vars }).map(([field, value]) => [
      field,
      isPlain(value) ? value : (THEMES[DEFAULT_THEME] as Record<string, unknown>)[field],
    ]),
  ) as ThemeVars;

/** One fill for each whole percent of opacity that a panel may ask for. */
const glassSteps = (
  { glassRgb, glassK, glassMin }: Pick<ThemeVars, "glassRgb" | "glassK" | "glassMin">,
  prefix: string,
  lift: number,
) =>
  Array.from({ length: 101 }, (_, step) => {
    const alpha = step === 0 ? 0 : Math.min(1, Math.max(glassMin, (step / 100) * glassK) + lift);
    return `${prefix}-${step}:rgba(${glassRgb},${alpha.toFixed(3)});`;
  }).join("");

const declare = (properties: Record<string, string | number | undefined>) =>
  Object.entries(properties)
    .filter(([, value]) => value !== undefined)
    .map(([property, value]) => `${property}:${value};`)
    .join("");

/** The style sheet that sets a theme's custom properties. */
export const themeCss = (theme: ThemeVars) => {
  const vars = withPlainValues(theme);
  const { glassLift = DEFAULT_GLASS_LIFT, liveBlur = true } = vars;
  const root = declare({
    "--vm-bg": vars.bg,
    "--vm-line": vars.line,
    "--vm-line-strong": vars.lineStrong,
    "--vm-key-bg": vars.keyBg,
    "--vm-key-fill": vars.keyFill,
    "--vm-wall-k": vars.wallK,
    "--vm-blur-k": vars.blurK,
    "--vm-saturate": vars.saturate,
    "--vm-aurora": vars.aurora,
    "--vm-veil": vars.veil,
    "--vm-glass-edge": vars.glassEdge,
    "--vm-glass-sheen": vars.glassSheen,
  });
  // Without a blur behind them panels are more solid, and the top bar gets a fill.
  const still =
    declare({ "--vm-live-glass": "none", "--vm-scrim-fill": rgba(channelsOrGlass(vars.bg), 0.7) }) +
    glassSteps(vars, "--vm-glass", glassLift);
  const steps = liveBlur ? glassSteps(vars, "--vm-glass", 0) : still;
  const tint = glassSteps(vars, "--vm-tint", glassLift);
  return `:root{${root}${steps}${tint}}body{background:${vars.bg};}@media (prefers-reduced-transparency: reduce){:root{${still}}}`;
};
