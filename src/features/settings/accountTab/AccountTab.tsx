import { ApproveDevice } from "./ApproveDevice";
import { DevicesCard } from "./DevicesCard";
import { MembershipCard } from "./MembershipCard";
import { ProfilesCard } from "./ProfilesCard";

/** What concerns the user's account, and the people on this device. */
export const AccountTab = ({ onSignOut }: { onSignOut: () => void }) => (
  <>
    <ProfilesCard />
    <MembershipCard />
    <ApproveDevice />
    <DevicesCard onSignOut={onSignOut} />
  </>
);
