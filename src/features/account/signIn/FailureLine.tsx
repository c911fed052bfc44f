import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/** Why a way to sign in didn't work, right where it was tried. */
export const FailureLine = ({ children, testID }: { children?: string; testID: string }) =>
  children ? (
    <T role="alert" size={14} color={colors.dangerText} testID={testID}>
      {children}
    </T>
  ) : null;
