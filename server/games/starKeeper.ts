import { assemble } from "./assemble";

/** Of the sky, the lamp and the stars, as the console numbers them. */
export type Colors = readonly [sky: string, lamp: string, star: string];

const PROGRAM_START = 0xc000;
const PROGRAM_BYTES = 16_384;
const PICTURE_BYTES = 8192;

/**
 * A lamp flies after stars. Each one that it catches is saved at once, in the game's own battery memory: what a player
 * has is there again the next time. In the zero page stand the lamp (0 and 1), the star (2 and 3), the number caught (4)
 * and the pressed keys (5).
 */
const program = ([sky, lamp, star]: Colors) => `
reset:  SEI
        CLD
        LDX #$FF
        TXS
        LDX #0
        STX $2000       ; no picture until all is ready
        STX $2001
warm1:  BIT $2002
        BPL warm1
        LDA #$F8        ; sprites out of sight
hide:   STA $0200,X
        INX
        BNE hide
warm2:  BIT $2002
        BPL warm2

        LDA #$3F
        STA $2006
        LDA #0
        STA $2006
        LDX #0
paint:  LDA colors,X
        STA $2007
        INX
        CPX #32
        BNE paint

        LDA #$20
        STA $2006
        LDA #0
        STA $2006
        LDX #0
sky:    STA $2007
        STA $2007
        STA $2007
        STA $2007
        INX
        BNE sky

        LDX #4          ; a new game, or the saved one
fresh:  LDA start,X
        STA $00,X
        DEX
        BPL fresh
        LDA $6000
        CMP #$53
        BNE ready
        LDX #4
load:   LDA $6001,X
        STA $00,X
        DEX
        BPL load

ready:  LDA #1
        STA $4015
        LDA #$80
        STA $2000
        LDA #$1E
        STA $2001
wait:   JMP wait

frame:  LDA #0          ; sixty times a second
        STA $2003
        LDA #2
        STA $4014

        LDA #$20        ; a line of the caught stars
        STA $2006
        LDA #$64
        STA $2006
        LDX #0
count:  LDA #0
        CPX $04
        BCS dark
        LDA #2
dark:   STA $2007
        INX
        CPX #24
        BNE count
        LDA #0
        STA $2005
        STA $2005
        LDA #$80
        STA $2000

        LDA #1
        STA $4016
        LDA #0
        STA $4016
        LDX #8
keys:   LDA $4016
        LSR
        ROL $05
        DEX
        BNE keys

        LDA $05
        AND #1
        BEQ left
        INC $00
        INC $00
left:   LDA $05
        AND #2
        BEQ down
        DEC $00
        DEC $00
down:   LDA $05
        AND #4
        BEQ up
        INC $01
        INC $01
up:     LDA $05
        AND #8
        BEQ near
        DEC $01
        DEC $01

near:   LDA $00
        SEC
        SBC $02
        CLC
        ADC #8
        CMP #17
        BCS draw
        LDA $01
        SEC
        SBC $03
        CLC
        ADC #8
        CMP #17
        BCS draw

        INC $04         ; caught
        LDA $02
        CLC
        ADC #88
        STA $02
        LDA $04
        AND #3
        BNE line        ; every fourth leads to another height
        LDA $03
        CLC
        ADC #56
        AND #$7F
        ORA #$30
        STA $03
line:   LDX #4
save:   LDA $00,X
        STA $6001,X
        DEX
        BPL save
        LDA #$53
        STA $6000
        LDA #$84        ; and a chime
        STA $4000
        LDA #8
        STA $4001
        LDA #$50
        STA $4002
        LDA #8
        STA $4003

draw:   LDA $01
        STA $0200
        LDA #1
        STA $0201
        LDA #0
        STA $0202
        LDA $00
        STA $0203
        LDA $03
        STA $0204
        LDA #2
        STA $0205
        LDA #1
        STA $0206
        LDA $02
        STA $0207
        RTI

colors: .bytes ${sky} ${star} 38 30 ${sky} ${star} 38 30 ${sky} ${star} 38 30 ${sky} ${star} 38 30
        .bytes ${sky} ${lamp} 37 30 ${sky} ${star} 38 30 ${sky} ${star} 38 30 ${sky} ${star} 38 30
start:  .bytes 40 78 A0 78 00
`;

const BLANK = Array<string>(8).fill("........");
const LAMP = ["..####..", "...##...", ".######.", "##oooo##", "##oooo##", "##oooo##", ".######.", "..####.."];
const STAR = ["...#....", "...#....", "..###...", "#######.", ".#####..", "..###...", ".##.##..", ".#...#.."];

/** Two bits a dot, one after the other for all eight lines. */
const tile = (lines: readonly string[]) => {
  const plane = (marks: string) =>
    lines.map((line) => [...line].reduce((bits, mark) => bits * 2 + Number(marks.includes(mark)), 0));
  return [...plane("#"), ...plane("o")];
};

/** The sample's own game, as a file for the Nintendo Entertainment System. */
export const starKeeper = (colors: Colors): Buffer => {
  const { bytes, addressOf } = assemble(program(colors), PROGRAM_START);
  const code = Buffer.alloc(PROGRAM_BYTES);
  code.set(bytes);
  [addressOf("frame"), addressOf("reset"), addressOf("reset")].forEach((address, place) => {
    code.writeUInt16LE(address, PROGRAM_BYTES - 6 + 2 * place);
  });
  const pictures = Buffer.alloc(PICTURE_BYTES);
  pictures.set([BLANK, LAMP, STAR].flatMap(tile));
  // One part of program, one of pictures, and a battery that keeps what is saved.
  const header = Buffer.from([0x4e, 0x45, 0x53, 0x1a, 1, 1, 2, 0, 0, 0, 0, 0, 0, 0, 0, 0]);
  return Buffer.concat([header, code, pictures]);
};
