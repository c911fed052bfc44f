/*
 * Lays the demo's pictures, game, sound and films into dist/demo.
 */
import { layDemoFiles } from "./layDemoFiles";

await layDemoFiles();
