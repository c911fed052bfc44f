import { StyleSheet, View } from "react-native";
import { ContextMenuProvider } from "../cards/menu/ContextMenuProvider";
import { HoverPreviewProvider } from "../cards/preview/HoverPreviewProvider";
import { AppProvider } from "../navigation/AppProvider";
import { IdleScreen } from "../navigation/idle/IdleScreen";
import type { Source } from "../source/contract/Source";
import { Boundary } from "../ui/boundary/Boundary";
import { PortalHost, PortalLayer } from "../ui/overlays/Portal";
import { colors } from "../ui/theme/tokens";
import { Routes } from "./Routes";

/** The whole app, over any Source. */
export const VelmoriaApp = ({ source }: { source: Source }) => (
  <PortalHost>
    <AppProvider source={source}>
      <HoverPreviewProvider>
        <ContextMenuProvider>
          <View style={styles.app}>
            <Routes />
            <Boundary>
              <IdleScreen />
            </Boundary>
            <PortalLayer />
          </View>
        </ContextMenuProvider>
      </HoverPreviewProvider>
    </AppProvider>
  </PortalHost>
);

const styles = StyleSheet.create({ app: { flex: 1, backgroundColor: colors.bg } });
