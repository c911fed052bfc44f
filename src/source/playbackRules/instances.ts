import { createReportedPositions } from "./createReportedPositions";

export const { rememberReportedPosition, newerReportedPosition, forgetReportedPositions } = createReportedPositions();
