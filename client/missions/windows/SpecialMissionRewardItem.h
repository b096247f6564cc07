#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"
#include "tables/missions/DesignSpecialMission.h"

class UIButton;

// One reward step of a pass, with a column for each track.
class SpecialMissionRewardItem : public Component {
public:
    enum class RewardState { InActive = -1, Active, Completed };

    // The premium column becomes active once the step is reached, even if the player hasn't bought the premium track.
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
