#include "engine/controls/UIWrapContent.h"

#include "engine/controls/UIScrollView.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIPanel.h"

void UIWrapContent::Fields(FieldReader& fields) {
    fields("itemSize", itemSize);
}

bool UIWrapContent::IsAcross() const {
    auto* view = Object().GetInParents<UIScrollView>();
    return view && view->CanMoveHorizontally();
}

Rect UIWrapContent::Extent() const {
    float half = itemSize / 2, first = float(lowest) * itemSize - half, last = float(highest) * itemSize + half;
    return IsAcross() ? Rect{{first, 0}, {last, 0}} : Rect{{0, first}, {0, last}};
}

int UIWrapContent::FirstSeen() const {
    auto* panel = Object().GetInParents<UIPanel>();
    if (!panel || itemSize <= 0) return 0;
    Vec2 world = panel->Object().World().Point(panel->ClipRegion().Center());
    Vec2 middle = Object().World().Inverse().Point(world);
    float place = IsAcross() ? middle.x / itemSize - float(lowest) : float(highest) - middle.y / itemSize;
    int rows = static_cast<int>(_rows.size()), spare = highest - lowest + 1 - rows;
    return std::clamp(static_cast<int>(std::lround(place - float(rows - 1) / 2)), 0, std::max(spare, 0));
}

void UIWrapContent::Rebuild() {
    auto known = std::exchange(_rows, {});
    for (auto* child : Object().Children()) {
        _rows.push_back({child, 0});
        bool isNew = std::none_of(known.begin(), known.end(), [&](auto& row) { return row.object == child; });
        if (isNew) onMade(*child);
    }
    Lay(FirstSeen(), true);
}

void UIWrapContent::Animate() {
    int first = FirstSeen();
    if (first != _first) Lay(first, false);
}

void UIWrapContent::Lay(int first, bool fillsAll) {
    _first = first;
    bool isAcross = IsAcross();
    int count = static_cast<int>(_rows.size());
    for (int place = first; place < first + count; ++place) {
        int slot = place % count, index = isAcross ? lowest + place : highest - place;
        auto& row = _rows.at(slot);
        if (!row.object || (!fillsAll && row.index == index)) continue;
        row.index = index;
        float offset = float(index) * itemSize;
        Vec2 position = row.object->Position();
        row.object->SetPosition(isAcross ? Vec2{offset, position.y} : Vec2{position.x, offset});
        onFill(*row.object, slot, index);
    }
}
