// Events of the competition, and company for players who are alone in it.
const crypto = require("crypto");

const hour = 3600e3;
const length = 48 * hour;
const elements = [1, 5, 10];  // hearts, stars, planes: every level has some

const prizes = [
    { coins: 500, lives: 180, fly_plus_line: 2, area_plus_line: 2, color: 2 },
    { coins: 300, lives: 120, fly_plus_line: 1, area_plus_line: 1 },
    { coins: 200, lives: 60, bow: 1 },
    { coins: 100, lives: 30 },
];
const better = (prize, league) => ({ ...prize, coins: prize.coins + 50 * (league - 1) });

function eventRow(eventId) {
    return {
        eventId,
        element: elements[eventId % elements.length],
        startAt: new Date(eventId * length),
        endAt: new Date((eventId + 1) * length),
        rewards: [1, 2, 3, 4, 5, 6].map(league => ({ league, rewards: prizes.map(prize => better(prize, league)) })),
    };
}

// The running event, and the next one.
async function makeEvents(Parse) {
    const now = Math.floor(Date.now() / length);
    const known = await new Parse.Query("CompetitionConfig").containedIn("eventId", [now, now + 1])
        .find({ useMasterKey: true });
    const missing = [now, now + 1].filter(id => !known.some(row => row.get("eventId") === id));
    await Parse.Object.saveAll(missing.map(id => new Parse.Object("CompetitionConfig").set(eventRow(id))),
        { useMasterKey: true });
}

// Whoever asks meanwhile waits for the same look: each event is made once.
let making;
const competitionEvents = Parse => (making ??= makeEvents(Parse).finally(() => (making = undefined)));

const names = ["Олена", "さくら", "Jörg", "민준", "Zoë", "Łucja", "", "Amélie", "Tom", "ゆうき", "", "Inês", "Sanne",
    "Андрій", "서연", "", "Giulia", "Max", "Noa", "Brontë"];

// Others of the same group. Their points grow by the hour, so that places are won and lost: one won level leads into the
// middle, a good day among the prizes.
function rivals(event, group, count) {
    const [start, end] = [event.get("startAt"), event.get("endAt")].map(Number);
    const passed = Math.min(Math.max((Date.now() - start) / (end - start), 0), 1);
    return Array.from({ length: Math.max(count, 0) }, (_, i) => {
        const random = crypto.createHash("sha256").update(`${group}/${i}`).digest();
        const total = 600 + 12000 * (i / Math.max(count - 1, 1)) ** 1.6;
        const hours = Math.floor(passed * 48 + random[0] / 255) / 48;  // each has an own minute
        const name = names[random[1] % names.length];
        return {
            playerId: { objectId: random.toString("hex").slice(0, 10) },
            collected: Math.round(total * (0.15 + 0.85 * Math.min(hours, 1)) / 10) * 10 + 10,
            playerName: name ? [...Buffer.from(name, "utf16le")] : null,
            facebookId: random[2] % 3 ? null : `72${random[3]}`,
        };
    });
}

module.exports = { competitionEvents, rivals };
