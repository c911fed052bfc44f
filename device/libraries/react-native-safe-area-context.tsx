import { createContext, type ReactNode, useContext } from "react";
import { View } from "react-native-web";
import { deviceKind } from "../kind";

// A phone with a rounded screen: room for the clock above and the home bar below.
const insets =
  deviceKind === "phone" ? { top: 44, bottom: 24, left: 0, right: 0 } : { top: 0, bottom: 0, left: 0, right: 0 };

const Insets = createContext(insets);

export const SafeAreaProvider = ({ children }: { children?: ReactNode }) => (
  <View style={{ flex: 1 }}>
    <Insets.Provider value={insets}>{children}</Insets.Provider>
  </View>
);
export const useSafeAreaInsets = () => useContext(Insets);
