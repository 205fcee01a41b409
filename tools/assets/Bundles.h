#pragma once

#include "Cache.h"
#include "Output.h"

// Packs the content that isn't delivered with the game, but fetched by it later. Each folder bundles/TYPE/NAME has art/
// and assets/ as the repository itself has them; shared parts of pictures come from the repository's art/. What they
// make is a name for the whole game: no two bundles can have the same, nor can a bundle and the game.
//
//   content/BundlesWithLabels/TYPE/name-HASH.bundle    made by `tar -cz`, for the content server
//   output/bundles.json                                what the game knows of them beforehand:
//     [{"name": "Lighthouse", "file": "lighthouse-3f2a….bundle", "size": 81234, "sha256": "…",
//       "assets": ["Lighthouse/Sky", "Lighthouse/Lamp"]}, …]
void MakeBundles(const fs::path& repository, Output& output, const fs::path& content, const Cache& cache);
