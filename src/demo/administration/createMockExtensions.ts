/*
 * Serves the tabs that plugins add, passing their documents through the app's own parsers as if a
 * server had sent them. An address picks the plugin by its base, and the rest of it is the name
 * that the plugin's view or act gets.
 */
import type { ActionResult, ExtensionOperations } from "../../source/contract/extensions";
import { parseExtensionContent } from "../../source/extensions/parseExtensionContent";
import { parseExtensions } from "../../source/extensions/parseExtensions";
import type { DemoFrame } from "../frame/DemoFrame";
import type { PluginTabs } from "./tabs/PluginTabs";

const NO_ACTION = "This action isn't on the server any more.";
const NO_TAB = "This tab isn't on the server any more.";

/** What plugins add for administrators, written and read as a server's plugins do it. */
export const createMockExtensions = (
  { respond, isAdmin }: DemoFrame,
  plugins: readonly PluginTabs[],
): ExtensionOperations => {
  /** The plugin that an address belongs to, and what it calls that. */
  const find = (address: string) => {
    // The first base that fits wins, so a longer base must stand before a shorter one that it
    // begins with.
    const plugin = plugins.find(({ base }) => address.startsWith(base));
    return { plugin, name: address.slice(plugin?.base.length) };
  };

  return {
    getExtensions: async () =>
      respond(isAdmin() ? parseExtensions({ contract: 1, adminTabs: plugins.flatMap(({ tabs }) => tabs()) }) : []),

    async getExtensionView(source, filter) {
      const { plugin, name } = find(source);
      const document = plugin?.view(name, filter);
      // An unknown plugin and an unknown tab end in the same error.
      if (!plugin || !document) throw new Error(NO_TAB);
      const content = parseExtensionContent(document);
      // Pictures are named by the plugin and resolved by it; rows without one stay as they are.
      const rows = content.rows.map((row) => (row.image ? { ...row, image: plugin.picture(row.image) } : row));
      return respond({ ...content, rows });
    },

    async runExtensionAction({ endpoint, body }): Promise<ActionResult> {
      const { plugin, name } = find(endpoint);
      try {
        // The await has to be inside the try, or a rejected act would escape the catch. An act
        // that gives nothing counts as an unknown action.
        return (await plugin?.act(name, body)) ?? { ok: false, message: NO_ACTION };
      } catch (error) {
        return { ok: false, message: error instanceof Error ? error.message : "That didn't work." };
      }
    },

    fileTicket: async () => ({ ok: false, message: "Not available in the demo." }),
  };
};
