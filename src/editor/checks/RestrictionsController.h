#pragma once

#include <memory>
#include <string>
#include <vector>

#include "foundation/types/Point.h"

class BaseRestriction;
class LevelConfigData;

namespace editor {

// Every check that a level must pass before its designer may play it.
class RestrictionsController {
public:
    RestrictionsController();
    ~RestrictionsController();

    std::vector<std::string> GetMessages(const LevelConfigData& level) const;
    std::string GetRestrictionMessage(const LevelConfigData& level) const;  // one a line; empty when all is well
    std::vector<Point> GetFaultyCells(const LevelConfigData& level) const;  // that they name

private:
    std::vector<std::unique_ptr<BaseRestriction>> restrictions_;
};

}  // namespace editor
