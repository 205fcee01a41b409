// Pictures of the social network's people, who like to show places and animals.
const { execFile } = require("child_process");
const crypto = require("crypto");
const fs = require("fs");
const path = require("path");

const art = path.join(__dirname, "..", "..", "art", "Landmarks");
const subjects = ["Bakery", "Carousel", "CarouselFish", "CarouselSeal", "CarouselWhale", "ClockTower", "Crate", "Galleon",
    "IcePalace", "Lighthouse", "Nutcracker", "Oak"];

module.exports = (request, response) => {
    const [subject, color] = crypto.createHash("sha256").update(request.params.id).digest();
    const drawing = fs.readFileSync(path.join(art, `${subjects[subject % subjects.length]}.svg`), "utf8");
    const convert = execFile("rsvg-convert", ["-w", "100"], { encoding: "buffer" }, (error, png) =>
        error ? response.sendStatus(500) : response.type("png").send(png));
    convert.stdin.end(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
        <rect width="100" height="100" fill="hsl(${Math.round(color * 360 / 256)},70%,80%)"/>
        ${drawing.replace("<svg", '<svg x="10" y="10" width="80" height="80"')}</svg>`);
};
