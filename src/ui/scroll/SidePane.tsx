import type { ScrollViewProps } from "react-native";
import { web } from "../theme/web";
import { Scroller } from "./Scroller";
import type { SidePaneProps } from "./sidePaneProps";

// A page finds by this mark what it scrolls apart from itself.
const marked = { dataSet: { sidePane: "1" } } as ScrollViewProps;

/**
 * A list at the top of a television's page that scrolls by itself. While it has the focus, the page is shown from its
 * top, with what the list has opened beside it.
 */
export const SidePane = ({ style, ...pane }: SidePaneProps) => (
  <Scroller {...pane} {...marked} showsVerticalScrollIndicator={false} style={[aroundFocus, style]} />
);

// What takes the focus as the page opens has its neighbours in view.
const aroundFocus = web({ scrollPaddingTop: 80, scrollPaddingBottom: 80 });
