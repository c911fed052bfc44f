/*
 * Gives the app the administrators' settings as a lazily loaded part.
 */
import type { FeatureView } from "./Feature";
import { lazyPart } from "./lazyPart";

export const administrationView: FeatureView = {
  parts: { AdminSettings: lazyPart(() => import("../../admin/policyTab/AdminTab"), "AdminTab") },
};
