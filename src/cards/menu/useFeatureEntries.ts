import type { TitleMenuEntry, TitleMenuTarget } from "../../navigation/parts/TitleMenuEntry";
import { useFeatureParts } from "../../navigation/parts/useFeatureParts";
import type { AnchorRect } from "../../ui/overlays/anchor";

/** What features add to a title's menu. */
export const useFeatureEntries = (target: TitleMenuTarget, anchor: AnchorRect) => {
  const { titleMenuEntries = [] } = useFeatureParts();
  return (
    titleMenuEntries
      // biome-ignore lint/correctness/useHookAtTopLevel: the list stays the same for as long as the app runs
      .map((useEntry) => useEntry(target, anchor))
      .filter((entry): entry is TitleMenuEntry => !!entry)
  );
};
