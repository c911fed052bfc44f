/*
 * Registers a native app that draws nothing but its name.
 */
import "react-native-url-polyfill/auto";
import { AppRegistry, Text } from "react-native";

AppRegistry.registerComponent("VelmoriaApp", () => () => <Text>Velmoria</Text>);
