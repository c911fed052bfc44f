import { useEffect, useState } from "react";
import { failureSentence } from "../../../lib/failureReason";
import type { ServerSetup } from "../../../source/contract/serverSetup";
import { parentFolder } from "../libraries/parentFolder";

type Folder = { name: string; path: string };

/** Where all folders begin. */
const START = "/";

/** Walks through the server's folders. */
export const useFolders = (server: ServerSetup, onProblem: (problem: string) => void) => {
  const [path, setPath] = useState(START);
  const [listed, setListed] = useState<{ in: string; folders: Folder[] }>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new way to tell of a problem is no reason to ask again
  useEffect(() => {
    let here = true;
    server.folders(path).then(
      (folders) => here && setListed({ in: path, folders }),
      (error) => {
        if (!here) return;
        setListed({ in: path, folders: [] });
        onProblem(failureSentence(error));
      },
    );
    return () => {
      here = false;
    };
  }, [server, path]);

  return {
    path,
    open: setPath,
    isStart: path === START,
    /** Absent while they are being read. */
    folders: listed?.in === path ? listed.folders : undefined,
    // A drive of Windows has no parent, but there are others beside it.
    parent: path === START ? null : (parentFolder(path) ?? START),
  };
};

export type Folders = ReturnType<typeof useFolders>;
