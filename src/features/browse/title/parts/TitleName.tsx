import { StyleSheet } from "react-native";
import type { Title } from "../../../../source/contract/titles";
import { LogoOrName } from "../../../../ui/kit/LogoOrName";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";

type TitleNameProps = {
  title: Pick<Title, "name" | "logo">;
  /** Of the text that stands where there is no logo. */
  size: number;
  logo: { width: number; height: number };
  centred?: boolean;
};

/** On a television, name and Play button have to be in view together. */
const TV_LINES = 3;

/** The page's heading. A logo keeps its room from the start, so that nothing moves when it has loaded. */
export const TitleName = ({ title, size, logo, centred = false }: TitleNameProps) => {
  const { tv } = useLayout();
  return (
    <Box
      role="heading"
      style={[styles.name, centred && styles.centred, title.logo !== undefined && { minHeight: logo.height }]}
    >
      <LogoOrName
        logo={title.logo}
        name={title.name}
        art={{ ...logo, fit: "contain", position: centred ? "center" : "left center" }}
      >
        <T
          weight="700"
          size={size}
          lines={tv ? TV_LINES : undefined}
          shadow
          style={[{ lineHeight: Math.round(size * 1.1) }, centred && styles.centredText]}
        >
          {title.name}
        </T>
      </LogoOrName>
    </Box>
  );
};

const styles = StyleSheet.create({
  name: { justifyContent: "center", alignItems: "flex-start", maxWidth: "100%" },
  centred: { alignItems: "center" },
  centredText: { textAlign: "center" },
});
