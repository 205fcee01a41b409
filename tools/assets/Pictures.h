#pragma once

#include "Cache.h"
#include "Output.h"
#include "SvgSource.h"

// Draws every **.svg of a folder, with the shared parts of `art`, and packs them into pages: output/pictures.json and
// output/pages/*.
//
// pictures.json:
//   {"pages": [{"file": "pages/UI-0.png", "width": 1024, "height": 512}, ...],
//    "pictures": {"UI/Panel": {
//        "page": 0,                  index into pages
//        "at": [x, y, w, h],         where it is on the page, in the page's pixels from the upper left
//        "size": [w, h],             the whole picture in units, transparent border included
//        "part": [x, y, w, h],       what the page holds of it, in units from the picture's lower left
//        "pivot": [x, y],            a fraction of the size, from the lower left
//        "half": {"page", "at"}      only for larger ones that aren't stretched: a copy of half the size
//        "border": [l, t, r, b]      only for nine-slice pictures, in units; their part is always the whole picture
//    }, ...}}
// Pixels per unit are at[2] / part[2].
//
// Pages are straight alpha. Around each picture its outermost pixels are repeated, and colours go on into what is
// transparent: linear filtering takes in nothing of a neighbour.
void MakePictures(const fs::path& folder, const fs::path& art, Output& output, const Cache& cache);
