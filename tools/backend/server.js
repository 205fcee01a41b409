// The game's backend on this machine: Parse Server, with a database of its own. Tells its address and keys in one line
// of JSON.
//
//     node server.js [PORT [FOLDER]]
//
// Without a folder nothing is kept, and it ends with its standard input. For tests it misbehaves as a POST to /faults
// says, until the next one:
// {"delay": MILLISECONDS, "status": NUMBER, "body": TEXT, "half": true, "down": true, "lost": true}. The last one does
// what is asked, and its answer gets lost.

const crypto = require("crypto");
const fs = require("fs");
const { createRequire } = require("module");
const os = require("os");
const path = require("path");

const database = require("./database.js");
const sendDrawing = require("./drawings.js");
const { addFriends, sendPicture } = require("./people.js");

const root = path.join(__dirname, "..", "..");
const installed = createRequire(path.join(root, "build", "backend", "/"));
const settings = JSON.parse(fs.readFileSync(path.join(root, "assets", "AppSettings.json")));
const [port = "0", kept] = process.argv.slice(2);

// The game stores no files.
const filesAdapter = { createFile() {}, deleteFile() {}, getFileData() {}, getFileLocation() {} };

process.env.PARSE_SERVER_LOGS_FOLDER = "null";

let faults = {};

function misbehave(request, response, next) {
    const { delay = 0, status, body, half, down, lost } = faults;
    if (down) return request.socket.destroy();
    if (lost) response.end = () => request.socket.destroy();
    setTimeout(() => {
        if (half) {
            response.writeHead(200, { "Content-Length": 1000 });
            response.write('{"results":[');
            setTimeout(() => request.socket.destroy(), 10);
        } else if (status || body !== undefined) {
            response.status(status || 200).send(body || "");
        } else {
            next();
        }
    }, delay);
}

async function main() {
    process.stdout.write = process.stderr.write.bind(process.stderr);  // whatever the packages have to say
    const folder = kept || fs.mkdtempSync(path.join(os.tmpdir(), "larkhaven-backend-"));
    fs.mkdirSync(folder, { recursive: true, mode: 0o700 });
    if (!kept) process.on("exit", () => fs.rmSync(folder, { recursive: true }));
    const starting = database.start(folder);  // while the rest is loaded
    const { ParseServer } = installed("parse-server");
    const { PostgresStorageAdapter } = installed("parse-server/lib/Adapters/Storage/Postgres/PostgresStorageAdapter");
    const express = installed("express");
    const { options, stop } = await starting;
    const end = () => stop().then(() => process.exit());
    for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.on(signal, end);

    const app = express();
    app.post("/faults", express.json(), (request, response) => {
        faults = request.body;
        response.json({});
    });
    app.use(["/parse", "/graph"], misbehave);
    app.get("/graph/:id/picture", sendPicture);
    app.get("/events/:name", ({ params }, response) =>  // of the story sale
        sendDrawing(response, path.join(root, "tests/content/story", path.basename(params.name, ".png") + ".svg")));
    const http = app.listen(Number(port), "127.0.0.1");
    await new Promise((resolve, reject) => http.once("listening", resolve).once("error", reject));
    const address = `http://127.0.0.1:${http.address().port}/`;
    const masterKey = crypto.randomBytes(16).toString("hex");
    const parse = new ParseServer({
        appId: settings.APP_KEY_PRO,
        restAPIKey: settings.RESP_API_KEY_PRO || undefined,
        masterKey,
        serverURL: address + "parse",
        databaseAdapter: new PostgresStorageAdapter({ databaseOptions: options }),
        filesAdapter,
        cloud: require("./functions.js"),
        allowClientClassCreation: true,
        encodeParseObjectInCloudFunction: true,
        enableInsecureAuthAdapters: false,
        idempotencyOptions: { paths: ["classes/"], ttl: 7 * 24 * 3600 },  // a game may be away for some days
        logLevel: "error",
    });
    await parse.start();
    app.use("/parse", parse.app);
    const Parse = installed("parse/node");
    await require("./tables.js")(Parse);
    if (kept) await addFriends(Parse);
    const { params } = require("./config.json");
    const inDays = days => new Date(Date.now() + days * 24 * 3600 * 1000).toISOString().slice(0, 10);
    params.AwesomeDealConfig.end = inDays(3);  // the player sees how much time is left
    params.DecorationEventConfig.endDate = params.DecorationEventChristmasConfig.endDate = inDays(14);
    params.FileStorageConfig.GlobalUrls.find(({ Name }) => Name === "Events").Url = address + "events/";
    await Parse.Config.save(params);

    fs.writeSync(1, JSON.stringify({ address, appKey: settings.APP_KEY_PRO, masterKey }) + "\n");
    if (!kept) process.stdin.resume().on("end", end);
}

main().catch(error => {
    console.error(error);
    process.exit(1);
});
