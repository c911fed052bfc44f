import { Page } from "../../navigation/Page";
import { PageMessage } from "../../navigation/PageMessage";
import { useRouter } from "../../navigation/Router";
import type { Route } from "../../navigation/routes/Route";
import { Keycap } from "../../ui/kit/Keycap";
import { goneTexts } from "./goneTexts";

type GonePageProps = {
  /** "title" */
  what: string;
  /** Where Back leads when the app opened here. */
  fallback?: Route;
};

/** The page of something that the server doesn't have, or doesn't show to this user. */
export const GonePage = ({ what, fallback }: GonePageProps) => {
  const { back } = useRouter();
  return (
    <Page testID="gone">
      <PageMessage level={1} {...goneTexts(what)}>
        <Keycap icon="chevronLeft" label="Back" variant="primary" preferFocus onPress={() => back(fallback)} />
      </PageMessage>
    </Page>
  );
};
