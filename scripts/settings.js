// The settings of this operator. Every build keeps this file. A line without "//" holds; the others show the usual value or an example.
// What the app around the page has set before holds in any case.
window.js_gameVars = Object.assign(
  {
    // Where the web API with the zone lists is: "operator/" beside the page.
    // APIlocation: 'https://api.example.com/game/',
    // Root of the content (tables, maps): "assets/resource/" beside the page. It ends in "assets/resource/".
    // resUrl: 'https://files.example.com/game/assets/resource/',
    // Root of the pictures, and of the manifest that names them; the folder of the page when it is empty.
    // cdnServer: 'https://files.example.com/game/',
    // Your number as a platform, and the channel.
    // platform: '1',
    // qudao: '1',
    // channel: '1',
    // 1 lays the game out for a phone, 0 for a desktop with mouse and keys. This gives 0 to who has a mouse and no touch:
    // isMobile: matchMedia('(any-pointer: fine)').matches && !navigator.maxTouchPoints ? 0 : 1,
    // What players agree to before they play.
    // userProtect: '…',
    // privacyProtect: '…',
    // Zones are reached over TLS (wss) exactly when the page is (https).
    // ssl: true,
  },
  window.js_gameVars,
);
