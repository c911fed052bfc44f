import { useEffect, useState } from "react";
import { failureSentence } from "../../../../lib/failureReason";
import type { ServerSetup } from "../../../../source/contract/serverSetup";
import { parentFolder } from "../libraries/parentFolder";

type Folder = { name: string; path: string };

type Listed = { in: string; folders?: Folder[]; problem?: string };

/** Where all folders begin. */
const START = "/";

/** Walks through the server's folders. */
export const useFolders = (server: ServerSetup) => {
  const [path, setPath] = useState(START);
  const [listed, setListed] = useState<Listed>();
  const [round, setRound] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another round asks again
  useEffect(() => {
    let here = true;
    server.folders(path).then(
      (folders) => here && setListed({ in: path, folders }),
      (error) => here && setListed({ in: path, problem: failureSentence(error) }),
    );
    return () => {
      here = false;
    };
  }, [server, path, round]);

  const shown = listed?.in === path ? listed : undefined;
  return {
    path,
    open: setPath,
    isStart: path === START,
    /** Absent while they are being read, and when they can't be. */
    folders: shown?.folders,
    problem: shown?.problem,
    retry: () => {
      setListed(undefined);
      setRound(round + 1);
    },
    // A drive of Windows has no parent, but there are others beside it.
    parent: path === START ? null : (parentFolder(path) ?? START),
  };
};

export type Folders = ReturnType<typeof useFolders>;
