#pragma once

#include <limits>
#include <optional>

#include "engine/scene/Event.h"
#include "social/competition/CompetitionConfig.h"

// The list of events. That of an earlier run counts until the backend has told a new one.
class CompetitionEvents : public Referable {
public:
    Event<> OnFetched;

    void Request();      // there may be new ones
    void OnConnected();  // what is still missing is asked for at once
    void Update();       // each frame

    const std::optional<CompetitionConfig>& List() const { return list_; }
    const CompetitionConfig::Data* ActiveData() const { return list_ ? list_->ActiveData() : nullptr; }

private:
    static constexpr double kNever = std::numeric_limits<double>::infinity();

    void Fetch();
    void TryLater(const std::string& error);

    std::optional<CompetitionConfig> list_;
    bool isFetched_ = false;
    double fetchAt_ = kNever;
};
