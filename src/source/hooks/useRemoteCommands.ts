import { useEffect, useEffectEvent } from "react";
import type { RemoteCommand } from "../contract/cast";
import { useSource } from "../SourceProvider";

/** Hears what other apps of the user ask of this one. */
export const useRemoteCommands = (listener: (command: RemoteCommand) => void) => {
  const source = useSource();
  const hear = useEffectEvent(listener);
  useEffect(() => {
    let ended = false;
    let stop = () => {};
    source.remoteTarget().then(
      (target) => {
        if (!ended) stop = target.onCommand((command) => hear(command));
      },
      () => {}, // its code can't be had without a connection, and neither can commands
    );
    return () => {
      ended = true;
      stop();
    };
  }, [source]);
};
