/*
 * Tells which properties can be chosen for each kind of piece, and from what range. The picker
 * panels use the answers to show or hide themselves, and the count panel also takes its upper
 * limit from here. A kind can be in several tables: StaticSpinShooter has up to 6 hit points and
 * four directions.
 */
#include "editor/tools/PickerLimitations.h"

#include "data/AppConfig.h"

namespace {

constexpr int kMostPiecesForASock = 99;

}  // namespace

bool PickerLimitations::IsColored(ElementType type) {
    return type == ElementType::Simple || type == ElementType::SpinShooter || type == ElementType::Form;
}

int PickerLimitations::MaxCount(ElementType type) {
    switch (type) {
        case ElementType::BlockerLock:
        case ElementType::Jelly:
        case ElementType::Snow:
            return 2;
        case ElementType::SimpleBlocker:
        case ElementType::MovableBlocker:
        case ElementType::WakeUpBlocker:
        case ElementType::SideVulnerable:
            return 3;
        case ElementType::SurpriseBox:
            return 4;
        case ElementType::IceWallBlocker:
        case ElementType::HoneyBlocker:
            return 5;
        case ElementType::GainerBlocker:
        case ElementType::StaticSpinShooter:
            return 6;
        case ElementType::BoxWithDonutsBlocker:
            // Follows the configuration, so changing the number there changes what the editor
            // offers too.
            return AppConfig::CountDonutsInBox;
        case ElementType::CollectorSock:
            return kMostPiecesForASock;
        default:
            // A kind without a case gets no count panel, and so does ElementType::Null, which
            // panels pass when no tool is selected.
            return 0;
    }
}

std::vector<Directions> PickerLimitations::DirectionsOf(ElementType type) {
    using enum Directions;
    switch (type) {
        case ElementType::SideVulnerable:
        case ElementType::StaticSpinShooter:
            return {Up, Down, Left, Right};
        case ElementType::BackCollectable:
            return {Up, Left, Right};
        default:
            return {};
    }
}

std::vector<ComplexElementType> PickerLimitations::SizesOf(ElementType type) {
    using enum ComplexElementType;
    switch (type) {
        case ElementType::BackCollectable:
            // Both lists of sizes contain 1x1, the value with which SizePickerPanel begins. Keep
            // it in new lists, or that default won't be among the sizes.
            return {ComplexElement_1x1, ComplexElement_1x2, ComplexElement_2x2, ComplexElement_2x3, ComplexElement_3x2};
        case ElementType::CollectorSock:
            return {ComplexElement_1x1, ComplexElement_2x2, ComplexElement_3x2};
        default:
            return {};
    }
}
