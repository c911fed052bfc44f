import { localFiles } from "../../../platform/localFiles/localFiles";

/** How the device's own files are offered: folders that the user picks, or all videos that the platform knows of. */
type DeviceFilesPath = "picker" | "video-list" | "none";

/** Answers the picker's request on televisions that have none, only to say so. */
const STUB = "com.android.tv.frameworkpackagestubs";

export const usablePicker = (packages: readonly string[]) => packages.some((name) => name !== STUB);

export const deviceFilesPath = (tv: boolean, picker: boolean): DeviceFilesPath => {
  if (picker) return "picker";
  return tv ? "video-list" : "none";
};

/** From Android 11 on, the system's picker refuses some folders. */
export const pickerRefusesSome = (systemVersion = localFiles.systemVersion) => systemVersion >= 30;
