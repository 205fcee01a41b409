// What the social network knows of players: their pictures, and the friends of Robin, who is logged in on desktops.
const fs = require("fs");
const path = require("path");
const sendDrawing = require("./drawings.js");

const folder = path.join(__dirname, "pictures");
const pictures = fs.readdirSync(folder).sort();

// Everybody has one, and always the same.
function sendPicture(request, response) {
    const sum = [...request.params.id].reduce((total, letter) => total + letter.charCodeAt(0), 0);
    sendDrawing(response, path.join(folder, pictures[sum % pictures.length]), "--width=128");
}

const levelsOfFriends = { 7001001: 12, 7001002: 31, 7001003: 4, 7001004: 58, 7001005: 23 };

// They play, too, some further than others.
async function addFriends(Parse) {
    const save = rows => Parse.Object.saveAll(rows, { useMasterKey: true });
    const known = new Parse.Query("Player").containedIn("fbId", Object.keys(levelsOfFriends));
    if (await known.count({ useMasterKey: true })) return;
    const players = await save(Object.entries(levelsOfFriends).map(([fbId, maxDoneLevel]) =>
        new Parse.Object("Player").set({ fbId, fbActive: true, maxDoneLevel })));
    await save(players.flatMap((playerId, i) => Array.from({ length: playerId.get("maxDoneLevel") }, (_, level) => {
        const scores = 9000 + (level * 37 + i * 53) % 90 * 250;
        return new Parse.Object("LevelData").set({ playerId, levelNum: level + 1, scores });
    })));
}

module.exports = { sendPicture, addFriends };
