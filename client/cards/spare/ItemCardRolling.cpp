#include "client/cards/spare/ItemCardRolling.h"

#include "client/cards/ItemCard.h"
#include "client/frame/effects/TimeBomb.h"
#include "engine/animation/Tweens.h"
#include "engine/objects/SceneObject.h"

namespace {

constexpr float firstDelay = 0.3f, interval = 1.2f;
constexpr float moveTime = 1, rise = 100;

}  // namespace

ItemCardRolling& ItemCardRolling::Add(SceneObject& obj) {
    return obj.GetOrAdd<ItemCardRolling>();
}

void ItemCardRolling::Init(Vec2 orgPos) {
    _root = Object().Create("Rolling");
    _root->SetPosition(orgPos);
}

void ItemCardRolling::SetScale(float scale) {
    _root->SetScale(scale);
}

void ItemCardRolling::PlayRolling(const std::vector<ItemReward>& rewards) {
    _rewards.insert(_rewards.end(), rewards.begin(), rewards.end());
    if (!IsInvoking(&ItemCardRolling::Next)) Invoke(&ItemCardRolling::Next, firstDelay);
}

void ItemCardRolling::Next() {
    if (_rewards.empty()) return;
    SceneObject& card = ItemCard::Add(*_root, _rewards.front()).Object();
    _rewards.pop_front();
    TweenPosition::Begin(card, moveTime, {0, rise});
    auto& bomb = card.Add<TimeBomb>();
    bomb.SetTime(moveTime);
    bomb.StartBomb();
    Invoke(&ItemCardRolling::Next, interval);
}
