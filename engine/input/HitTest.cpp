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

}  // namespace

BoxCollider* HitTest::At(Vec2 point) {
    BoxCollider* top = nullptr;
    size_t topRank = 0;
    for (auto* world : {&Scenes::Current(), &Scenes::Kept()})
        for (auto* collider : world->AllBelow<BoxCollider>(false)) {
            if (!IsHit(*collider, point)) continue;
            size_t rank = RankOf(collider->Object());
            // Of two in one place the later one is further down in the hierarchy.
            if (top && rank < topRank) continue;
            top = collider;
            topRank = rank;
        }
    return top;
}
