import { KitPage } from "../ui/kit/KitPage";
import { PortalHost, PortalLayer } from "../ui/overlays/Portal";

/** The component kit in all its states, at #/kit of development builds. */
export const KitRoot = () => (
  <PortalHost>
    <KitPage />
    <PortalLayer />
  </PortalHost>
);
