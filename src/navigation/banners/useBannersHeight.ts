import { create } from "zustand";
import { useOnline } from "../../source/hooks/useOnline";
import { useLayout } from "../../ui/metrics/useLayout";

/** Each banner at the window's lower edge has this much to itself. */
const BANNER_HEIGHT = 60;

/** Whether a newer build of the page is offered. Who declines isn't asked again until the page loads anew. */
export const useUpdateOffer = create<"none" | "made" | "declined">(() => "none");

/** What the offline banner takes of the lower edge: on larger windows it floats at the upper one. */
export const useOfflineHeight = () => {
  const { phone } = useLayout();
  const online = useOnline();
  return phone && !online ? BANNER_HEIGHT : 0;
};

/** What all banners take of it. */
export const useBannersHeight = () => {
  const isOffered = useUpdateOffer((offer) => offer === "made");
  return useOfflineHeight() + (isOffered ? BANNER_HEIGHT : 0);
};
