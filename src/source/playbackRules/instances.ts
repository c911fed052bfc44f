/*
 * Creates the reported positions, the automatic limit and the quality store once, as the module
 * loads, so that whoever imports them shares the same state.
 */
import { deviceStorage } from "../../platform/storage/deviceStorage";
import { createAutoLimit } from "./createAutoLimit";
import { createQualityStore } from "./createQualityStore";
import { createReportedPositions } from "./createReportedPositions";

export const { rememberReportedPosition, newerReportedPosition, forgetReportedPositions } = createReportedPositions();
export const { lowerAuto, raiseAuto, doubtAuto, autoMbps } = createAutoLimit();
export const { useStore: useQualityStore, loaded: qualityLoaded } = createQualityStore(deviceStorage());
