import "react-native-url-polyfill/auto";
import { AppRegistry } from "react-native";
import { NativeRoot } from "./NativeRoot";

AppRegistry.registerComponent("VelmoriaApp", () => NativeRoot);
