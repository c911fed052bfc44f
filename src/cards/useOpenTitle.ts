import { useCallback } from "react";
import { useRouter } from "../navigation/Router";
import type { Title } from "../source/contract/titles";
import { useLayout } from "../ui/metrics/useLayout";
import { useTheme } from "../ui/theme/appearance";

/** What a card does when pressed: it opens the title's page, or the quick details over the page it stands on. */
export const useOpenTitle = () => {
  const { navigate } = useRouter();
  const { tv, phone } = useLayout();
  const { settings } = useTheme();
  const opens = phone ? (settings?.cardOpenPhone ?? "details") : settings?.cardOpen;
  const name = tv || opens === "details" ? "title" : "quick";
  return useCallback(({ id }: Pick<Title, "id">) => navigate({ name, id }), [navigate, name]);
};
