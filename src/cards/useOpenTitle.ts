import { useCallback } from "react";
import { useRouter } from "../navigation/Router";
import type { Title } from "../source/contract/titles";
import { useLatest } from "../source/hooks/useLatest";
import { useSettings } from "../source/SettingsProvider";
import { useLayout } from "../ui/metrics/useLayout";

/**
 * What a card does when pressed: it opens the title's page, or the quick details over the page it stands on. The
 * answer stays the same function, so that a change of the settings redraws no card.
 */
export const useOpenTitle = () => {
  const { navigate } = useRouter();
  const { tv, phone } = useLayout();
  const settings = useSettings();
  const chosen = phone ? (settings?.cardOpenPhone ?? "details") : settings?.cardOpen;
  const name = tv || chosen === "details" ? "title" : "quick";

  const latest = useLatest<"title" | "quick">(name);
  return useCallback(({ id }: Pick<Title, "id">) => navigate({ name: latest.current, id }), [navigate, latest]);
};
