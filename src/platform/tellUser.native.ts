import { Alert } from "react-native";

/** Says a sentence in the device's own dialog. */
export const tellUser = (message: string) => Alert.alert("Velmoria", message);
