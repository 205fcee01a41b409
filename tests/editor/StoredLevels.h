/*
 * Gives editor tests a level store whose web requests are kept in a list instead of being sent. A
 * test starts some work in the editor, looks at what was asked, and answers requests in whatever
 * order it likes through Answer. Page builds the XML of such an answer.
 */
#pragma once

#include <string>
#include <vector>

#include "board/config/ILevelData.h"
#include "editor/service/ServiceLevelStore.h"
#include "editor/store/DBHubData.h"
#include "editor/store/DBStorageData.h"
#include "engine/base/Store.h"
#include "engine/net/Http.h"
#include "engine/scene/Background.h"
#include "engine/ui/Stage.h"

// The editor's store, with the test as the level web service.
struct StoredLevels : Stage {
    struct Asked {
        std::string type;  // "getAll"
        std::string form;
        Http::Answer answer;
    };

    StoredLevels() {
        Store::Open("");
        LevelStore::SetCurrent(std::make_shared<ServiceLevelStore>(storage));
        Http::SetServer([this](const HttpRequest& request, Http::Answer answer) {
            // The type is what follows the last "=" of the address, so "?action=getAll" gives
            // "getAll".
            asked.push_back(
                {request.url.substr(request.url.rfind('=') + 1), request.body.value_or(""), std::move(answer)});
        });
    }
    ~StoredLevels() {
        // The server function points to this object, so it is taken away before the members go.
        Http::SetServer({});
        FrameLoop::ResetAll();
        Store::Close();
    }

    // To one of those that are open.
    void Answer(size_t place, const std::string& text, int status = 200) {
        // Lets requests go out that are still waiting for a frame. A place that doesn't exist then
        // throws in at().
        Frames();
        // Taken out of the list before it is answered, because the answer may lead to new requests
        // that grow the list. Those behind it move up one place.
        Asked request = asked.at(place);
        asked.erase(asked.begin() + static_cast<std::ptrdiff_t>(place));
        request.answer({.status = status, .text = text});
        // Runs at least once, so that work started by the answer can begin before IsBusy is asked.
        do Frames(2);
        while (Background::IsBusy());
    }
    static std::string Page(const std::vector<int>& numbers, const std::string& level = "{}") {
        // The count stays 25 however few numbers are given, so one page can stand for part of a
        // longer list.
        std::string page = "<data count=\"25\">";
        for (int number : numbers)
            page += "<levelVal levelId=\"" + std::to_string(number) + "\" levelNum=\"" + std::to_string(number) +
                    "\">" + level + "</levelVal>";
        return page + "</data>";
    }
    static std::vector<int> NumbersOf(const DBHubData& hub) {
        std::vector<int> numbers;
        for (const auto& level : hub.GetILevels()) numbers.push_back(level->LevelNum());
        return numbers;
    }

    DBStorageData storage;
    std::vector<Asked> asked;
};
