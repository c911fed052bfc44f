import { useLayout } from "../ui/metrics/useLayout";
import { Heading } from "../ui/primitives/Heading";

/** The heading of a page that lists things. */
export const PageTitle = ({ children, testID }: { children: string; testID?: string }) => {
  const { phone, tv } = useLayout();
  return (
    <Heading level={1} size={phone ? 32 : tv ? 28 : 44} testID={testID}>
      {children}
    </Heading>
  );
};
