/*
 * Turns the two kinds of tutorial documents into records, one for each tipData node under the
 * root. ParseAll finds the root and hands its nodes to ParseLevel or ParseUITip, which build their
 * steps through ParseStep and ParseUIStep. Records and steps keep the order of the document. A
 * missing root, a malformed number in a list or a bad cell throws, so the caller gets either the
 * whole result or an Error.
 */
#include "screens/tips/TipsXMLHelper.h"

#include <fmt/core.h>

#include <optional>
#include <pugixml.hpp>
#include <string>
#include <utility>

#include "board/config/XMLParsingHelper.h"
#include "engine/base/Error.h"
#include "foundation/utils/NumberText.h"
#include "screens/tips/OneElementalTip.h"
#include "screens/tips/TipsData.h"
#include "screens/tips/UITipsData.h"

namespace {

using Xml = XMLParsingHelper;

// Tells a missing attribute, which gives nullopt, from one that is there but empty.
std::optional<std::string> TextAttr(const pugi::xml_node& node, const char* name) {
    pugi::xml_attribute attribute = node.attribute(name);
    return attribute ? std::optional<std::string>(attribute.value()) : std::nullopt;
}

std::string Text(const pugi::xml_node& node) {
    std::string text;
    // Several text nodes are joined with nothing between them, so spaces or line breaks must be in
    // the texts themselves.
    for (const pugi::xml_node& part : node.children("text")) text += part.child_value();
    return text;
}

// The whole list is passed along just for the message, so that a bad entry can be found in its
// context.
int Number(std::string_view text, std::string_view list) {
    if (auto number = ParseInt(text)) return *number;
    throw Error(fmt::format("\"{}\" holds something else than whole numbers", list));
}

std::vector<int> Numbers(std::string_view list) {
    std::vector<int> numbers;
    size_t start = 0;
    // For "3,5" the comma is at 1: the loop adds 3 and sets start to 2, finds no further comma,
    // and the line after it adds the 5. So one comma more gives one number more, and a list
    // without commas is a single number.
    for (size_t comma = list.find(','); comma != std::string_view::npos; comma = list.find(',', start)) {
        numbers.push_back(Number(list.substr(start, comma - start), list));
        start = comma + 1;
    }
    numbers.push_back(Number(list.substr(start), list));
    return numbers;
}

std::vector<Point> Points(const pugi::xml_node& node, const char* name) {
    std::vector<Point> points;
    for (const pugi::xml_node& child : node.children(name)) {
        std::vector<int> cell = Numbers(child.child_value());
        // A cell is a column and a row, as in "4,2". Both "4" and "4,2,1" are refused.
        if (cell.size() != 2) throw Error(fmt::format("<{}> holds no cell: \"{}\"", name, child.child_value()));
        points.push_back({cell[0], cell[1]});
    }
    return points;
}

std::shared_ptr<OneElementalTip> ParseStep(const pugi::xml_node& node) {
    auto step = std::make_shared<OneElementalTip>();
    // Attributes that are left out take the default given as the last argument, so a node needs to
    // name only what differs.
    step->index = Xml::ParseIntAttr(node, "index", 0);
    step->moveNum = Xml::ParseIntAttr(node, "moveNum", 0);
    step->tipText = Text(node);

    step->ablePoints = Points(node, "ablePoints");
    step->movingPoints = Points(node, "movingPoints");
    step->hintPoints = Points(node, "hintPoints");
    step->shouldShadow = Xml::ParseBoolAttr(node, "shouldShadow", false);
    step->specialShadow = Xml::ParseIntAttr(node, "ableSpecial", 0);
    step->disabledHints = Xml::ParseBoolAttr(node, "disabledHints", false);
    step->forbidDoubleTap = Xml::ParseBoolAttr(node, "forbidDoubleTap", false);
    step->enableTapping = Xml::ParseBoolAttr(node, "enableTapping", false);
    step->tapOffset = Xml::ParseIntAttr(node, "tapOffset", 0);

    // The default is -1 because 0 counts as a booster: the hand's code tests for boosterId >= 0.
    step->boosterId = Xml::ParseIntAttr(node, "boosterId", -1);
    step->useBooster = Xml::ParseBoolAttr(node, "useBooster", false);

    // The mere presence of yPosition decides, even with a value of 0. The text is then placed by
    // that offset, and gridPos and tipsTextPivot are not read.
    step->useGrid = !node.attribute("yPosition");
    if (step->useGrid) {
        step->tipsTextPivot = Xml::ParseStringAttr(node, "tipsTextPivot", "T");
        step->gridYPos = Xml::ParseIntAttr(node, "gridPos", 0);
    } else {
        step->posYOffest = Xml::ParseIntAttr(node, "yPosition", 0);
    }

    // Left out, it stays empty, and the dialog then shows no skip button.
    step->skipPos = TextAttr(node, "SkipPos");
    step->figureAnimationName = Xml::ParseStringAttr(node, "characterName", "");
    step->figurePivot = Xml::ParseStringAttr(node, "characterPivot", "L");

    step->handDoubleTap = Xml::ParseBoolAttr(node, "handDTap", false);
    step->handVertFlipped = Xml::ParseBoolAttr(node, "handVFlip", false);
    step->handHoriFlipped = Xml::ParseBoolAttr(node, "handHFlip", false);
    return step;
}

std::shared_ptr<TipsData> ParseLevel(const pugi::xml_node& node) {
    auto tips = std::make_shared<TipsData>();
    tips->levelNum = Xml::ParseIntAttr(node, "levelNum", 0);
    tips->abTest = Xml::ParseIntAttr(node, "abTest", 0);
    tips->canEndBomb = Xml::ParseBoolAttr(node, "canEndBomb", false);
    // Without the attribute, colors stays empty as an optional, which differs from holding a list.
    if (pugi::xml_attribute colors = node.attribute("colors")) tips->colors = Numbers(colors.value());
    for (const pugi::xml_node& step : node.children("oneTip")) tips->tipsList.push_back(ParseStep(step));
    return tips;
}

// Steps over the leaderboard name their elements in a list.
UITipsStepData ParseUIStep(const pugi::xml_node& node) {
    UITipsStepData step;
    step.tipText = Text(node);
    step.tipElementKey = TextAttr(node, "element");
    // A node without such a list gives an empty range here, so the key from its own attribute
    // stays.
    for (const pugi::xml_node& element : node.child("elements").children("tipElement")) {
        std::string key = Xml::ParseStringAttr(element, "element", "");
        // A main element replaces the key read above, and the last one wins if there are several.
        // The others are gathered as bright elements.
        if (Xml::ParseBoolAttr(element, "main", false))
            step.tipElementKey = key;
        else
            step.brightElementKeys.push_back(key);
    }
    step.textOffset = Xml::ParseFloatAttr(node, "textOffset", 0);
    step.ignoreTipArrow = Xml::ParseBoolAttr(node, "ignoreArrow", false);
    step.canTapToContinue = Xml::ParseBoolAttr(node, "canTapToContinue", false);
    step.autoHideDelay = Xml::ParseFloatAttr(node, "autoHideDelay", 0);
    step.textPosition = TextAttr(node, "textPos");
    step.skipPosition = TextAttr(node, "skipPos");
    step.tapToContinuePosition = TextAttr(node, "tapToContinuePos");
    return step;
}

std::shared_ptr<UITipsData> ParseUITip(const pugi::xml_node& node) {
    auto tips = std::make_shared<UITipsData>();
    tips->tipsType = TextAttr(node, "type");
    tips->canSkip = Xml::ParseBoolAttr(node, "canSkip", false);
    tips->figureAnimationName = Xml::ParseStringAttr(node, "characterName", "");
    tips->figurePivot = Xml::ParseStringAttr(node, "characterPivot", "L");
    tips->isBesideDialog = Xml::ParseBoolAttr(node, "besideDialog", false);
    for (const pugi::xml_node& child : node.children()) {
        // Loose text between the steps is passed over. Elements count as steps whatever their name
        // is.
        if (child.type() != pugi::node_element) continue;
        tips->steps.push_back(ParseUIStep(child));
    }
    return tips;
}

template <class Data, class Parse>
std::vector<std::shared_ptr<Data>> ParseAll(const pugi::xml_document& document, const char* root, Parse parse) {
    pugi::xml_node tips = document.child(root);
    // A root without tipData nodes is accepted and gives an empty list; only a missing root is an
    // error.
    if (!tips) throw Error(fmt::format("<{}> is missing", root));
    std::vector<std::shared_ptr<Data>> all;
    for (const pugi::xml_node& node : tips.children("tipData")) all.push_back(parse(node));
    return all;
}

}  // namespace

std::vector<std::shared_ptr<TipsData>> TipsXMLHelper::ParseLevelsXML(const pugi::xml_document& document) {
    return ParseAll<TipsData>(document, "tipsGenerator", &ParseLevel);
}

std::vector<std::shared_ptr<UITipsData>> TipsXMLHelper::ParseUITips(const pugi::xml_document& document) {
    return ParseAll<UITipsData>(document, "gameTips", &ParseUITip);
}
