/*
 * Wraps the platform's file module and permissions in typed calls for the device's own files.
 * Answers of uncertain shape go through readers that fill in missing or mistyped values; video
 * rows then go to groupDeviceVideos, and folder entries leave as a listing. The calls share the
 * platform object and one permission name, which is settled at creation. Without the file module,
 * listing, picking and reading reject, while the checks for a picker and a permission still
 * answer.
 */
import { fromBase64 } from "../../../lib/base64";
import { asText } from "../../../lib/valueReaders";
import type { LocalFilesPlatform } from "../../../platform/localFiles/types";
import type { FolderListing } from "../folders/FolderEntry";
import type { LocalFileItem } from "../LocalFileItem";
import { APP_FILE_KEY } from "../names/fileKeys";
import { decodeSubtitleBytes } from "../subtitles/decodeSubtitleBytes";
import { usablePicker } from "./deviceFilesPath";
import { FolderUnavailableError } from "./FolderUnavailableError";
import { groupDeviceVideos } from "./groupDeviceVideos";
import { isPlainName } from "./isPlainName";
import { asNumber, listIn, optionalTexts } from "./readAnswer";

export type VideoPermission = "allowed" | "not-asked" | "blocked" | "refused";

/** From Android 13 on. */
const ASKS_FOR_VIDEOS = 33;

/**
 * Version 34 asks for READ_MEDIA_VIDEO, version 32 for READ_EXTERNAL_STORAGE.
 */
const videoPermissionName = (systemVersion: number) =>
  `android.permission.${systemVersion >= ASKS_FOR_VIDEOS ? "READ_MEDIA_VIDEO" : "READ_EXTERNAL_STORAGE"}`;

/**
 * An answer other than the two named here counts as refused, which leaves asking again open.
 */
const permissionFromAnswer = (answer: string): VideoPermission => {
  if (answer === "granted") return "allowed";
  return answer === "never_ask_again" ? "blocked" : "refused";
};

/** The device's own videos: those in folders that the user picked, and those that the platform knows of. */
export const createDeviceFiles = ({ files, debugFiles, permissions, systemVersion }: LocalFilesPlatform) => {
  // Checked at each call, so that this object can be created on a device without files. The
  // methods that use it are async, which turns the throw into a rejection.
  const module = () => {
    if (!files) throw new Error("Files aren't available on this device.");
    return files;
  };
  const permission = videoPermissionName(systemVersion);

  /** For trying out what devices without a picker show. */
  const debugHidesPicker = async () => (await debugFiles?.noPicker?.().catch(() => false)) === true;

  return {
    async listDeviceVideos() {
      const answer = await module().listVideos();
      // Videos and subtitles are read alike, because the same place members must lead both to the
      // same folder.
      const file = (row: Record<string, unknown>) => ({
        id: asText(row.id),
        name: asText(row.name),
        uri: asText(row.uri),
        ...optionalTexts(row, "volume", "relativePath", "bucketId", "bucketName", "path"),
      });
      // A size or length that is no finite number becomes 0 and doesn't cost the video its row.
      const videos = listIn(answer, "rows").map((row) => ({
        ...file(row),
        sizeBytes: asNumber(row.sizeBytes),
        durationMs: asNumber(row.durationMs),
      }));
      const volumes = listIn(answer, "volumes").map(({ uuid, primary, label }) => ({
        uuid: asText(uuid) || null,
        primary: primary === true,
        label: asText(label),
      }));
      return groupDeviceVideos(videos, volumes, systemVersion, listIn(answer, "subtitles").map(file));
    },

    async listFolder(uri: string): Promise<FolderListing> {
      const answer = await module()
        .listFolder(uri)
        .catch((error) => {
          // This one code becomes the error for which FolderProblem offers to pick the folder
          // again. Other errors pass through unchanged.
          throw error?.code === "E_NO_ACCESS" ? new FolderUnavailableError() : error;
        });
      const entries = listIn(answer, "entries").map((entry) => ({
        name: asText(entry.name),
        uri: asText(entry.uri),
        isFolder: entry.isFolder === true,
        mimeType: asText(entry.mimeType),
        sizeBytes: asNumber(entry.sizeBytes),
        modifiedMs: asNumber(entry.modifiedMs),
      }));
      // Destructuring null would throw, hence the empty object.
      const { name } = (answer ?? {}) as { name?: unknown };
      // An entry needs a name to be shown and an address to be opened, so one without either is
      // left out.
      return { name: asText(name), entries: entries.filter(({ name, uri }) => name && uri) };
    },

    pickFolder: async () => module().pickFolder(),
    releaseFolder: async (uri: string) => void (await module().releaseFolder(uri)),

    async pickerAvailable() {
      if (!files || (await debugHidesPicker())) return false;
      // A failed query counts as no picker, which lets the caller fall back to another way.
      const packages = await files.pickerApps().catch(() => []);
      // Other values have to go before the check, since a number would differ from the stub's name
      // and pass for a picker.
      return Array.isArray(packages) && usablePicker(packages.filter((name) => typeof name === "string"));
    },

    async videoPermission(): Promise<VideoPermission> {
      // A failed check counts as not granted. An earlier refusal looks the same here as never
      // having asked.
      const granted = await permissions?.isGranted(permission).catch(() => false);
      return granted ? "allowed" : "not-asked";
    },

    askVideoPermission: async (): Promise<VideoPermission> =>
      permissions ? permissionFromAnswer(await permissions.ask(permission)) : "refused",

    // The module delivers the file as Base64 text; the bytes are restored first, as the decoder
    // works on bytes.
    readSubtitle: async (uri: string) => decodeSubtitleBytes(fromBase64(asText(await module().readSubtitle(uri)))),

    /** A file of the app's own folder; null when there is none of that name. */
    async describeAppFile(name: string): Promise<LocalFileItem | null> {
      // The name is checked before it reaches the module, so "../film.mkv" gives null without a
      // call.
      const found = isPlainName(name) && (await debugFiles?.describe(name).catch(() => null));
      if (!found) return null;
      return {
        key: APP_FILE_KEY + name,
        name,
        folder: "App folder",
        uri: found.uri,
        sizeBytes: found.sizeBytes,
        subtitles: [],
      };
    },
  };
};

export type DeviceFiles = ReturnType<typeof createDeviceFiles>;
