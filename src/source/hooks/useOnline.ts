/*
 * Draws a component again when the connection goes or returns.
 */
import { useSyncExternalStore } from "react";
import { connectivity } from "../../platform/connectivity";

export const useOnline = (): boolean => useSyncExternalStore(connectivity.onConnectivity, connectivity.isOnline);
