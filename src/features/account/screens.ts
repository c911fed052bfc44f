/** Who is signed in, and alone on the device, needs neither. */
export { ProfilesScreen } from "./profiles/ProfilesScreen";
export { LoginScreen } from "./signIn/LoginScreen";
