/*
 * Catches what a screen throws while it is drawn and offers ways on. ScreenBoundary hands the
 * Boundary's retry to ScreenFailed, which draws its message in the shared page frame, or bare in
 * WholePage if that frame throws too.
 */
import type { ReactNode } from "react";
import { Page } from "../navigation/Page";
import { PageMessage } from "../navigation/PageMessage";
import { useRouter } from "../navigation/Router";
import { HOME } from "../navigation/routes/Route";
import { forgetAnswers } from "../source/query/queriesOf";
import { useSource } from "../source/SourceProvider";
import { Boundary } from "../ui/boundary/Boundary";
import { Keycap } from "../ui/kit/Keycap";
import { WholePage } from "./WholePage";

const ScreenFailed = ({ onRetry }: { onRetry: () => void }) => {
  const source = useSource();
  const { route, navigate } = useRouter();
  // One element serves both frames. Try again waits until the source's answers are forgotten: a
  // retry before that could draw the same broken answer again. Home is left out at home, where it
  // would lead nowhere.
  const message = (
    <PageMessage
      level={1}
      title="This page stopped working"
      text="The rest of the app goes on. Trying again loads the page anew."
      testID="screen-failed"
    >
      <Keycap
        icon="refresh"
        label="Try again"
        variant="primary"
        preferFocus
        onPress={() => void forgetAnswers(source).then(onRetry)}
      />
      {route.name !== "home" && <Keycap icon="home" label="Home" onPress={() => navigate(HOME)} />}
    </PageMessage>
  );
  // The fault may lie in the frame that all pages share.
  return (
    <Boundary fallback={() => <WholePage>{message}</WholePage>}>
      <Page>{message}</Page>
    </Boundary>
  );
};

/** A screen that can't be drawn costs its users that screen alone. */
export const ScreenBoundary = ({ children }: { children: ReactNode }) => (
  <Boundary fallback={(again) => <ScreenFailed onRetry={again} />}>{children}</Boundary>
);
