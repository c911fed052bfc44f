import { type ReactNode, useState } from "react";
import { StyleSheet } from "react-native";
import { Art } from "../art/Art";
import type { ArtProps } from "../art/artProps";
import { useFailedArt } from "../art/useFailedArt";
import { Box } from "../primitives/Box";
import { useVisit } from "../visit/visitContext";

type LogoOrNameProps = {
  logo?: string;
  name: string;
  art?: Omit<ArtProps, "uri" | "alt">;
  /** The name, shown until the logo has come and when it doesn't. */
  children: ReactNode;
};

/** Some logos are black, as the page is. One such edge alone is too faint for them. */
const EDGE = "drop-shadow(0 0 1px rgba(255,255,255,0.9)) ".repeat(2).trim();

export const LogoOrName = ({ logo, name, art, children }: LogoOrNameProps) => {
  const isReturn = useVisit()?.isReturn;
  const [loadedLogo, setLoadedLogo] = useState(isReturn ? logo : undefined);
  const { failed, fail } = useFailedArt(logo);

  if (!logo || failed) return <Box style={styles.name}>{children}</Box>;

  const loaded = logo === loadedLogo;
  return (
    <Box style={styles.name}>
      {!loaded && children}
      <Box aria-hidden={!loaded} pointerEvents={loaded ? "auto" : "none"} style={!loaded && styles.waiting}>
        <Art
          key={logo}
          placeholder={false}
          sudden // The name goes at that moment.
          filter={EDGE}
          {...art}
          uri={logo}
          alt={name}
          onLoad={() => {
            setLoadedLogo(logo);
            art?.onLoad?.();
          }}
          onError={() => {
            fail();
            art?.onError?.();
          }}
        />
      </Box>
    </Box>
  );
};

const styles = StyleSheet.create({
  // A very long word breaks at the edge of what the name stands in.
  name: { maxWidth: "100%" },
  waiting: { position: "absolute", top: 0, left: 0, opacity: 0 },
});
