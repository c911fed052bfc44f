/*
 * Lets administrators list, add and scan libraries. Adding one puts an empty folder into the live
 * library; its contents arrive with a scan, which builds a complete library from `state.scene` and
 * copies over what is lacking. The two are matched by id, so an added library has to carry the id
 * that its folder has in the built one. The start of the latest scan is remembered per `state`,
 * and the progress of the task is worked out from it.
 */
import type { LibraryOptions, TaskInfo, VirtualFolderInfo } from "@jellyfin/sdk/lib/generated-client/models";
import { createMemory } from "../createMemory";
import { idOf, randomId } from "../formats";
import { buildLibrary } from "../library/buildLibrary";
import { addToLibrary, descendants, type LibraryItem } from "../library/Library";
import { libraryFolder } from "../library/libraryItem";
import { bodyOf } from "../request/authorization";
import { innerError } from "../request/failures";
import { forAdministrators } from "../request/forAdministrators";
import type { Server } from "../Server";
import type { State } from "../state";
import { folderExists } from "./folders";

const SCAN_MS = 4000;
const WORDS = { movies: "movies", tvshows: "shows", music: "music", books: "books" };

/**
 * Before the first scan, an infinite time seems to have passed, so the task reads as idle.
 */
const scans = createMemory(() => ({ startedAt: Number.NEGATIVE_INFINITY }));

/** Live TV is a view of its own, and no library. */
const isLibrary = ({ Type, CollectionType }: LibraryItem) =>
  Type === "CollectionFolder" && CollectionType !== "livetv" && CollectionType !== "playlists";

const librariesIn = ({ items }: State["library"]) => [...items.values()].filter(isLibrary);

/**
 * A path given on creation wins. Otherwise the kind decides: "tvshows" lies in "/media/shows", and
 * a kind that `WORDS` lacks gives its own name to the folder.
 */
const pathOf = ({ Path, CollectionType }: LibraryItem) =>
  Path ?? `/media/${WORDS[CollectionType as keyof typeof WORDS] ?? CollectionType}`;

const toReply = (folder: LibraryItem): VirtualFolderInfo => ({
  Name: folder.Name,
  Locations: [pathOf(folder)],
  CollectionType: folder.CollectionType as VirtualFolderInfo["CollectionType"],
  LibraryOptions: { Enabled: true, EnableRealtimeMonitor: true, PathInfos: [{ Path: pathOf(folder) }] },
  ItemId: folder.Id,
  PrimaryImageItemId: folder.Id,
  RefreshStatus: "Idle",
});

/** Brings what lies in the folders of the libraries into them. People and the like belong to none. */
const findFiles = ({ scene, library }: State) => {
  const onDisk = buildLibrary(scene);
  // Folders that the live library doesn't have contribute nothing, so their contents stay out
  // until they are added.
  const found = librariesIn(onDisk).flatMap((folder) =>
    library.items.has(folder.Id) ? descendants(onDisk, folder.Id) : [],
  );
  // Without this, people would be added even where no library has anything to show.
  if (found.length === 0) return;
  const others = [...onDisk.items.values()].filter(({ ParentId }) => !ParentId);
  // Items already there are left alone, so a repeated scan neither doubles nor resets them.
  addToLibrary(
    library,
    [...found, ...others].filter(({ Id }) => !library.items.has(Id)),
  );
};

/** The server's libraries, and the scans that fill them. */
export const addLibraries = ({ app, state, push }: Server) => {
  const route = { preHandler: forAdministrators } as const;

  const scan = () => {
    // The copy holds on to the library and watch state of this moment. If those of `state` are
    // exchanged during the wait, the scan still ends on the ones it began with.
    const scanned = { ...state };
    scans(state).startedAt = Date.now();
    // `unref` keeps a waiting scan from holding the process open.
    setTimeout(() => {
      findFiles(scanned);
      scanned.watchState.noteScan();
      push.send("LibraryChanged", { ItemsAdded: [], ItemsUpdated: [], ItemsRemoved: [] });
    }, SCAN_MS).unref();
  };

  app.get("/Library/VirtualFolders", route, async () => librariesIn(state.library).map(toReply));

  app.post("/Library/VirtualFolders", route, async (request, reply) => {
    const { fields } = request;
    const options = bodyOf(request).value("LibraryOptions") as LibraryOptions | undefined;
    // The path in the body goes before the one in the query, and further paths are not looked at.
    const path = options?.PathInfos?.[0]?.Path ?? fields.list("paths")[0] ?? "";
    if (!folderExists(path)) throw innerError(400);
    const kind = fields.text("collectionType") as LibraryItem["CollectionType"];
    const onDisk = librariesIn(buildLibrary(state.scene));
    const known = onDisk.find((one) => one.CollectionType === kind && pathOf(one) === path);
    // The known id lets `findFiles` fill this library. With a random one, for a folder of another
    // kind or one already added, a scan finds no counterpart and brings in nothing for it.
    const id = known && !state.library.items.has(known.Id) ? known.Id : randomId();
    addToLibrary(state.library, [{ ...libraryFolder(id, fields.text("name") ?? "", kind), Path: path }]);
    if (fields.flag("refreshLibrary")) scan();
    return reply.code(204).send();
  });

  app.post("/Library/Refresh", route, async (_request, reply) => {
    scan();
    return reply.code(204).send();
  });

  app.get("/ScheduledTasks", route, async (): Promise<TaskInfo[]> => {
    // One second after the start this is 0.25 and is told as 25 percent; from four seconds on the
    // task is idle. Another scan meanwhile sets it back to zero.
    const done = (Date.now() - scans(state).startedAt) / SCAN_MS;
    const isRunning = done < 1;
    return [
      {
        Name: "Scan Media Library",
        State: isRunning ? "Running" : "Idle",
        ...(isRunning && { CurrentProgressPercentage: 100 * done }),
        Id: idOf("task-scan"),
        Triggers: [],
        Description: "Scans your media library for new files and refreshes metadata.",
        Category: "Library",
        IsHidden: false,
        Key: "RefreshLibrary",
      },
    ];
  });
};
