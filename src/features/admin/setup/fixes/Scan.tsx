/*
 * Asks the server to scan its libraries and tells when a scan is running. Once the request is
 * accepted, scan calls followScan from the setup context, which also supplies isScanning; a
 * failure brings back idle with a problem.
 */
import { useState } from "react";
import { failureSentence } from "../../../../lib/failureReason";
import { KeyRow } from "../../../../ui/forms/KeyRow";
import { Keycap } from "../../../../ui/kit/Keycap";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { useSetup } from "../SetupContext";
import { FixBox } from "./FixBox";

/** Has the server look for new files. */
export const Scan = () => {
  const { server, isScanning, followScan } = useSetup();
  const [phase, setPhase] = useState<"idle" | "asking" | "asked">("idle");
  const [problem, setProblem] = useState<string>();

  const scan = async () => {
    setPhase("asking");
    setProblem(undefined);
    try {
      await server.scan();
      setPhase("asked");
      followScan();
    } catch (error) {
      setProblem(failureSentence(error));
      setPhase("idle");
    }
  };

  // The key works again once the request was accepted, even during a scan. The message needs both
  // a press here and isScanning, so it goes when isScanning turns false.
  return (
    <FixBox problem={problem}>
      <KeyRow>
        <Keycap
          size="sm"
          variant="primary"
          name="scan"
          label={phase === "asking" ? "Asking…" : "Scan libraries"}
          disabled={phase === "asking"}
          onPress={scan}
        />
      </KeyRow>
      {phase === "asked" && isScanning && (
        <T role="status" size={13} color={colors.textSoft}>
          Jellyfin is scanning. Check again in a minute.
        </T>
      )}
    </FixBox>
  );
};
