/** The release of the companion plugin that the sample server has, or could have. */
export const PLUGIN_VERSION = "1.21.0.0";
