import { failureSentence } from "../../lib/failureReason";
import { T } from "../primitives/T";
import { colors } from "../theme/tokens";

export const Problem = ({ text, testID }: { text: string; testID?: string }) => (
  <T role="alert" testID={testID} color={colors.warning}>
    {text}
  </T>
);

/** In the place of what there is nothing of yet: that it loads, or why it doesn't. */
export const NotLoaded = ({ error }: { error: unknown }) =>
  error === undefined ? <T color={colors.muted}>Loading…</T> : <Problem text={failureSentence(error)} />;
