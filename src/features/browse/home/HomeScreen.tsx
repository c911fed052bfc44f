import { useEffect, useState } from "react";
import { useHeroRotation } from "../../../cards/hero/useHeroRotation";
import { useCountScreen } from "../../../navigation/usage/count";
import type { Title } from "../../../source/contract/titles";
import { useStartFocus } from "../../../ui/focus/useStartFocus";
import { HomePage } from "./HomePage";
import { reportHomeShown } from "./reportHomeShown";
import { useHome } from "./useHome";
import { useWarmVersions } from "./useWarmVersions";

const NONE: readonly Title[] = [];

/** Where a signed-in user lands. */
export const HomeScreen = () => {
  useCountScreen("home.open");
  const { home, heroes = NONE, ...content } = useHome();
  useWarmVersions(home, heroes[0]?.id);

  const [inRows, setInRows] = useState(false);
  const rotation = useHeroRotation(heroes.length, inRows);

  const hasRows = content.rows !== undefined && content.rows.length > 0;
  const startFocus = useStartFocus(heroes.length > 0 ? "hero" : hasRows ? "rows" : null);
  useEffect(() => {
    if (hasRows) reportHomeShown();
  }, [hasRows]);

  return <HomePage {...content} {...rotation} heroes={heroes} startFocus={startFocus} onRowsFocused={setInRows} />;
};
