import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/** The small line over a group of the picker. */
export const Note = ({ children }: { children: string }) => (
  <T mono size={11} weight="700" color={colors.muted}>
    {children}
  </T>
);
