/**
 * Turns a short score into sound by pure calculation. The composer walks through the piece beat by
 * beat and lays bass, broken chords, tune and drums on a tape, which renders the notes and adds
 * them up in two channels. At the end the channels are faded, limited and woven into one buffer.
 * Chance comes from a generator seeded by the score, so that the same score and length give the
 * same piece, as long as the order of the draws stays the same.
 */
type Voice = "plucked" | "bell" | "synth";

export type Score = {
  /** Beats a minute. */
  tempo: number;
  /** The MIDI number of its key note. */
  key: number;
  /** Steps of the major scale, a bar each. */
  chords: string;
  lead: Voice;
  drums?: true;
};

export const SAMPLE_RATE = 32_000;

/**
 * Semitones above the key note, for the seven steps of the scale.
 */
const MAJOR = [0, 2, 4, 5, 7, 9, 11];
export const BEATS_PER_BAR = 4;

const pitchOf = (key: number, step: number) => {
  const octave = Math.floor(step / MAJOR.length);
  // Steps count from 0 and run on through the octaves: with key 60, step 7 is octave 1 and note
  // 72, which is about 523 Hz.
  const note = key + 12 * octave + MAJOR[step - octave * MAJOR.length]!;
  return 440 * 2 ** ((note - 69) / 12);
};

/** Always the same numbers for the same song. */
const randomFrom = (seed: number) => {
  let state = seed;
  return () => {
    state = (state * 1_103_515_245 + 12_345) % 2_147_483_648;
    return state / 2_147_483_648;
  };
};

/**
 * A partial's place gives its multiple of the pitch, its value the strength. `fading` is the rate
 * of decay: a plucked note is down to about 4% after one second, a bell to about 17%.
 */
const TIMBRES: Record<Voice, { partials: readonly number[]; fading: number }> = {
  plucked: { partials: [1, 0.5, 0.3, 0.12, 0.06], fading: 3.2 },
  bell: { partials: [1, 0, 0.35, 0, 0, 0.2], fading: 1.8 },
  synth: { partials: [0.8, 0.4, 0.27, 0.2, 0.16, 0.13], fading: 4.5 },
};

type Note = { at: number; seconds: number; pitch: number; loudness: number; voice: Voice; place: number };

const render = (seconds: number, sample: (time: number) => number) =>
  Float32Array.from({ length: Math.round(seconds * SAMPLE_RATE) }, (_, index) => sample(index / SAMPLE_RATE));

const renderNote = (voice: Voice, pitch: number, seconds: number) => {
  const { partials, fading } = TIMBRES[voice];
  return render(seconds, (time) => {
    // Rises within 12.5 milliseconds, fades, and falls to zero over the last 25, so that neither
    // end clicks.
    const envelope = Math.min(time * 80, 1) * Math.exp(-time * fading) * Math.min((seconds - time) * 40, 1);
    let wave = 0;
    for (const [index, strength] of partials.entries())
      if (strength) wave += strength * Math.sin(2 * Math.PI * pitch * (index + 1) * time);
    return wave * envelope;
  });
};

/** Two channels of sound. Notes come again and again, so each is rendered once. */
const createTape = (seconds: number, random: () => number) => {
  const length = Math.ceil(seconds * SAMPLE_RATE);
  const left = new Float32Array(length);
  const right = new Float32Array(length);
  const notes = new Map<string, Float32Array>();
  const kick = render(
    0.25,
    (time) => Math.sin(2 * Math.PI * (48 + 70 * Math.exp(-time * 40)) * time) * Math.exp(-time * 14),
  );
  // Draws 1920 random numbers before the tune draws its first, so another length here would change
  // the tunes.
  const brush = render(0.06, (time) => (random() - 0.5) * Math.exp(-time * 60));

  /** `place` is 0 on the left and 1 on the right. */
  const lay = (sound: Float32Array, at: number, loudness: number, place = 0.5) => {
    const start = Math.round(at * SAMPLE_RATE);
    // Cuts off what would run past the end of the tape; a sound that starts beyond it isn't laid
    // at all.
    const end = Math.min(sound.length, length - start);
    for (let index = 0; index < end; index += 1) {
      const value = sound[index]! * loudness;
      // Added and not set, so that sounds overlap. A place of 0.3 puts 70% on the left and 30% on
      // the right.
      left[start + index]! += value * (1 - place);
      right[start + index]! += value * place;
    }
  };

  return {
    left,
    right,
    kick: (at: number) => lay(kick, at, 1),
    brush: (at: number) => lay(brush, at, 0.3),
    play: ({ at, seconds: held, pitch, loudness, voice, place }: Note) => {
      // Loudness and place are left out, since they only come in when the sound is laid.
      const name = `${voice} ${pitch} ${held}`;
      const sound = notes.get(name) ?? renderNote(voice, pitch, held);
      notes.set(name, sound);
      lay(sound, at, loudness, place);
    },
  };
};

/** A small piece of music: bass, broken chords and a tune over them. Answers samples of 16 bits, two channels. */
export const composeSong = ({ tempo, key, chords, lead, drums }: Score, seconds: number): Buffer => {
  const random = randomFrom(tempo * 1000 + key * 10 + chords.length);
  // The score counts from 1, the scale from 0: "1 5 6 4" becomes 0, 4, 5, 3.
  const steps = chords.split(" ").map((chord) => Number(chord) - 1);
  const beat = 60 / tempo;
  const tape = createTape(seconds, random);
  let tune = 7;

  for (let count = 0; count * beat < seconds; count += 1) {
    const at = count * beat;
    const inBar = count % BEATS_PER_BAR;
    // A chord lasts a bar, and the row starts over: with four chords, beat 18 is in bar 4 and has
    // the first chord again.
    const root = steps[Math.floor(count / BEATS_PER_BAR) % steps.length]!;
    const chord = [root, root + 2, root + 4, root + 7];
    if (inBar % 2 === 0)
      tape.play({ at, seconds: beat * 2, pitch: pitchOf(key - 12, root), loudness: 0.3, voice: "plucked", place: 0.5 });
    for (const half of [0, 0.5]) {
      // Two notes a beat go through the four notes of the chord, so the figure comes twice in a
      // bar.
      const step = chord[(inBar * 2 + half * 2) % chord.length]!;
      const start = at + half * beat;
      tape.play({
        at: start,
        seconds: beat * 1.5,
        pitch: pitchOf(key, step),
        loudness: 0.12,
        voice: "plucked",
        place: 0.3,
      });
    }
    if (random() < 0.7) {
      // Moves by two steps at most and stays between 5 and 14. The walk goes on even on a first
      // beat, where another note is played.
      tune = Math.min(Math.max(tune + Math.round((random() - 0.5) * 5), 5), 14);
      // On the first beat the tune rests on the chord.
      const step = inBar === 0 ? root + 7 : tune;
      tape.play({ at, seconds: beat * 2, pitch: pitchOf(key, step), loudness: 0.2, voice: lead, place: 0.65 });
    }
    if (drums && inBar % 2 === 0) tape.kick(at);
    if (drums) tape.brush(at + beat / 2);
  }

  const { left, right } = tape;
  const samples = new Int16Array(left.length * 2);
  for (let index = 0; index < left.length; index += 1) {
    // Steady until the last half second, then down to zero.
    const gain = 1.8 * Math.min((seconds - index / SAMPLE_RATE) * 2, 1);
    // `tanh` stays within -1 and 1 however many notes pile up, so the result fits into 16 bits.
    samples[index * 2] = Math.tanh(left[index]! * gain) * 30_000;
    samples[index * 2 + 1] = Math.tanh(right[index]! * gain) * 30_000;
  }
  return Buffer.from(samples.buffer);
};
