import { openExternal } from "../../platform/openExternal";
import { isWeb } from "../metrics/platform";
import { Keycap, type KeycapProps } from "./Keycap";

// A page knows files beside its own; a device needs their whole address, which its build may lack.
const canOpen = (url: string) => (isWeb ? url !== "" : url.includes("://"));

/** Leads out of the app. Without an address that can be opened there is no button. */
export const OutsideButton = ({ url, ...key }: KeycapProps & { url: string }) =>
  canOpen(url) ? <Keycap variant="quiet" size="sm" role="link" {...key} onPress={() => openExternal(url)} /> : null;
