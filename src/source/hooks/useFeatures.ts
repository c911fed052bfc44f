import type { Features } from "../contract/features";
import type { Source } from "../contract/Source";
import { useSourceValue } from "./useSourceValue";

// The Source changes its own record in place.
const copyFeatures = (source: Source): Features => ({ ...source.features });

export const useFeatures = (): Features => useSourceValue(copyFeatures);
