import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";

/** How many titles a page lists, below its heading. */
export const CountLine = ({ children, testID }: { children: string; testID?: string }) => (
  <T role="status" mono shadow size={12} weight="700" color={colors.textSoft} testID={testID}>
    {children}
  </T>
);
