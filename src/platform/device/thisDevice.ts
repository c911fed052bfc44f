/*
 * Describes a browser's installation, named after its user agent.
 */
import { describeWebDevice } from "./describeWebDevice";
import type { ThisDevice } from "./types";

export const thisDevice = (): ThisDevice => ({ idPrefix: "web-", name: describeWebDevice(navigator.userAgent) });
