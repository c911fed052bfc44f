// Values that the build puts in place of these names.
declare const __VELMORIA_VERSION__: string | undefined;
declare const __VELMORIA_COMMIT__: string | undefined;
declare const __VELMORIA_DEFAULT_SERVER__: string | undefined;
declare const __VELMORIA_STATIC_BASE__: string | undefined;
declare const __VELMORIA_COMMUNITY_URL__: string | undefined;
declare const __VELMORIA_COMPANION_ID__: string | undefined;
declare const __VELMORIA_PLUGIN_REPOSITORY__: string | undefined;
declare const __VELMORIA_TIZEN__: boolean | undefined;
declare const __VELMORIA_DEVELOPMENT__: boolean | undefined;

// What a page may set before the app starts.
declare var VELMORIA_CONFIG: { server?: string; allowedHosts?: string[]; pluginRepository?: string } | undefined;

// The texts of the scripts that show a book, in their order; made by the build.
declare module "virtual:reader-scripts" {
  export const PAGE_SCRIPTS: readonly string[];
}
