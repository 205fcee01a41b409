/*
 * Puts together the parameters of the requests about levels and takes in their replies. The list
 * request passes the document on to its hub; the others hold one level, whose account is read
 * once, when the command is made. GetParameters is used when the request is sent, Read only after
 * a successful reply that is still wanted.
 */
#include "editor/service/LevelQueries.h"

#include <pugixml.hpp>

#include "board/config/DBLevelData.h"
#include "board/config/IHubData.h"
#include "board/config/LevelStore.h"
#include "board/config/LevelText.h"
#include "data/AppConfig.h"
#include "editor/store/DBHubData.h"

namespace {

const char* Flag(bool value) { return value ? "1" : "0"; }

}  // namespace

LoadLevelsFromDB::LoadLevelsFromDB(DBHubData& hub, int pageNum, int levelsPerPage)
    : hub_(hub), pageNum_(pageNum), levelsPerPage_(levelsPerPage) {}

BaseQueryCommand::Parameters LoadLevelsFromDB::GetParameters() const {
    Parameters parameters = Sender(hub_->Name());
    parameters.emplace_back("isPrivate", Flag(LevelStore::Current()->IsPrivate()));
    parameters.emplace_back("worldNum", std::to_string(hub_->LevelPackNum()));
    // A negative page number leaves out both paging parameters.
    if (pageNum_ >= 0) {
        parameters.emplace_back("pageNum", std::to_string(pageNum_));
        parameters.emplace_back("levelsPerPage", std::to_string(levelsPerPage_));
    }
    return parameters;
}

// Asked before Read, which can therefore use hub_ unchecked.
bool LoadLevelsFromDB::IsOvertaken() const { return !hub_ || !hub_->AwaitsLevels(*this); }

std::string LoadLevelsFromDB::Read(const pugi::xml_document& reply) {
    hub_->InitLevelsFromXML(reply, pageNum_, levelsPerPage_);
    return "";
}

// level_ is declared before account_ and so is set first. The account has to come from level_, as
// the parameter has been moved from by then.
LevelQuery::LevelQuery(std::shared_ptr<DBLevelData> level)
    : level_(std::move(level)), account_(level_->Hub()->Name()) {}

BaseQueryCommand::Parameters LevelQuery::Sender() const { return BaseQueryCommand::Sender(account_); }

std::pair<std::string, std::string> LevelQuery::Id() const { return {"levelId", std::to_string(level_->LevelID())}; }

BaseQueryCommand::Parameters LoadLevelFromDB::GetParameters() const {
    Parameters parameters = Sender();
    parameters.push_back(Id());
    return parameters;
}

std::string LoadLevelFromDB::Read(const pugi::xml_document& reply) {
    // A reply without levelVal leaves the level unchanged and still counts as a success.
    if (pugi::xml_node level = reply.child("data").child("levelVal")) level_->ParseLevelXml(level);
    return "";
}

BaseQueryCommand::Parameters SaveLevelToDB::GetParameters() const {
    Parameters parameters = Sender();
    // Goes between the sender's two, which gives userId, deviceId, gameId.
    parameters.insert(parameters.begin() + 1, {"deviceId", "0"});
    parameters.emplace_back("levelNum", std::to_string(level_->LevelNum()));
    parameters.emplace_back("isPrivate", Flag(level_->IsPrivate()));
    parameters.emplace_back("isHardLevel", Flag(level_->isHardLevel));
    parameters.emplace_back("worldNum", std::to_string(level_->WorldNum()));
    parameters.emplace_back("levelXML", LevelText::Write(*level_->ConfigData(), AppConfig::CompressLevels()));
    // -1 stands for a level that has no id yet; it is sent without one.
    if (level_->LevelID() != -1) parameters.push_back(Id());
    return parameters;
}

std::string SaveLevelToDB::Read(const pugi::xml_document& reply) {
    const pugi::xml_node data = reply.child("data");
    // Without a levelId this becomes -1, and the sentence returned below makes the whole command
    // fail.
    dbId_ = data.attribute("levelId").as_int(-1);
    level_->SetIsInGame(data.attribute("isInGame").as_bool(true));
    return dbId_ == -1 ? "The level web service didn't say which level it has saved." : "";
}

BaseQueryCommand::Parameters DeleteLevelFromDB::GetParameters() const {
    Parameters parameters = Sender();
    parameters.insert(parameters.begin() + 1, {"deviceId", "0"});
    parameters.push_back(Id());
    return parameters;
}
