/*
 * Shows a score as stars, with a half where the rest is 0.5 or more, so that 3.7 gives three and a
 * half, and a dash where it is null.
 */
import type { Version } from "../../../../source/contract/titles";
import { T } from "../../../../ui/primitives/T";
import { useTheme } from "../../../../ui/theme/appearance";
import { colors } from "../../../../ui/theme/tokens";

export const Stars = ({ score }: Pick<Version, "score">) => {
  const { accent } = useTheme();
  if (score === null) {
    return (
      <T mono size={12} color={colors.faint}>
        —
      </T>
    );
  }
  const whole = Math.floor(score);
  return (
    <T role="img" aria-label={`${score} out of 5`} size={13} color={accent.color}>
      {`${"★".repeat(whole)}${score - whole >= 0.5 ? "½" : ""}`}
    </T>
  );
};
