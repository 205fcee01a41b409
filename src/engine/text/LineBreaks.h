#pragma once

// Whether a line may end between two neighbouring symbols: behind blanks and hyphens, and between most Chinese and
// Japanese ones. Korean words stay whole.
bool MayBreakBetween(char32_t left, char32_t right);

// Whether a Japanese phrase ends there, too: behind its punctuation, and where hiragana, in which phrases end, give way
// to other letters. The same as above for other languages.
bool PhraseEndsBetween(char32_t left, char32_t right);

// Hangs over the end of a line without counting.
bool IsBlank(char32_t symbol);
