import { useEffect, useMemo, useState } from "react";
import { isContent, pageAddressOf } from "./storage/drives";

/** A phone's disk, held in the private file system of the page that the preview runs in. */
const root = () => navigator.storage.getDirectory().then((page) => page.getDirectoryHandle("device", { create: true }));

export const folderAt = async (path: string, create = false) => {
  let folder = await root();
  for (const name of path.split("/").filter(Boolean)) folder = await folder.getDirectoryHandle(name, { create });
  return folder;
};

const partsOf = (path: string) => {
  const end = path.lastIndexOf("/");
  return { folder: path.slice(0, end), name: path.slice(end + 1) };
};

export const fileAt = async (path: string, create = false) => {
  const { folder, name } = partsOf(path);
  return (await folderAt(folder)).getFileHandle(name, { create });
};

export const removeAt = async (path: string) => {
  const { folder, name } = partsOf(path);
  return (await folderAt(folder)).removeEntry(name);
};

const SCHEME = "file://";

/** Pages open nothing by such an address: what lies there gets one that they know. */
export const useOpenable = (uri: string | undefined) => {
  const isFile = uri?.startsWith(SCHEME);
  const [opened, setOpened] = useState<{ uri: string; address: string }>();
  useEffect(() => {
    if (!uri || !isFile) return;
    let current = true;
    const open = async () => {
      const address = URL.createObjectURL(await (await fileAt(uri.slice(SCHEME.length))).getFile());
      if (current) setOpened({ uri, address });
    };
    open().catch(() => current && setOpened({ uri, address: uri }));
    return () => {
      current = false;
    };
  }, [uri, isFile]);
  // A film that has been opened stays where it is when its drive goes.
  const onDrive = useMemo(() => uri && isContent(uri) && (pageAddressOf(uri) ?? uri), [uri]);
  if (onDrive) return onDrive;
  if (!isFile) return uri;
  return opened?.uri === uri ? opened?.address : undefined;
};
