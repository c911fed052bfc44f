import type { ActionResult } from "../../../source/contract/extensions";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/** What came of an action, and of which row when that is gone. */
export type RowAnswer = ActionResult & { id: string; title: string };

export const AnswerText = ({ answer, prefix = "" }: { answer: ActionResult; prefix?: string }) => (
  <T role="status" size={13} color={answer.ok ? colors.success : colors.warning}>
    {prefix + answer.message}
  </T>
);
