#pragma once

#include <deque>
#include <vector>

#include "engine/objects/Component.h"
#include "tables/reading/ItemReward.h"

// Shows rewards that float up from one place, one after the other.
class ItemCardRolling : public Component {
public:
    static ItemCardRolling& Add(SceneObject& obj);  // reuses the component if the object has one

    void Init(Vec2 orgPos);
    void SetScale(float scale);
    void PlayRolling(const std::vector<ItemReward>& rewards);  // queued behind rewards that are still waiting

private:
    void Next();

    Ref<SceneObject> _root;
    std::deque<ItemReward> _rewards;
};
