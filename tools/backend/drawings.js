// Sends a drawing as the picture that the game asks for.
const { execFile } = require("child_process");

module.exports = (response, file, ...options) =>
    execFile("rsvg-convert", [...options, file], { encoding: "buffer" }, (error, png) =>
        error ? response.status(404).send(error.message) : response.type("png").send(png));
