// The functions that the game calls. Tables belong to no user: whoever has the game's key may write them.
const master = { useMasterKey: true };
const { competitionEvents, rivals } = require("./competition.js");

module.exports = Parse => {
    const { Cloud } = Parse;
    const pointer = (table, id) => Parse.Object.extend(table).createWithoutData(id);
    const query = table => new Parse.Query(table).limit(1000);
    const find = (table, field, value) => query(table).equalTo(field, value).find(master);
    const removeAll = rows => Parse.Object.destroyAll(rows, master);

    // Texts only: anything else could change what a query asks for.
    const id = value => {
        if (typeof value !== "string" || !value) throw new Parse.Error(Parse.Error.INVALID_VALUE, "an id was expected");
        return value;
    };
    const ids = values => (Array.isArray(values) ? values.map(id) : [id(values)]);

    const devicesOf = players => query("Device").containedIn("playerId", players).find(master);
    const players = (field, active, values) =>
        query("Player").containedIn(field, ids(values)).equalTo(active, true).find(master);

    Cloud.define("timestamp", () => Date.now());
    Cloud.define("isGDPR", () => true);

    Cloud.define("isDeviceIFAinDB", ({ params }) => find("Device", "uniqueId", id(params.uniqueId)));
    Cloud.define("getDeviceCountLinkedToFb", async ({ params }) =>
        devicesOf(await players("fbId", "fbActive", params.fbId)));
    Cloud.define("getDeviceCountAppleSignIn", async ({ params }) =>
        devicesOf(await players("appleUID", "appleActive", params.appleUID)));
    Cloud.define("findPlayersByFbIds", ({ params }) => players("fbId", "fbActive", params.fbIds));
    // Also who has taken the account off: the progress waits there.
    Cloud.define("findPlayersByAppleUIDs", ({ params }) =>
        query("Player").containedIn("appleUID", ids(params.appleUIDs)).find(master));

    Cloud.define("removeDevice", async ({ params }) => {
        await pointer("Device", id(params.deviceId)).destroy(master);
        return true;
    });
    // Its devices go over to the new player.
    Cloud.define("removePlayer", async ({ params }) => {
        const old = pointer("Player", id(params.playerId));
        if (params.newId && params.newId !== params.playerId) {
            const devices = await devicesOf([old]);
            devices.forEach(device => device.set("playerId", pointer("Player", id(params.newId))));
            await Parse.Object.saveAll(devices, master);
        }
        await removeAll(await find("LevelData", "playerId", old));
        await old.destroy(master);
        return true;
    });
    Cloud.define("clearUserABGrouping", async ({ params }) => {
        await removeAll(await find("abTestsSegmentations", "playerId", params.playerId));
        return true;
    });
    Cloud.define("updateConsent", async ({ params }) => {
        const consents = await find("Consent", "deviceId", pointer("Device", id(params.deviceId)));
        consents.forEach(consent => consent.set("playerId", pointer("Player", id(params.newId))));
        await Parse.Object.saveAll(consents, master);
        return true;
    });

    Cloud.define("removePlayersFromLeaderboard", async ({ params }) => {
        const gone = ids(params.playerIds).map(player => pointer("Player", player));
        for (const board of ["GlobalBoard", "GlobalBoardFiltered"])
            await removeAll(await query(board).containedIn("playerId", gone).find(master));
        return true;
    });
    // A player has a star for each level; players for tests have what they like.
    Cloud.beforeSave("GlobalBoard", ({ object }) => {
        const { starsAmount = 0, maxDoneLevel } = object.attributes;
        object.set("starsAmount", Math.max(starsAmount, maxDoneLevel));
    });
    // The hundred best, with their places. Whoever asks meanwhile waits for the same ones.
    const rank = async () => {
        const best = await new Parse.Query("GlobalBoard").descending("starsAmount").limit(100).find(master);
        await removeAll(await query("GlobalBoardFiltered").find(master));
        const places = best.map((row, i) => {
            const place = new Parse.Object("GlobalBoardFiltered");
            const { playerId, maxDoneLevel, namePlayer } = row.attributes;
            return place.set({ playerId, maxDoneLevel, namePlayer, position: i + 1 });
        });
        await Parse.Object.saveAll(places, master);
        return true;
    };
    let ranking;
    const rankBest = () => (ranking ??= rank().finally(() => (ranking = undefined)));
    Cloud.define("forceUpdateFilteredLeaderboard", rankBest);
    Cloud.beforeFind("GlobalBoardFiltered", async ({ master }) => {
        if (!master) await rankBest();
    });

    // There is always an event. Those that have ended stay: players may still have to claim their prize.
    Cloud.beforeFind("CompetitionConfig", ({ master }) => master ? undefined : competitionEvents(Parse));

    // Puts a player into the first group of the league that has room, and answers with that group's ranking.
    Cloud.define("competitionUpdate", async ({ params }) => {
        const { playerId, playerName, facebookId, eventId, collected, league, limit } = params;
        if (!(limit > 0)) throw new Parse.Error(Parse.Error.INVALID_VALUE, "a group has room for somebody");
        const event = () => query("Competition").equalTo("eventId", eventId);
        let row = await event().equalTo("playerId", playerId).first(master);
        if (!row) {
            let group = 0;
            while ((await event().equalTo("league", league).equalTo("group", group).count(master)) >= limit) ++group;
            row = new Parse.Object("Competition").set({ playerId, eventId, league, group });
        }
        row.set({ playerName, facebookId, collected: Math.max(collected, row.get("collected") || 0) });
        await row.save(null, master);
        const { group } = row.attributes;
        const players = await event().equalTo("league", row.get("league")).equalTo("group", group).find(master);
        const held = await query("CompetitionConfig").equalTo("eventId", eventId).first(master);
        const ranking = players.map(one => ({
            playerId: { objectId: one.get("playerId").id },
            collected: one.get("collected"),
            playerName: one.get("playerName") || null,
            facebookId: one.get("facebookId") || null,
        }));
        if (held) ranking.push(...rivals(held, `${eventId}/${row.get("league")}/${group}`, limit - players.length));
        ranking.sort((a, b) => b.collected - a.collected);
        return ranking.map((one, index) => ({ ...one, index, group, league: row.get("league") }));
    });
};
