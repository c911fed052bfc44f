/** Operation codes of the 6502 by how each finds its operand; only those that the sample's game uses. */
const CODES: Readonly<Record<string, Readonly<Partial<Record<Mode, number>>>>> = {
  ADC: { value: 0x69 },
  AND: { value: 0x29 },
  ASL: { none: 0x0a },
  BCC: { branch: 0x90 },
  BCS: { branch: 0xb0 },
  BEQ: { branch: 0xf0 },
  BIT: { address: 0x2c },
  BNE: { branch: 0xd0 },
  BPL: { branch: 0x10 },
  CLC: { none: 0x18 },
  CLD: { none: 0xd8 },
  CMP: { value: 0xc9 },
  CPX: { value: 0xe0, zeroPage: 0xe4 },
  DEC: { zeroPage: 0xc6 },
  DEX: { none: 0xca },
  INC: { zeroPage: 0xe6 },
  INX: { none: 0xe8 },
  JMP: { address: 0x4c },
  LDA: { value: 0xa9, zeroPage: 0xa5, address: 0xad, addressX: 0xbd, zeroPageX: 0xb5 },
  LDX: { value: 0xa2 },
  LSR: { none: 0x4a },
  ORA: { value: 0x09 },
  ROL: { zeroPage: 0x26 },
  RTI: { none: 0x40 },
  SBC: { zeroPage: 0xe5 },
  SEC: { none: 0x38 },
  SEI: { none: 0x78 },
  STA: { zeroPage: 0x85, address: 0x8d, addressX: 0x9d, zeroPageX: 0x95 },
  STX: { address: 0x8e },
  TXS: { none: 0x9a },
};

/**
 * How an operation finds its operand. The mode picks the code in CODES and the length in LENGTHS.
 */
type Mode = "none" | "value" | "zeroPage" | "zeroPageX" | "address" | "addressX" | "branch";

/**
 * The first pass can't know labels that stand further down, so a step keeps its operand as text
 * until the second pass turns it into bytes.
 */
type Step = { at: number; code: number; mode: Mode; operand: string };

/**
 * Bytes of a whole operation, its code included. The first pass counts addresses by them, so they
 * must equal what the second pass puts out, or the labels after it shift.
 */
const LENGTHS: Readonly<Record<Mode, number>> = {
  none: 1,
  value: 2,
  zeroPage: 2,
  zeroPageX: 2,
  branch: 2,
  address: 3,
  addressX: 3,
};

const modeOf = (name: string, operand: string): Mode => {
  if (!operand) return "none";
  if (operand.startsWith("#")) return "value";
  const indexed = operand.endsWith(",X");
  // Two digits mean the zero page: $04 makes an operation of two bytes, while $2002 falls through
  // to a full address and makes one of three.
  if (/^\$\w\w(,X)?$/.test(operand)) return indexed ? "zeroPageX" : "zeroPage";
  // A branch names a label just as JMP does; the table tells them apart.
  if (CODES[name]?.branch) return "branch";
  return indexed ? "addressX" : "address";
};

/**
 * Turns a program into machine code: a line an operation, `name:` before the lines that others lead to, `.bytes` for
 * data, and `;` before remarks.
 */
export const assemble = (program: string, start: number) => {
  const labels = new Map<string, number>();
  const steps: (Step | { at: number; data: number[] })[] = [];
  let at = start;

  for (const line of program.split("\n")) {
    const [, label, name, operand = ""] = /^\s*(?:(\w+):)?\s*(\.?\w+)?\s*([^;]*?)\s*(?:;.*)?$/.exec(line) ?? [];
    // Set before lines without an operation are skipped, so a label may stand alone and mean
    // whatever comes next.
    if (label) labels.set(label, at);
    if (!name) continue;
    if (name === ".bytes") {
      const data = operand.split(/\s+/).map((digits) => Number.parseInt(digits, 16));
      steps.push({ at, data });
      at += data.length;
      continue;
    }
    const mode = modeOf(name, operand);
    const code = CODES[name]?.[mode];
    if (code === undefined) throw new Error(`No such operation: ${line}`);
    steps.push({ at, code, mode, operand: operand.replace(/^#|,X$/g, "") });
    at += LENGTHS[mode];
  }

  const numberOf = (operand: string) => {
    // The operand #$F8 arrives here as $F8 and gives 248; 8 is no label and is read as a decimal
    // number.
    const value = operand.startsWith("$") ? Number.parseInt(operand.slice(1), 16) : labels.get(operand);
    return value ?? Number.parseInt(operand, 10);
  };
  const bytes = steps.flatMap((step) => {
    if ("data" in step) return step.data;
    if (step.mode === "none") return [step.code];
    const value = numberOf(step.operand);
    // The distance counts from the operation after the branch, two bytes on. BPL warm1 at $C010
    // leads back to $C00D: -3 - 2 = -5, written as $FB.
    if (step.mode === "branch") return [step.code, (value - step.at - 2) & 0xff];
    // The processor reads the low byte of an address first: $2002 becomes 02 20.
    return LENGTHS[step.mode] === 2 ? [step.code, value] : [step.code, value & 0xff, value >> 8];
  });
  return { bytes, addressOf: (label: string) => labels.get(label)! };
};
