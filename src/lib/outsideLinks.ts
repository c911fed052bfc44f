import { staticFile } from "./staticFile";

export const PRIVACY_URL = staticFile("privacy.html");
