import { staticFile } from "../../lib/staticFile";

/** Where a picture shipped with the app is loaded from. */
export const asset = (name: string) => staticFile(`art/${name}`);
