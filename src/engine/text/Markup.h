#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"

// A text with its marks taken out and turned into what they say of each symbol:
//
//     <color=#ff8800>, <color=red>   until </color>
//     <size=30>, <size=150%>         until </size>
//     <b>                            until </b>
//     <link=id>                      until </link>
//
// Marks can stand inside each other. What isn't one of these is shown as it stands.
struct MarkedText {
    struct Symbol {
        char32_t symbol;
        bool bold = false;
        int link = -1;                    // index into links
        float size = 1;                   // of the text's own
        std::optional<Color> color = {};  // in place of the text's own
    };
    struct Link {
        std::string id;
        std::string text;
    };
    std::vector<Symbol> symbols;
    std::vector<Link> links;

    // `size` is the text's own, which sizes in units are compared with.
    static MarkedText Parse(std::string_view text, float size);
    static MarkedText Plain(std::string_view text);
};
