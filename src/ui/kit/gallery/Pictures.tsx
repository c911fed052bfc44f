/*
 * Lays out pictures, avatars, rank badges and logos, each kind with its edge cases next to its
 * ordinary ones. The samples are data URIs made by samplePicture and sampleLogo, so the group
 * needs no network, and BROKEN goes to Art, Avatar and LogoOrName alike to bring out what they
 * show after a failure.
 */
import { Art } from "../../art/Art";
import { Heading } from "../../primitives/Heading";
import { Avatar } from "../Avatar";
import { LogoOrName } from "../LogoOrName";
import { RankBadge } from "../RankBadge";
import { Line, Section } from "./Section";
import { sampleLogo, samplePicture } from "./samplePicture";

/**
 * Has the form of a PNG data URI but holds no picture, so that loading it fails without asking a
 * server.
 */
const BROKEN = "data:image/png;base64,AAAA";

export const Pictures = () => (
  <Section title="Pictures">
    <Line>
      <Art uri={samplePicture(200, 300, 450)} alt="A poster" width={120} height={180} radius={12} />
      <Art uri={samplePicture(20)} alt="A still" width={250} height={140} radius={12} />
      <Art uri={BROKEN} alt="A picture that failed" width={120} height={180} radius={12} />
      <Art width={120} height={180} radius={12} />
    </Line>
    <Line>
      <Avatar name="eve" />
      <Avatar name="Ada" color="#1f7a8c" size={56} />
      <Avatar name="Ben" size={56} image={samplePicture(280, 200, 200)} />
      <Avatar name="Cleo" color="#c44536" size={56} image={BROKEN} />
    </Line>
    <Line>
      {[1, 2, 3, 4, 10].map((rank) => (
        <RankBadge key={rank} rank={rank} />
      ))}
      {[1, 2, 3, 4, 10].map((rank) => (
        <RankBadge key={rank} rank={rank} compact />
      ))}
    </Line>
    <LogoOrName
      logo={sampleLogo("Northern Signal")}
      name="Northern Signal"
      art={{ width: 280, height: 60, fit: "contain" }}
    >
      <Heading>Northern Signal</Heading>
    </LogoOrName>
    <LogoOrName logo={BROKEN} name="A logo that failed">
      <Heading>A logo that failed</Heading>
    </LogoOrName>
  </Section>
);
