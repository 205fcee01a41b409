#pragma once

#include <memory>
#include <string>
#include <vector>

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

private:
    std::vector<std::unique_ptr<BaseRestriction>> restrictions_;
};

}  // namespace editor
