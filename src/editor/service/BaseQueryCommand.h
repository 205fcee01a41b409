#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/scene/Event.h"

class LoadingRedactorDialog;
struct RequestResultData;

namespace pugi {
class xml_document;
}

// One request to the level web service. Meanwhile a dialog lets the designer wait; a failure is told in another one.
// Who makes a command may forget it: it lives until the reply has come.
class BaseQueryCommand : public std::enable_shared_from_this<BaseQueryCommand> {
public:
    using Parameters = std::vector<std::pair<std::string, std::string>>;

    Event<bool> CompleteEvent;  // once; whether it succeeded

    virtual ~BaseQueryCommand() = default;

    void Execute();
    const std::string& Error() const { return error_; }  // a sentence; empty: none

protected:
    virtual std::string Type() const = 0;  // as the service calls it
    virtual Parameters GetParameters() const = 0;
    virtual std::string Read(const pugi::xml_document&) { return ""; }  // answers what is wrong with the reply
    virtual bool IsOvertaken() const { return false; }                  // nobody asks any more
    virtual void ShowError() const;

    static Parameters Sender(const std::string& account);  // what every request begins with

private:
    void OnReply(const RequestResultData& result);
    void ShowLoader();
    void HideLoader();

    Ref<LoadingRedactorDialog> loadingDialog_;
    std::string error_;
};
