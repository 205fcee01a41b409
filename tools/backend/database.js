// A PostgreSQL of our own, which listens only in its folder and ends with this process.

const { execFile, spawn } = require("child_process");
const fs = require("fs");
const path = require("path");
const run = require("util").promisify(execFile);

const versions = "/usr/lib/postgresql";
const program = name => path.join(versions, fs.readdirSync(versions).sort((a, b) => a - b).pop(), "bin", name);

// It refuses to run as root.
const isRoot = process.getuid() === 0;
const owner = isRoot ? ["--reuid=postgres", "--regid=postgres", "--clear-groups"] : [];

async function start(folder) {
    const data = path.join(folder, "data");
    if (isRoot) await run("chown", ["postgres:postgres", folder]);
    if (!fs.existsSync(path.join(data, "PG_VERSION")))
        await run("setpriv", [
            ...owner, program("initdb"), "--pgdata", data, "--username=game", "--auth=trust", "--encoding=UTF8",
            "--no-locale", "--no-sync",
        ]);
    const server = spawn("setpriv", [
        ...owner, "--pdeathsig=QUIT", program("postgres"), "-D", data, "-k", folder, "-c", "listen_addresses=", "-c",
        "fsync=off", "-c", "shared_buffers=16MB",
    ], { stdio: ["ignore", "ignore", "pipe"] });
    const ended = new Promise(resolve => server.on("exit", resolve));
    await new Promise((resolve, reject) => {
        let log = "";
        server.stderr.on("data", text => {
            log = (log + text).slice(-10000);
            if (log.includes("ready to accept connections")) resolve();
        });
        ended.then(() => reject(new Error("PostgreSQL has ended: " + log)));
    });
    return {
        options: { host: folder, user: "game", database: "postgres" },
        stop: () => {
            server.kill("SIGINT");
            return ended;
        },
    };
}

module.exports = { start };
