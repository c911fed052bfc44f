import { buildCatalog } from "../../src/demo/catalog/buildCatalog";

/** The app's built-in titles; a picture is named by its file alone. */
export const demoTitles = () => Object.values(buildCatalog((fileName) => fileName));
