/*
 * Tells other screens whether local files are supported here, and hosts the debug links where the
 * platform has debug files.
 */
import { localFilesSupported } from "../../features/files/supported";
import { localFiles } from "../../platform/localFiles/localFiles";
import { lazyPart } from "../../ui/boundary/lazyPart";
import type { FeatureView } from "./Feature";

const DebugFileLinks = lazyPart(() => import("../../features/files/debug/DebugFileLinks"), "DebugFileLinks");

/**
 * Both values are settled once, when this module is first imported. Without `debugFiles` the host
 * is falsy and nothing is hosted.
 */
export const filesView: FeatureView = {
  parts: { localFilesSupported: localFilesSupported() },
  Host: localFiles.debugFiles && DebugFileLinks,
};
