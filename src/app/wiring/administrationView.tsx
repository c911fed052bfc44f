/*
 * Gives the app's screens the administrators' settings tab and the setup card, both loaded when
 * drawn; the card is drawn only if the session is an administrator's.
 */
import { useSession } from "../../source/hooks/useSession";
import { lazyPart } from "../../ui/boundary/lazyPart";
import type { FeatureView } from "./Feature";

/**
 * Read once as the module loads, so the card gets the same moment however often it is drawn.
 */
const startedAt = Date.now();

const SetupCard = lazyPart(() => import("../../features/admin/setup/card/SetupCard"), "SetupCard");

/** Others don't even load it. */
const SetupCardForAdmins = () => (useSession()?.isAdmin ? <SetupCard startedAt={startedAt} /> : null);

export const administrationView: FeatureView = {
  parts: {
    AdminSettings: lazyPart(() => import("../../features/admin/policyTab/AdminTab"), "AdminTab"),
    SetupCard: SetupCardForAdmins,
  },
};
