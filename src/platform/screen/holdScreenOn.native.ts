import { NativeModules } from "react-native";

const holders = new Set<string>();
let sent: boolean | undefined;

/** Keeps the screen from sleeping while anything asks for it. */
export const holdScreenOn = (holder: string, on: boolean) => {
  if (on) holders.add(holder);
  else holders.delete(holder);
  const wanted = holders.size > 0;
  if (wanted === sent) return;
  sent = wanted;
  NativeModules.VelmoriaKeepScreenOn?.setKeepScreenOn(wanted);
};
