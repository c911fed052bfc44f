import { deviceStorage } from "../../platform/storage/deviceStorage";
import { createQualityStore } from "./createQualityStore";
import { createReportedPositions } from "./createReportedPositions";

export const { rememberReportedPosition, newerReportedPosition, forgetReportedPositions } = createReportedPositions();
export const { useStore: useQualityStore, loaded: qualityLoaded } = createQualityStore(deviceStorage());
