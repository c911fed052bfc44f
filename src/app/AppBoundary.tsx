/*
 * Catches what fails while the app is drawn and offers two ways back: trying again where the user
 * was, or starting over at home. Both first forget the source's kept answers and then have the
 * boundary draw its children anew. The fallback brings its own AppearanceProvider, as it takes the
 * place of the children and whatever they provide.
 */
import type { ReactNode } from "react";
import { addressOf } from "../navigation/routes/addressOf";
import { HOME } from "../navigation/routes/Route";
import { page } from "../platform/page";
import { forgetAnswers } from "../source/query/queriesOf";
import { Boundary } from "../ui/boundary/Boundary";
import { Keycap } from "../ui/kit/Keycap";
import { Message } from "../ui/kit/Message";
import { AppearanceProvider } from "../ui/theme/appearance";
import { startSource } from "./startSource";
import { WholePage } from "./WholePage";

/** Without a Source there is nothing to forget either. */
const forgetAll = () =>
  startSource()
    .then(({ source }) => forgetAnswers(source))
    .catch(() => {});

/**
 * Swaps the address without adding a history entry; where the platform has no history, nothing
 * happens.
 */
const goHome = () => page.history?.replaceState(null, "", addressOf(HOME));

/** The last resort: whatever fails outside a screen leaves the user with more than an empty window. */
export const AppBoundary = ({ children }: { children: ReactNode }) => (
  <Boundary
    fallback={(again) => (
      <AppearanceProvider>
        <WholePage>
          <Message
            level={1}
            title="Velmoria stopped working"
            text="Something went wrong. Try again, or start over at home."
            testID="app-failed"
          >
            <Keycap
              icon="refresh"
              label="Try again"
              variant="primary"
              preferFocus
              onPress={() => void forgetAll().then(again)}
            />
            <Keycap
              icon="home"
              label="Home"
              onPress={() => {
                // The address changes first, so that it is already home's when the children are
                // drawn again. That redraw comes even if forgetting fails, since forgetAll
                // swallows its errors.
                goHome();
                void forgetAll().then(again);
              }}
            />
          </Message>
        </WholePage>
      </AppearanceProvider>
    )}
  >
    {children}
  </Boundary>
);
