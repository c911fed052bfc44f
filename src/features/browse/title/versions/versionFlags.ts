import type { Version } from "../../../../source/contract/titles";

type Flag = "dolbyVision" | "hdr10" | "atmos" | "surround" | "hevc";

/** What a version can have, with the captions of its lights. */
export const VERSION_FLAGS: readonly { flag: Flag; label: string }[] = [
  { flag: "dolbyVision", label: "DV" },
  { flag: "hdr10", label: "HDR10" },
  { flag: "atmos", label: "ATMOS" },
  { flag: "surround", label: "5.1" },
  { flag: "hevc", label: "HEVC" },
];

/** "42 GB"; nothing for what is still being recorded. */
export const sizeOf = ({ sizeGb }: Version) => (sizeGb > 0 ? `${sizeGb} GB` : "");

/** "4K Dolby Vision" */
export const pictureOf = ({ resolution, dolbyVision, hdr10 }: Version) =>
  `${resolution}${dolbyVision ? " Dolby Vision" : hdr10 ? " HDR10" : ""}`;
