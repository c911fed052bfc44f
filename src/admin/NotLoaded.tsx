import { failureSentence } from "../lib/failureReason";
import { T } from "../ui/primitives/T";
import { colors } from "../ui/theme/tokens";

export const Problem = ({ text }: { text: string }) => (
  <T role="alert" color={colors.warning}>
    {text}
  </T>
);

/** In the place of what there is nothing of yet: that it loads, or why it doesn't. */
export const NotLoaded = ({ error }: { error: unknown }) =>
  error === undefined ? <T color={colors.muted}>Loading…</T> : <Problem text={failureSentence(error)} />;
