#pragma once

#include <array>
#include <string>
#include <vector>

// The game's languages. The numbers are stored.
enum class LanguagesList { Eng, Ger, Fra, Esp, Por, Kor, Jap, Ita, Dut, Ukr };

// One text of the game in all languages.
struct LanguageData {
    std::string key;
    std::array<std::string, 10> langVec;  // empty where there is no translation

    // The key where there is none.
    const std::string& GetText(LanguagesList language) const;
};

// From a table such as
//
//     <LocalisedText>
//         <textItem identifier="BTN_OK"><eng>OK</eng><ger>OK</ger> ... </textItem>
//     </LocalisedText>
//
// Empty, with a log line, when it can't be read.
std::vector<LanguageData> ParseLangXml(const std::string& xml);
