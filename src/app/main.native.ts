/*
 * Registers the native app's root, after the URL polyfill and, on Android, the taking of answers
 * in the background.
 */
import "react-native-url-polyfill/auto";
import { AppRegistry, Platform } from "react-native";
import { takeAnswersInBackground } from "../platform/answersInBackground";
import { NativeRoot } from "./NativeRoot";

if (Platform.OS === "android") takeAnswersInBackground();

AppRegistry.registerComponent("VelmoriaApp", () => NativeRoot);
