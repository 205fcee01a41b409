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

// Everybody who has the game's key may read and write them.
module.exports = async Parse => {
    const known = (await Parse.Schema.all()).map(schema => schema.className);
    for (const [className, fields] of Object.entries(tables)) {
        if (known.includes(className)) continue;
        const schema = new Parse.Schema(className);
        for (const [name, { type, targetClass }] of Object.entries(fields)) schema.addField(name, type, { targetClass });
        await schema.save();
    }
};
