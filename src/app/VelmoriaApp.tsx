/*
 * Nests the app's providers around its routes and lets the parts beside them fail alone. The
 * source enters at AppProvider, so the features, previews, menus and routes inside can reach it.
 * Each view's Host, the update banner and the idle screen have a Boundary of their own, so a fault
 * in one leaves the routes standing. PortalLayer comes after PortalBase in the same View, which
 * puts the layers above the page.
 */
import { StyleSheet, View } from "react-native";
import { ContextMenuProvider } from "../cards/menu/ContextMenuProvider";
import { HoverPreviewProvider } from "../cards/preview/HoverPreviewProvider";
import { AppProvider } from "../navigation/AppProvider";
import { UpdateBanner } from "../navigation/banners/UpdateBanner";
import { IdleScreen } from "../navigation/idle/IdleScreen";
import type { Source } from "../source/contract/Source";
import { Boundary } from "../ui/boundary/Boundary";
import { PortalBase, PortalHost, PortalLayer } from "../ui/overlays/Portal";
import { colors } from "../ui/theme/tokens";
import { Routes } from "./Routes";
import type { FeatureView } from "./wiring/Feature";
import { FeatureProviders } from "./wiring/FeatureProviders";

/** The whole app, over any Source. */
export const VelmoriaApp = ({ source, views }: { source: Source; views: readonly FeatureView[] }) => (
  <PortalHost>
    <AppProvider source={source}>
      <FeatureProviders views={views}>
        <HoverPreviewProvider>
          <ContextMenuProvider>
            <View style={styles.app}>
              <PortalBase>
                <Routes />
                {views.map(
                  ({ Host }, place) =>
                    Host && (
                      <Boundary key={place}>
                        <Host />
                      </Boundary>
                    ),
                )}
                <Boundary>
                  <UpdateBanner />
                </Boundary>
                <Boundary>
                  <IdleScreen />
                </Boundary>
              </PortalBase>
              <PortalLayer />
            </View>
          </ContextMenuProvider>
        </HoverPreviewProvider>
      </FeatureProviders>
    </AppProvider>
  </PortalHost>
);

/**
 * Without flex: 1 this View would be only as high as its content, leaving screens that fill their
 * parent no height to fill.
 */
const styles = StyleSheet.create({ app: { flex: 1, backgroundColor: colors.bg } });
