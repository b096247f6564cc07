#include "engine/widgets/UIGrid.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"

void UIGrid::Fields(FieldReader& fields) {
    Vec2 cell{cellWidth, cellHeight};
    fields("arrangement", arrangement);
    fields("cell", cell);
    fields("perLine", maxPerLine);
    fields("pivot", pivot);
    cellWidth = cell.x;
    cellHeight = cell.y;
}

std::vector<SceneObject*> UIGrid::ChildList() const {
    auto children = Object().Children();
    std::erase_if(children, [](auto* child) { return !child->IsActiveSelf(); });
    return children;
}

void UIGrid::Reposition() {
    auto children = ChildList();
    if (children.empty()) return;
    int count = static_cast<int>(children.size());
    int perLine = maxPerLine > 0 ? std::min(maxPerLine, count) : count;
    int lines = (count + perLine - 1) / perLine;
    bool isRow = arrangement == Arrangement::Horizontal;

    Vec2 cell{cellWidth, -cellHeight};
    Vec2 last = isRow ? Vec2{float(perLine - 1), float(lines - 1)} : Vec2{float(lines - 1), float(perLine - 1)};
    Vec2 first = -(last * cell * Vec2{pivot.x, 1 - pivot.y});
    for (int i = 0; i < count; ++i) {
        Vec2 place{float(i % perLine), float(i / perLine)};
        if (!isRow) std::swap(place.x, place.y);
        children[i]->SetPosition(first + place * cell);
    }
}
