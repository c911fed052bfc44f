/** Whether the remote's Back key now ends the app: at its root, and wherever nobody is signed in. */
export const backLeavesApp = (signedIn: boolean, routeName: string, historyDepth: number) =>
  !signedIn || routeName === "login" || (routeName === "home" && historyDepth === 0);
