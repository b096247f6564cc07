#pragma once

#include <deque>
#include <vector>

#include "engine/objects/Component.h"
#include "tables/reading/ItemReward.h"

// Rewards that float up from a place, one after the other.
class ItemCardRolling : public Component {
public:
    static ItemCardRolling& Add(SceneObject& obj);  // or the one that the object has

    void Init(Vec2 orgPos);
    void SetScale(float scale);
    void PlayRolling(const std::vector<ItemReward>& rewards);  // behind those that still wait

private:
    void Next();

    Ref<SceneObject> _root;
    std::deque<ItemReward> _rewards;
};
