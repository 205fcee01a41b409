#pragma once

#include <string>
#include <string_view>
#include <vector>

// The desktop's stand-ins for outside services (advertisements, purchases, logins ...) behave as the real ones would,
// failures included. How each answers can be set, and what each was asked is written down, so that tests and people can
// play through all of it.
class StandIn {
public:
    // How the service answers from now on; `usual` until somebody has set something else.
    static std::string Answer(std::string_view service, std::string_view usual);
    static void SetAnswer(const std::string& service, std::string answer);

    static void NoteAsked(const std::string& service, std::string what);
    static std::vector<std::string> TakeAsked(const std::string& service);  // since the last look
};
