/*
 * Offers to install or update the companion plugin and hands over to Restart once that is done.
 * The phase goes from idle to installing to installed, or back to idle with a problem when the
 * installation fails. The promise is reached through useOngoing, so a view that is mounted while
 * the work runs can pick it up.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { failureSentence } from "../../../../lib/failureReason";
import { KeyRow } from "../../../../ui/forms/KeyRow";
import { Keycap } from "../../../../ui/kit/Keycap";
import { useSetup } from "../SetupContext";
import { useOngoing } from "../useOngoing";
import { FixBox } from "./FixBox";
import { Restart } from "./Restart";

/** Brings the companion plugin onto the server. `update` is the release that replaces an older one. */
export const CompanionInstall = ({ update }: { update?: string }) => {
  const { server, snapshot } = useSetup();
  const install = useOngoing<unknown>("install");
  const restart = useOngoing<boolean>("restart");
  // A restart under way is looked at first, since it comes after the install; Restart then joins
  // it by the same "restart" key.
  const [phase, setPhase] = useState<"idle" | "installing" | "installed">(() => {
    if (restart.current()) return "installed";
    return install.current() ? "installing" : "idle";
  });
  const [problem, setProblem] = useState<string>();

  // Serves both a fresh press and an installation found on mount. It clears the last problem and
  // turns a rejection into a sentence, so callers needn't catch anything.
  const follow = async (installation: Promise<unknown>) => {
    setPhase("installing");
    setProblem(undefined);
    try {
      await installation;
      setPhase("installed");
    } catch (error) {
      setProblem(failureSentence(error));
      setPhase("idle");
    }
  };

  const join = useEffectEvent(() => {
    const current = install.current();
    if (current) follow(current);
  });
  // Runs on mount alone; without the empty list, each render would follow the same promise again.
  useEffect(() => join(), []);

  if (phase === "installed") return <Restart lead="Companion is installed. Restart Jellyfin to finish." />;
  const label = update ? `Update to ${update}` : "Install Companion";
  return (
    <FixBox
      text={
        update
          ? `Installs Companion ${update} in Jellyfin, then asks to restart Jellyfin.`
          : `Adds the Velmoria plugin repository to Jellyfin if it's missing, installs the newest Companion for Jellyfin ${snapshot.jellyfin.version}, then asks to restart Jellyfin. To undo, uninstall it in Jellyfin's Dashboard → Plugins.`
      }
      problem={problem}
    >
      <KeyRow>
        <Keycap
          size="sm"
          variant="primary"
          name="install"
          label={phase === "installing" ? "Installing…" : label}
          disabled={phase === "installing"}
          onPress={() => follow(install.run(server.installCompanion))}
        />
      </KeyRow>
    </FixBox>
  );
};
