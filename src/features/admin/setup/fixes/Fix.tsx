/*
 * Picks the view for one setup remedy by its type. Installing and updating share CompanionInstall,
 * told apart by whether a version is passed. feature goes to the toggle and form views, which send
 * it with their changes; onCreated goes to CreateLibrary.
 */
import type { SetupFix } from "../../../../source/contract/serverSetup";
import { Steps } from "../Steps";
import { CompanionInstall } from "./CompanionInstall";
import { CreateLibrary } from "./CreateLibrary";
import { FormFixView } from "./FormFixView";
import { Restart } from "./Restart";
import { Scan } from "./Scan";
import { ToggleFixView } from "./ToggleFixView";

type FixProps = {
  fix: SetupFix;
  /** The section that it is for. */
  feature: string;
  onCreated: (library: string) => void;
};

/** One remedy, to be had at once. */
export const Fix = ({ fix, feature, onCreated }: FixProps) => {
  // The type narrows fix, so version, kinds and lines can be read in their own cases.
  switch (fix.type) {
    case "install-companion":
      return <CompanionInstall />;
    case "update-companion":
      return <CompanionInstall update={fix.version} />;
    case "restart":
      return <Restart />;
    case "create-library":
      return <CreateLibrary kinds={fix.kinds} onCreated={onCreated} />;
    case "scan":
      return <Scan />;
    case "steps":
      return <Steps lines={fix.lines} />;
    case "toggle":
      return <ToggleFixView feature={feature} fix={fix} />;
    case "form":
      return <FormFixView feature={feature} fix={fix} />;
  }
};
