import { useRouter } from "../../../navigation/Router";
import { useRemoteCommands } from "../../../source/hooks/useRemoteCommands";
import { applyRemoteCommand, type RemoteControls } from "./applyRemoteCommand";

/** Lets other apps of the user steer the player that is shown. */
export const useRemoteControls = (player: Omit<RemoteControls, "stop">) => {
  const { back } = useRouter();
  useRemoteCommands((command) => applyRemoteCommand(command, { ...player, stop: () => back() }));
};
