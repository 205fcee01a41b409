#pragma once

#include "Cache.h"
#include "Output.h"

// Effects: each recipe in sounds/effects/*.txt becomes output/Sounds/NAME.ogg. A recipe:
//
//   Click -12                                 its name and its loudness in dB
//       synth .06 sine 900:500 fade 0 .06 .05   a layer: what sox makes from nothing, and its effects
//       notes 11 c'2 g' | reverb 20             a layer: an instrument of the sound font, notes in ABC (L:1/16, 120
//                                               quarters a minute), and sox effects behind a bar
//
// With semitones behind the level there is a sound for each, numbered from 1: "Match -9 0 2 4" makes Match1 to Match3.
// A line that begins with # is a remark. Loudness is what an ear makes of the loudest tenth of a second: sounds with
// the same number are equally loud, however sharp or deep they are. A match has -17, and music 10 less.
void MakeEffects(const fs::path& recipes, Output& output, const Cache& cache);

// Music: each tune in ABC notation becomes output/Music/NAME.ogg, which loops without a seam: what still sounds after
// the last beat is mixed into the beginning. A tune has one tempo and ends on a full beat.
void MakeMusic(const fs::path& tunes, Output& output, const Cache& cache);
