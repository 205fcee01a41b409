// What the social network would know of players: their pictures, and the friends of Robin, who is logged in on desktops.
const { execFile } = require("child_process");
const fs = require("fs");
const path = require("path");

const folder = path.join(__dirname, "pictures");
const pictures = fs.readdirSync(folder).sort();

// Everybody has one, and always the same.
function sendPicture(request, response) {
    const sum = [...request.params.id].reduce((total, letter) => total + letter.charCodeAt(0), 0);
    const file = path.join(folder, pictures[sum % pictures.length]);
    execFile("rsvg-convert", ["--width=128", file], { encoding: "buffer" }, (error, png) =>
        error ? response.status(500).send(error.message) : response.type("png").send(png));
}

const levelsOfFriends = { 7001001: 12, 7001002: 31, 7001003: 4, 7001004: 58, 7001005: 23 };

// They play, too.
async function addFriends(Parse) {
    const known = await new Parse.Query("Player").containedIn("fbId", Object.keys(levelsOfFriends)).find({ useMasterKey: true });
    const missing = Object.entries(levelsOfFriends).filter(([id]) => !known.some(player => player.get("fbId") === id));
    await Parse.Object.saveAll(
        missing.map(([fbId, maxDoneLevel]) => new Parse.Object("Player").set({ fbId, fbActive: true, maxDoneLevel })),
        { useMasterKey: true });
}

module.exports = { sendPicture, addFriends };
