import { Page, type PageProps } from "../../../navigation/Page";
import { asset } from "../../../ui/assets/asset";
import { FilesTop } from "./FilesTop";

/** The frame of every screen of Files. It looks like the settings, whose neighbour it is. */
export const FilesPage = ({ children, ...page }: PageProps) => (
  <Page glow={asset("settings.jpg")} {...page}>
    <FilesTop>{children}</FilesTop>
  </Page>
);
