/*
 * Merges the parts of all feature views into one context value and nests the views' providers
 * around the app's children.
 */
import { type ComponentType, type ReactNode, useMemo } from "react";
import { FeaturePartsContext } from "../../navigation/parts/useFeatureParts";
import type { FeatureView } from "./Feature";

const within = (inside: ReactNode, Provider: ComponentType<{ children: ReactNode }>) => <Provider>{inside}</Provider>;

/** Gives all screens what features put into them, within the features' own providers. */
export const FeatureProviders = ({ views, children }: { views: readonly FeatureView[]; children: ReactNode }) => {
  // Where two views give the same part, the later one wins. titleMenuEntries has to follow the
  // spread, or the last view's list would replace the joined one.
  const parts = useMemo(
    () => ({
      ...Object.assign({}, ...views.map((view) => view.parts)),
      titleMenuEntries: views.flatMap((view) => view.parts?.titleMenuEntries ?? []),
    }),
    [views],
  );
  // A view without a Provider gives an empty array, which flatMap drops.
  const providers = views.flatMap(({ Provider = [] }) => Provider);
  // Wraps from the inside out: providers [A, B] become A around B around the children.
  return <FeaturePartsContext value={parts}>{providers.reduceRight(within, children)}</FeaturePartsContext>;
};
