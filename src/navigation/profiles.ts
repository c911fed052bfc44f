import { useCallback, useState } from "react";
import type { Source } from "../source/contract/Source";
import { useSourceValue } from "../source/hooks/useSourceValue";
import type { Route } from "./routes/Route";

const readProfiles = (source: Source) => source.getProfiles();

/** The people remembered on this device. */
export const useProfiles = () => useSourceValue(readProfiles);

/**
 * With several people on the device, the account button asks who is watching. That closes a locked profile: from there,
 * one more press leads to the question.
 */
export const useAccountKeyRoute = (route: Route): Route => {
  const profiles = useProfiles();
  if (profiles.length < 2) return route;
  const isLocked = profiles.some(({ active, locked }) => active && locked);
  return isLocked ? { name: "settings", section: "account" } : { name: "profiles" };
};

const readPickerAtStart = (source: Source) => source.pickerAtStart();

/** Whether the app starts by asking who is watching. `identity` names who is signed in: once that changes, it has asked. */
export const useStartPicker = (identity: string) => {
  const answer = useSourceValue(readPickerAtStart);
  const [first] = useState(identity);
  const [closed, setClosed] = useState(false);
  if (!closed && identity !== first) setClosed(true);
  const close = useCallback(() => setClosed(true), []);
  return { known: answer !== null, open: answer === true && !closed, close };
};
