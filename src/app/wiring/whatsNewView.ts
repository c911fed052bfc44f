/*
 * Hands the banner over as a directly imported part, since this module is itself loaded late.
 */
import { WhatsNewBanner } from "../../features/settings/whatsNew/WhatsNewBanner";
import type { FeatureView } from "./Feature";

export const whatsNewView: FeatureView = { parts: { WhatsNewBanner } };
