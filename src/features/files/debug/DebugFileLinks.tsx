import { useEffect } from "react";
import { useRouter } from "../../../navigation/Router";
import { localFiles } from "../../../platform/localFiles/localFiles";
import { APP_FILE_KEY } from "../names/fileKeys";
import { appFileOf } from "./appFileOf";

/** Plays files of the app's own folder that are named by a link from outside. */
const useDebugFileLink = () => {
  const { navigate } = useRouter();
  useEffect(
    () =>
      localFiles.followLinks((link) => {
        const name = appFileOf(link);
        if (name) navigate({ name: "play-file", key: APP_FILE_KEY + name });
      }),
    [navigate],
  );
};

export const DebugFileLinks = () => {
  useDebugFileLink();
  return null;
};
