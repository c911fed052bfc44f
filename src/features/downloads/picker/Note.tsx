import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/** The small line over a group of the picker. */
export const Note = ({ children, color = colors.muted }: { children: string; color?: string }) => (
  <T mono size={11} weight="700" color={color}>
    {children}
  </T>
);
