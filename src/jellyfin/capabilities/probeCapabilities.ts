import { withTimeout } from "../../lib/withTimeout";
import { type Capabilities, NO_CAPABILITIES } from "./Capabilities";
import { parseCapabilitiesText } from "./parseCapabilities";

const PLUGIN_CAPABILITIES_PATH = "/Velmoria/Capabilities";

export type Probe = {
  capabilities: Capabilities;
  /** False when the server gave no clear answer: it may have the plugin all the same. */
  settled: boolean;
};

type ProbeOptions = { serverUrl: string; fetch: typeof fetch; timeoutMs: number };

export const probeCapabilities = ({ serverUrl, fetch, timeoutMs }: ProbeOptions): Promise<Probe> =>
  withTimeout(timeoutMs, async (signal) => {
    const request = { headers: { Accept: "application/json" }, cache: "no-store" as const, signal };
    const response = await fetch(serverUrl + PLUGIN_CAPABILITIES_PATH, request);
    if (!response.ok) return { capabilities: NO_CAPABILITIES, settled: response.status < 500 };
    return { capabilities: parseCapabilitiesText(await response.text()) ?? NO_CAPABILITIES, settled: true };
  }).catch(() => ({ capabilities: NO_CAPABILITIES, settled: false }));
