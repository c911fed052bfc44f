import type { ActionResult } from "../../../source/contract/extensions";

/** The tabs of one plugin, which writes them as documents. A name is what stands behind the plugin's address. */
export type PluginTabs = {
  base: string;
  tabs(): object[];
  /** Nothing for a tab that isn't there. */
  view(name: string, filter?: string): object | undefined;
  /** Nothing for an action that isn't there. */
  act(name: string, body: Record<string, unknown>): ActionResult | Promise<ActionResult> | undefined;
  /** Where the demo has the picture that a row names by an address of the server. */
  picture(address: string): string | undefined;
};
