/*
 * Decides what the app shows from the route, the session, the remembered profiles and the state of
 * the picker. chooseView takes its cases in order and returns at the first that holds, so an
 * earlier case wins over a later one; what is left goes to profileScreen. Nothing is kept between
 * calls.
 */
import type { Route, RouteName } from "../navigation/routes/Route";
import type { ProfileTile } from "../source/contract/profiles";
import { profileScreen } from "../source/profiles/pickerRules";

/** Whether signing in comes before this route. Files of the device itself need no server. */
const showsSignIn = (route: Route, signedIn: boolean, localFilesSupported: boolean) => {
  if (route.name === "login") return true;
  if (signedIn) return false;
  return !(localFilesSupported && (route.name === "files" || route.name === "play-file"));
};

export type Gate = {
  route: Route;
  signedIn: boolean;
  profiles: readonly Pick<ProfileTile, "id" | "serverUrl" | "userName">[];
  /** Whether the app opened with the question who is watching. */
  picker: { known: boolean; open: boolean };
  localFiles: boolean;
};

type View =
  | { name: "loading" | "app" | "files" | "sign-in" }
  | { name: "picker"; asked: boolean }
  | { name: "add-profile"; server: string }
  | { name: "sign-in-again"; server: string; userName: string; profileId: string };

const PROFILE_ROUTES: readonly RouteName[] = ["profiles", "add-profile", "profile-sign-in"];

export const isProfileRoute = ({ name }: Route) => PROFILE_ROUTES.includes(name);

/** What comes before the route's own screen: signing in, or the question who is watching. */
export const chooseView = ({ route, signedIn, profiles, picker, localFiles }: Gate): View => {
  if (!picker.known) return { name: "loading" };
  const [first] = profiles;
  // With no profile there is no server to offer, and the route goes on to the cases below.
  if (route.name === "add-profile" && first) return { name: "add-profile", server: first.serverUrl };
  // False on other routes and undefined for an id that no profile has; both fall through.
  const again = route.name === "profile-sign-in" && profiles.find(({ id }) => id === route.id);
  if (again) {
    return { name: "sign-in-again", server: again.serverUrl, userName: again.userName, profileId: again.id };
  }
  // Comes before the picker, so with localFiles the "files" and "play-file" routes open without a
  // session even where profiles are remembered.
  if (!signedIn && !showsSignIn(route, false, localFiles)) return { name: "files" };

  const pickerOpen = picker.open || isProfileRoute(route);
  const screen = profileScreen({ signedIn, profiles: profiles.length, pickerOpen });
  // A picker that is open from the start counts as not asked for, even on a profile route.
  if (screen === "picker") return { name: "picker", asked: signedIn && isProfileRoute(route) && !picker.open };
  return { name: screen === "sign-in" || route.name === "login" ? "sign-in" : "app" };
};
