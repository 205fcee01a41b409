// What the game looks for in tables must be there before the first row is. Everything else comes with the rows.
const text = { type: "String" };
const number = { type: "Number" };
const flag = { type: "Boolean" };
const player = { type: "Pointer", targetClass: "Player" };
const device = { type: "Pointer", targetClass: "Device" };
const place = { playerId: player, maxDoneLevel: number, namePlayer: text, starsAmount: number, position: number };

const tables = {
    Player: { fbId: text, fbActive: flag, appleUID: text, appleActive: flag },
    Device: { uniqueId: text, adId: text, playerId: player },
    Consent: { playerId: player, deviceId: device },
    LevelData: { levelNum: number, scores: number, playerId: player },
    Friendship: { playerFbId: text, friendId: text },
    NoSpace: { playerId: player, deviceId: device, noSpace: flag },
    GlobalBoard: place,
    GlobalBoardFiltered: place,
    Competition: {
        playerId: player, eventId: number, league: number, group: number, collected: number, playerName: { type: "Array" }, facebookId: text,
    },
    CompetitionConfig: { eventId: number },
    abTestsSegmentations: { playerId: player, abTestNum: number, abTestGroup: number, platform: number },
    ForcePlayerTransactions: { playerId: player, ActionType: text, FieldType: text, ActionValue: text },
    IAPs: { playerId: player },
};

// What rows are looked for by.
const indexes = {
    Player: [["fbId"], ["appleUID"]],
    Device: [["uniqueId"], ["playerId"]],
    Consent: [["deviceId"]],
    LevelData: [["playerId"]],
    Friendship: [["playerFbId"], ["friendId"]],
    NoSpace: [["playerId"], ["deviceId"]],
    GlobalBoard: [["playerId"], ["starsAmount"]],
    Competition: [["playerId"], ["eventId", "league", "group"]],
    CompetitionConfig: [["eventId"]],
    abTestsSegmentations: [["playerId"]],
    ForcePlayerTransactions: [["playerId"]],
    IAPs: [["playerId"]],
};

// Everybody who has the game's key may read and write them. Databases from before get what they lack.
module.exports = async Parse => {
    const known = Object.fromEntries((await Parse.Schema.all()).map(schema => [schema.className, schema]));
    for (const [className, fields] of Object.entries(tables)) {
        const { fields: knownFields = {}, indexes: knownIndexes = {} } = known[className] || {};
        const schema = new Parse.Schema(className);
        for (const [name, { type, targetClass }] of Object.entries(fields))
            if (!knownFields[name]) schema.addField(name, type, { targetClass });
        for (const keys of indexes[className] || []) {
            const name = [className, ...keys].join("_");  // one for the whole database
            if (!knownIndexes[name]) schema.addIndex(name, Object.fromEntries(keys.map(key => [key, 1])));
        }
        await (known[className] ? schema.update() : schema.save());
    }
};
