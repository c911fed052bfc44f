/*
 * Lets administrators browse a made-up tree of folders, from which they pick the place of a new
 * library. Nothing is read from a disk: `FOLDERS` is the whole tree, and `folderExists` also
 * decides which paths a library may have.
 */
import type { FileSystemEntryInfo } from "@jellyfin/sdk/lib/generated-client/models";
import { innerError } from "../request/failures";
import { forAdministrators } from "../request/forAdministrators";
import type { Server } from "../Server";

/** The folders of the machine that the server would run on. */
const FOLDERS: Readonly<Record<string, readonly string[]>> = {
  "/": ["config", "media"],
  "/config": ["data", "log", "metadata"],
  "/media": ["books", "movies", "music", "shows", "Home videos, old"],
  "/media/books": [],
  "/media/movies": ["Glass City (2024)", "Northlight (2024)", "Quiet Floor (2023)"],
  "/media/music": ["Fen Hollis", "Various Artists"],
  "/media/shows": ["Ashgrove", "Lantern Harbor", "Mistvale"],
  "/media/Home videos, old": [],
};

/**
 * `hasOwn` keeps inherited names such as "constructor" from passing as folders.
 */
export const folderExists = (path: string) => Object.hasOwn(FOLDERS, path);

const entry = (Name: string, Path: string): FileSystemEntryInfo => ({ Name, Path, Type: "Directory" });

export const addFolders = ({ app }: Server) => {
  const route = { preHandler: forAdministrators } as const;
  app.get("/Environment/Drives", route, async () => [entry("/", "/")]);
  app.get("/Environment/DirectoryContents", route, async ({ fields }) => {
    const path = fields.text("path") ?? "/";
    // The root becomes empty, so its children are "/config" and not "//config".
    const parent = path === "/" ? "" : path;
    // A path directly inside a known folder is answered with an empty list:
    // "/media/movies/Northlight (2024)" has no entry, but "/media/movies" does. "/nowhere/deeper"
    // fails on both counts and gets 404.
    const isWithin = folderExists(parent.replace(/\/[^/]*$/, "") || "/");
    if (!folderExists(path) && !isWithin) throw innerError(404);
    return (FOLDERS[path] ?? []).map((name) => entry(name, `${parent}/${name}`));
  });
};
