import { Page } from "../../navigation/Page";

export const CalendarScreen = ({ titleId }: { titleId?: string }) => <Page name={titleId}>{null}</Page>;
