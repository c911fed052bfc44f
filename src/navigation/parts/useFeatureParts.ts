import { createContext, useContext } from "react";
import type { FeatureParts } from "./FeatureParts";

/** Filled by the app, once. */
export const FeaturePartsContext = createContext<FeatureParts>({});

export const useFeatureParts = () => useContext(FeaturePartsContext);
