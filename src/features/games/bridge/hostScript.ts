import { PIECE_BYTES } from "./wire";

/**
 * What runs in the page that frames a game, after its `setup`: it passes messages between the game and the app. See
 * `wire.ts` for how they are written. Televisions of 2022 and old phones have to understand it.
 */
export const HOST_SCRIPT = `
  var frame = document.getElementById("game");
  var origin = new URL(setup.url).origin;
  var isRom = setup.kind === "rom";
  var PIECE = ${PIECE_BYTES};
  var arriving = {};
  var sent = 0;
  var last = Promise.resolve();

  function toText(bytes) {
    var text = "";
    for (var start = 0; start < bytes.length; start += 32768)
      text += String.fromCharCode.apply(null, bytes.subarray(start, start + 32768));
    return btoa(text);
  }

  function toBytes(text) {
    var raw = atob(text);
    var bytes = new Uint8Array(raw.length);
    for (var index = 0; index < raw.length; index++) bytes[index] = raw.charCodeAt(index);
    return bytes;
  }

  function join(pieces) {
    var whole = new Uint8Array(pieces.reduce(function (length, piece) { return length + piece.length; }, 0));
    var at = 0;
    pieces.forEach(function (piece) { whole.set(piece, at); at += piece.length; });
    return whole;
  }

  function eachMember(value, change) {
    if (Array.isArray(value)) return value.map(change);
    var copy = Object.create(null);
    Object.keys(value).forEach(function (name) { copy[name] = change(value[name]); });
    return copy;
  }

  function tagged(held) {
    var object = {};
    object[setup.tag] = held;
    return object;
  }

  function encode(value, ahead) {
    if (value instanceof ArrayBuffer) value = new Uint8Array(value);
    if (ArrayBuffer.isView(value)) {
      var bytes = new Uint8Array(value.buffer, value.byteOffset, value.byteLength);
      if (bytes.length <= PIECE) return tagged(toText(bytes));
      ahead.push({ number: ++sent, bytes: bytes });
      return tagged(sent);
    }
    if (!value || typeof value !== "object") return value;
    return eachMember(value, function (member) { return encode(member, ahead); });
  }

  function decode(value) {
    if (!value || typeof value !== "object") return value;
    var names = Object.keys(value);
    if (names.length === 1 && names[0] === setup.tag && !Array.isArray(value)) {
      var held = value[setup.tag];
      if (typeof held === "string") return toBytes(held);
      if (arriving[held]) {
        var bytes = join(arriving[held]);
        delete arriving[held];
        return bytes;
      }
    }
    return eachMember(value, decode);
  }

  // Unlike a timer's, this turn comes at once in a page that nobody looks at.
  function nextTurn() {
    return new Promise(function (resolve) {
      var channel = new MessageChannel();
      channel.port1.onmessage = function () { channel.port1.close(); resolve(); };
      channel.port2.postMessage(0);
    });
  }

  async function send(data) {
    var ahead = [];
    var text = JSON.stringify(encode(data, ahead));
    for (var part of ahead) {
      for (var start = 0; start < part.bytes.length; start += PIECE) {
        velmoriaToApp("~" + part.number + ":" + toText(part.bytes.subarray(start, start + PIECE)));
        await nextTurn();
      }
    }
    if (text) velmoriaToApp(text);
  }

  window.addEventListener("message", function (event) {
    if (event.source !== frame.contentWindow || (isRom && event.origin !== origin)) return;
    last = last.then(function () { return send(event.data); }).catch(function () {});
  });

  window.velmoriaPiece = function (piece) {
    (arriving[piece[0]] = arriving[piece[0]] || []).push(toBytes(piece[1]));
  };

  window.velmoriaToGame = function (message) {
    if (frame.contentWindow) frame.contentWindow.postMessage(decode(message), isRom ? origin : "*");
  };

  // Until the game has the focus, nobody else hears the key that leads out.
  window.addEventListener("keydown", function (event) {
    if (event.keyCode === 27 || event.keyCode === 10009) send({ velmoria: 1, type: "exit" });
  });

  // Keys go to the game. The browser is still moving the focus when it tells of it.
  function handFocusOn() {
    setTimeout(function () {
      try {
        frame.focus();
        frame.contentWindow.focus();
      } catch (error) {}
    });
  }
  frame.addEventListener("load", handFocusOn);
  window.addEventListener("focus", handFocusOn);

  frame.src = setup.url;
`;
