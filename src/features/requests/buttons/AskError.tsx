/*
 * Shows the text of a failed request, as an alert for screen readers.
 */
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

export const AskError = ({ children }: { children: string }) => (
  <T role="alert" size={13} color={colors.dangerText} testID="request-error">
    {children}
  </T>
);
