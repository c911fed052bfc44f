import { query } from "../../source/query/query";

/** How much room this device has. */
export const storageQuery = query({
  key: "device-storage",
  topics: ["downloads"],
  load: (source) => source.getStorage(),
});
