#include "engine/input/HitTest.h"

#include "engine/input/BoxCollider.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"
#include "engine/widgets/DrawList.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UIWidget.h"

namespace {

// A widget has an odd rank, what lies just below it the even one before.
size_t RankOf(const SceneObject& object) {
    auto widgets = DrawList::Sorted();
    auto* own = object.Get<UIWidget>();
    if (own && own->IsEnabled())
        for (size_t i = 0; i < widgets.size(); ++i)
            if (widgets[i].widget == own) return 2 * i + 1;

    auto* panel = object.GetInParents<UIPanel>();
    if (!object.Get<UIPanel>())
        for (size_t i = 0; i < widgets.size(); ++i)
            if (widgets[i].panel == panel && widgets[i].widget->Object().IsBelow(object)) return 2 * i;
    return panel ? 2 * DrawList::BeginOf(*panel) : 0;
}

bool IsHit(const BoxCollider& collider, Vec2 point) {
    if (!collider.IsEnabled() || !collider.Covers(point)) return false;
    auto* panel = collider.Object().GetInParents<UIPanel>();
    return !panel || panel->WorldClip().Contains(point);
}

HitTest::Stack StackOf(auto isWanted) {
    std::vector<std::pair<size_t, BoxCollider*>> ranked;
    for (SceneObject* world : {&Scenes::Current(), &Scenes::Kept()})
        for (auto* collider : world->AllBelow<BoxCollider>(false))
            if (isWanted(*collider)) ranked.emplace_back(RankOf(collider->Object()), collider);
    // Of two in one place the later one is further down in the hierarchy, and on top.
    std::ranges::stable_sort(ranked, {}, [](auto& each) { return each.first; });
    HitTest::Stack stack;
    for (auto each = ranked.rbegin(); each != ranked.rend(); ++each) stack.push_back(each->second);
    return stack;
}

}  // namespace

BoxCollider* HitTest::At(Vec2 point) {
    const Stack hit = StackOf([&](auto& collider) { return IsHit(collider, point); });
    return hit.empty() ? nullptr : hit.front();
}

HitTest::Stack HitTest::Stacked() {
    return StackOf([](auto&) { return true; });
}

BoxCollider* HitTest::At(Vec2 point, const Stack& stack) {
    auto top = std::ranges::find_if(stack, [&](auto* collider) { return IsHit(*collider, point); });
    return top == stack.end() ? nullptr : *top;
}
