#pragma once

#include <map>
#include <string>

#include "levels/LevelArchive.h"

// Answers what the level editor asks: a form about levels, or the tutorials of the sources. Errors of the designer's
// are replies with their reason.
class LevelService {
public:
    using Form = std::map<std::string, std::string>;
    struct Request {
        std::string path;  // without what stands behind a question mark
        Form fields;       // of both the address and the body
    };

    LevelService(LevelArchive archive, fs::path tutorials)
        : archive_(std::move(archive)), tutorials_(std::move(tutorials)) {}

    std::optional<std::string> Answer(const Request& request);  // XML; none: there is nothing at that path

private:
    std::string List(const Form& form);
    std::string GetOne(const Form& form);
    std::string Save(const Form& form);
    std::string Remove(const Form& form);

    LevelArchive archive_;
    fs::path tutorials_;
};
