import { Page, type PageProps } from "../../navigation/Page";
import { TINT_ONLY } from "../../navigation/page/tintOnly";
import { asset } from "../../ui/assets/asset";
import { FilesTop } from "./FilesTop";

/** The frame of every screen of Files. It looks like the settings, whose neighbour it is. */
export const FilesPage = ({ children, ...page }: PageProps) => (
  <Page art={asset("settings.jpg")} {...TINT_ONLY} {...page}>
    <FilesTop>{children}</FilesTop>
  </Page>
);
