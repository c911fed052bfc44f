import { useRouter } from "../../../navigation/Router";
import { applyRemoteCommand, type RemoteControls } from "./applyRemoteCommand";
import { useRemoteCommands } from "./useRemoteCommands";

/** Lets other apps of the user steer the player that is shown. */
export const useRemoteControls = (player: Omit<RemoteControls, "stop">) => {
  const { back } = useRouter();
  useRemoteCommands((command) => applyRemoteCommand(command, { ...player, stop: () => back() }));
};
