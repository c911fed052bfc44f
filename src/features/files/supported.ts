import { localFiles } from "../../platform/localFiles/localFiles";

/** Whether this device shows its files to the app. Where it doesn't, nothing speaks of them. */
export const localFilesSupported = () => localFiles.files !== undefined;

export const sharesSupported = () => localFiles.shares !== undefined;
