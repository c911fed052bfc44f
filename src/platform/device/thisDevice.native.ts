/*
 * Describes a native installation, taking only the name from `nameDevice`.
 */
import { nameDevice } from "./nameDevice";
import type { ThisDevice } from "./types";

export const thisDevice = (): ThisDevice => ({ idPrefix: "native-", name: nameDevice().name });
