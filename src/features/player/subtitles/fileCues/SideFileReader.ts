import { createContext } from "react";

/** Answers the text of a subtitle file that lies beside a video of the device. */
export type SideFileReader = (uri: string) => Promise<string>;

/** Filled by the app where it can read the device's files. */
export const SideFileReaderContext = createContext<SideFileReader>(async () => {
  throw new Error("Files aren't available on this device.");
});
