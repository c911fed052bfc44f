/*
 * Fills a page with the reason for a failed load, put into a sentence from the error, and a key
 * that asks for the first focus and calls onRetry.
 */
import { failureSentence } from "../../../lib/failureReason";
import { PageMessage } from "../../../navigation/PageMessage";
import { Keycap } from "../../../ui/kit/Keycap";

type HomeFailedProps = { error: unknown; onRetry: () => void };

/** Home whose server tells nothing of what it has. */
export const HomeFailed = ({ error, onRetry }: HomeFailedProps) => (
  <PageMessage title="Home didn't load" text={failureSentence(error)} testID="home-failed">
    <Keycap icon="refresh" label="Try again" variant="primary" preferFocus onPress={onRetry} />
  </PageMessage>
);
