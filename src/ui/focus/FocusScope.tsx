import { createContext, type ReactNode, useContext, useState } from "react";
import type { FocusScope as Scope } from "./createFocusGrants";
import { focusGrants } from "./focusGrants";

const ScopeContext = createContext<Scope | undefined>(undefined);

/** What the control around has opened with; nothing where each control comes and goes for itself, as over a film. */
export const useFocusScope = () => useContext(ScopeContext);

/**
 * Stands around whatever opens: a page, a dialog, a list. What is named in it gets the focus however late it is drawn,
 * unless the user has moved on by then.
 */
export const FocusScope = ({ children }: { children: ReactNode }) => {
  const [scope] = useState(focusGrants.open);
  return <ScopeContext value={scope}>{children}</ScopeContext>;
};
