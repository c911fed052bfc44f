import { AdminPanelCard } from "./AdminPanelCard";
import { ConnectionCard } from "./ConnectionCard";
import { DefaultsAndLocks } from "./DefaultsAndLocks";

/** In the settings: what an administrator fixes for everybody, and the way to the admin panel. */
export const AdminTab = () => (
  <>
    <AdminPanelCard />
    <DefaultsAndLocks />
    <ConnectionCard />
  </>
);
