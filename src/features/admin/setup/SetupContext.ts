import { createContext, useContext } from "react";
import type { ServerSetup, SetupSnapshot } from "../../../source/contract/serverSetup";

/** What the tab gives to all that stands in it. */
type Setup = {
  server: ServerSetup;
  snapshot: SetupSnapshot;
  /** Looks at the server again. */
  check: () => Promise<void>;
  /** The server looks for new files, or was asked to. */
  isScanning: boolean;
  /** Shows how far the server is with its libraries, and checks once it is through. */
  followScan: () => void;
};

export const SetupContext = createContext<Setup | undefined>(undefined);

export const useSetup = () => {
  const setup = useContext(SetupContext);
  if (!setup) throw new Error("Only the setup tab has it.");
  return setup;
};
