/*
 * Holds the colours that the debug panel's rows and messages share, fixed at compile time.
 */
#pragma once

#include "engine/base/Color.h"
#include "engine/base/Log.h"

namespace DebugColors {

constexpr Color EvenRowColor = Color::FromBytes(50, 50, 50);
constexpr Color OddRowColor = Color::FromBytes(60, 60, 60);
constexpr Color InformationColor = Color::White();
constexpr Color WarningColor{1, 0.92156863f, 0.015686275f, 1};
constexpr Color ErrorColor{1, 0.42f, 0.38f, 1};  // a red that can be read on the rows
constexpr Color GoodColor{0, 1, 0, 1};

// Any kind but Info and Warning counts as an error, just as in LogData::IsErrorType.
constexpr Color GetColor(LogKind type) {
    return type == LogKind::Info ? InformationColor : type == LogKind::Warning ? WarningColor : ErrorColor;
}

}  // namespace DebugColors
