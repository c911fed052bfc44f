import { PageMessage } from "../../../navigation/PageMessage";

/** Home of a server that has nothing to watch yet. */
export const HomeEmpty = () => (
  <PageMessage title="Nothing here yet" text="The films and shows of your server show up here." />
);
