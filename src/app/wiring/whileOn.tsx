import type { ComponentType } from "react";
import type { Features } from "../../source/contract/features";
import { useFeatures } from "../../source/hooks/useFeatures";

/** A part that is drawn while the server offers a feature. Others are spared its code. */
export const whileOn =
  <Props extends object>(feature: keyof Features, Part: ComponentType<Props>) =>
  (props: Props) =>
    useFeatures()[feature] === true && <Part {...props} />;
