// The functions that the game calls. Tables belong to no user: whoever has the game's key may write them.
const master = { useMasterKey: true };
const { competitionEvents, rivals } = require("./competition.js");

module.exports = Parse => {
    const { Cloud } = Parse;
    const pointer = (table, id) => Parse.Object.extend(table).createWithoutData(id);
    const query = table => new Parse.Query(table).limit(1000);
    const find = (table, field, value) => query(table).equalTo(field, value).find(master);
    const removeAll = rows => Parse.Object.destroyAll(rows, master);

    // Anything else could change what a query asks for, or which row an address means.
    const wanted = (isFit, what) => value => {
        if (!isFit(value)) throw new Parse.Error(Parse.Error.INVALID_VALUE, `${what} was expected`);
        return value;
    };
    const text = wanted(value => typeof value === "string" && value, "a text");
    const texts = values => (Array.isArray(values) ? values.map(text) : [text(values)]);
    const whole = wanted(Number.isSafeInteger, "a whole number");
    const id = wanted(value => typeof value === "string" && /^[A-Za-z0-9]+$/.test(value), "the id of a row");
    const player = value => pointer("Player", id(value && value.className === "Player" && value.id));

    const devicesOf = players => query("Device").containedIn("playerId", players).find(master);
    const players = (field, active, values) =>
        query("Player").containedIn(field, texts(values)).equalTo(active, true).find(master);

    Cloud.define("timestamp", () => Date.now());
    Cloud.define("isGDPR", () => true);

    Cloud.define("isDeviceIFAinDB", ({ params }) => find("Device", "uniqueId", text(params.uniqueId)));
    Cloud.define("getDeviceCountLinkedToFb", async ({ params }) =>
        devicesOf(await players("fbId", "fbActive", params.fbId)));
    Cloud.define("getDeviceCountAppleSignIn", async ({ params }) =>
        devicesOf(await players("appleUID", "appleActive", params.appleUID)));
    Cloud.define("findPlayersByFbIds", ({ params }) => players("fbId", "fbActive", params.fbIds));
    // Also who has taken the account off: the progress waits there.
    Cloud.define("findPlayersByAppleUIDs", ({ params }) =>
        query("Player").containedIn("appleUID", texts(params.appleUIDs)).find(master));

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
        await removeAll(await find("abTestsSegmentations", "playerId", player(params.playerId)));
        return true;
    });
    Cloud.define("updateConsent", async ({ params }) => {
        const consents = await find("Consent", "deviceId", pointer("Device", id(params.deviceId)));
        consents.forEach(consent => consent.set("playerId", pointer("Player", id(params.newId))));
        await Parse.Object.saveAll(consents, master);
        return true;
    });

    Cloud.define("removePlayersFromLeaderboard", async ({ params }) => {
        const gone = texts(params.playerIds).map(one => pointer("Player", id(one)));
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

    // There is always an event. Players may still have to claim the prize of the last ones that have ended.
    Cloud.beforeFind("CompetitionConfig", async ({ master, query }) => {
        if (master) return;
        await competitionEvents(Parse);
        query.descending("eventId").limit(15);
    });

    const inEvent = eventId => query("Competition").equalTo("eventId", eventId);
    // Into the league's newest group, and into the next one whenever that is full. Answers with the row of each player.
    const joinLeague = async (eventId, league, players) => {
        const known = await inEvent(eventId).containedIn("playerId", players.map(one => one.playerId)).find(master);
        const rows = new Map(known.map(row => [row.get("playerId").id, row]));
        const ofLeague = () => inEvent(eventId).equalTo("league", league);
        const newest = await ofLeague().descending("group").first(master);
        let group = newest ? newest.get("group") : 0;
        let size = newest ? await ofLeague().equalTo("group", group).count(master) : 0;
        const joined = [];
        for (const { playerId, limit } of players) {
            if (rows.has(playerId.id)) continue;
            if (size >= limit) [group, size] = [group + 1, 0];
            ++size;
            joined.push(new Parse.Object("Competition").set({ playerId, eventId, league, group, collected: 0 }));
            rows.set(playerId.id, joined.at(-1));
        }
        await Parse.Object.saveAll(joined, master);
        return rows;
    };
    // One league after the other: together they would overfill a group, and one player get two places. Meanwhile others
    // come, and all of one league join in one go.
    const mostAtOnce = 500;
    const leagues = new Map();  // for which players wait
    let joining = Promise.resolve();
    const join = (playerId, eventId, league, limit) => {
        const name = `${eventId}/${league}`;
        let waiting = leagues.get(name);
        if (!waiting || waiting.players.length >= mostAtOnce) {
            const players = [];
            const start = () => {
                if (leagues.get(name) === waiting) leagues.delete(name);
                return joinLeague(eventId, league, players);
            };
            waiting = { players, rows: (joining = joining.catch(() => {}).then(start)) };
            leagues.set(name, waiting);
        }
        waiting.players.push({ playerId, limit });
        return waiting.rows.then(rows => rows.get(playerId.id));
    };

    // Notes a player's points, and answers with the ranking of the player's group.
    Cloud.define("competitionUpdate", async ({ params }) => {
        const { playerName, facebookId, collected } = params;
        const playerId = player(params.playerId);
        const [eventId, league, limit] = [params.eventId, params.league, params.limit].map(whole);
        if (limit < 1) throw new Parse.Error(Parse.Error.INVALID_VALUE, "a group has room for somebody");
        const event = () => inEvent(eventId);
        const row = (await event().equalTo("playerId", playerId).first(master)) ||
            (await join(playerId, eventId, league, limit));
        row.set({ playerName, facebookId, collected: Math.max(whole(collected), row.get("collected") || 0) });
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
