#include "engine/input/HitTest.h"

#include "engine/input/BoxCollider.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"
#include "engine/widgets/DrawList.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UIWidget.h"

namespace {

// Returns the object's place in the drawing order; a higher rank is nearer to the player. The widget with index i in
// the draw list has the rank 2i + 1. That leaves 2i for an object without a widget that ranks just below it.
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
    // Colliders of equal rank keep the order of the hierarchy, so the later one ends up on top.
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
