#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"
#include "tables/missions/DesignSpecialMission.h"

class UIButton;

// One step of a pass's ladder, with a column for each track.
class SpecialMissionRewardItem : public Component {
public:
    enum class RewardState { InActive = -1, Active, Completed };

    // The premium column is active once its step is reached, whether or not the player may claim it.
    static RewardState GetState(const DesignSpecialMissionData& pass, int criteriaValue, bool isPremium);

    void Init(Row<DesignSpecialMissionData> pass, const DesignSpecialMission::RewardData& step,
              Callback<void(UIButton&)> claim);
    void UpdateItem();
    RewardState GetState(bool isPremium) const { return GetState(*_pass, _criteriaValue, isPremium); }

private:
    void UpdateColumn(SceneObject& column, RewardState state);

    Row<DesignSpecialMissionData> _pass;
    int _criteriaValue = 0;
    Callback<void(UIButton&)> _claim;
};
