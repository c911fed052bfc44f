import type { Route } from "./routes/Route";

/** Whether signing in comes before this route. Files of the device itself need no server. */
export const showsSignIn = (route: Route, signedIn: boolean, localFilesSupported: boolean) => {
  if (route.name === "login") return true;
  if (signedIn) return false;
  return !(localFilesSupported && (route.name === "files" || route.name === "play-file"));
};
