/*
 * Draws a card where the user saves or clears an own key for each rating service, behind the
 * administrator's "integrations" lock. The list of services drives both the fields and the data: a
 * service's id picks its state from the loaded status and names the property that is saved. One
 * busy flag and one message are shared by the fields, so saving one key marks both as busy and
 * replaces the last message. A successful save loads the status again, so that the fields follow
 * what the source now reports.
 */
import { useState } from "react";
import { failureSentence } from "../../../lib/failureReason";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { useSource } from "../../../source/SourceProvider";
import { Card } from "../../../ui/forms/Card";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { LockedByAdmin } from "../LockedByAdmin";
import { RatingKeyField } from "./RatingKeyField";

const SERVICES = [
  { id: "tmdb", name: "TMDB" },
  { id: "omdb", name: "OMDb" },
] as const;

const keysQuery = query({ key: "rating-keys", load: (source) => source.getRatingKeys() });

const RatingKeysCard = () => {
  const source = useSource();
  const { data: status, reload } = useQuery(keysQuery);
  const [busy, setBusy] = useState(false);
  const [message, setMessage] = useState<{ text: string; ok: boolean }>();

  /** An empty key removes the one that is kept. */
  const save = async ({ id, name }: (typeof SERVICES)[number], key: string) => {
    setBusy(true);
    try {
      // Only the chosen service is sent, as in `{ omdb: "abc" }`, so the other one isn't named in
      // the change.
      await source.saveRatingKeys({ [id]: key });
      setMessage({ text: `${name} key ${key ? "saved" : "cleared"}.`, ok: true });
      reload();
      // The field learns the outcome from this result, since a failure is caught here and doesn't
      // reach it as a rejection.
      return true;
    } catch (error) {
      setMessage({ text: failureSentence(error), ok: false });
      return false;
    } finally {
      setBusy(false);
    }
  };

  return (
    <Card title="Ratings & reviews">
      <T size={15} color={colors.textSoft}>
        Add your own free TMDB and OMDb keys to see scores and reviews on title pages. They're used only for you,
        through your server. Get them at themoviedb.org and omdbapi.com.
      </T>
      {SERVICES.map((service) => (
        <RatingKeyField
          key={service.id}
          label={`${service.name} API key`}
          isSet={status?.[service.id] === true}
          busy={busy}
          onSave={(key) => save(service, key)}
          onClear={() => save(service, "")}
        />
      ))}
      {message && (
        <T role="status" size={15} color={message.ok ? colors.success : colors.dangerText}>
          {message.text}
        </T>
      )}
    </Card>
  );
};

/** The user's own keys for scores and reviews. */
export const RatingsTab = () => (
  <LockedByAdmin lock="integrations">
    <RatingKeysCard />
  </LockedByAdmin>
);
