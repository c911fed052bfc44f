import { View, type ViewProps } from "react-native";

// A page finds by this mark what a television shows together.
const marked = { dataSet: { shownWhole: "1" } } as ViewProps;

/** A part of the page that a television shows from its top, whichever of its controls has the focus. */
export const ShownWhole = (view: ViewProps) => <View {...view} {...marked} />;
