// The desktop has neither service: what they would be told is written down. "attribution" answers "linked", or "silent"
// when it makes no link to the store; "analytics" is "available" or not.

#include <fmt/format.h>

#include <utility>

#include "analytics/Analytics.h"
#include "analytics/Attribution.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/StandIn.h"

namespace {

// Does none of the real work: its calls become lines of text under "attribution". Only
// GenerateStoreLink gives something back, through its callback.
class StandInAttribution : public Attribution {
public:
    void Start(const std::string&, const std::string&) override { Note("start"); }
    void SendEvent(const std::string& name, const OrderedMap<std::string, std::string>& parameters) override {
        std::string event = name;
        // The name "level_up" with number 7 is noted as "level_up number=7"; without parameters
        // the name stands alone.
        for (const auto& [key, value] : parameters) event += fmt::format(" {}={}", key, value);
        Note(std::move(event));
    }
    void RecordImpression(const std::string& promoAppId, const std::string& campaign) override {
        Note(fmt::format("impression of {} in {}", promoAppId, campaign));
    }
    void GenerateStoreLink(const std::string& promoAppId, const std::string& campaign,
                           std::function<void(const std::string&)> generated) override {
        Note(fmt::format("link to {} in {}", promoAppId, campaign));
        // With any answer but "linked" the callback is never called, so a caller must not count on
        // hearing back.
        if (StandIn::Answer("attribution", "linked") != "linked") return;
        // The closure owns the link and the callback, because the references passed in may be gone
        // when it runs.
        Answers::Post(
            [link = "market://details?id=" + promoAppId, generated = std::move(generated)] { generated(link); });
    }

private:
    static void Note(std::string what) { StandIn::NoteAsked("attribution", std::move(what)); }
};

class StandInAnalytics : public Analytics {
public:
    void Start(std::function<void(bool)> answer) override {
        // The answer is looked up when the closure runs, not when Start is called.
        Answers::Post(
            [answer = std::move(answer)] { answer(StandIn::Answer("analytics", "available") == "available"); });
    }
    void LogEvent(const std::string& name, const Json& parameters) override {
        StandIn::NoteAsked("analytics", parameters.empty() ? name : name + " " + JsonText(parameters));
    }
};

}  // namespace

// The factories that the interfaces declare. A program can hold just one definition of each, so a
// build with real services must leave this source out.
std::unique_ptr<Attribution> Attribution::OfThisDevice() { return std::make_unique<StandInAttribution>(); }
std::unique_ptr<Analytics> Analytics::OfThisDevice() { return std::make_unique<StandInAnalytics>(); }
