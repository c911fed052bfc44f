/*
 * Draws the small level-three heading that stands above a list in the release notes.
 */
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

export const ListHeading = ({ children }: { children: string }) => (
  <T role="heading" aria-level={3} mono size={11} weight="700" color={colors.muted}>
    {children}
  </T>
);
