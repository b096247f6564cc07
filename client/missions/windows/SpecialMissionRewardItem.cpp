#include "client/missions/windows/SpecialMissionRewardItem.h"

#include "base/text/TextFormat.h"
#include "client/cards/ItemCard.h"
#include "client/frame/widgets/Faces.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/missions/SpecialMissionManager.h"
#include "engine/controls/UIButton.h"
#include "tables/TableManager.h"

SpecialMissionRewardItem::RewardState SpecialMissionRewardItem::GetState(const DesignSpecialMissionData& pass,
                                                                         int criteriaValue, bool isPremium) {
    if (SpecialMissionManager::Instance().GetSpecialMissionRewardData(pass._id, criteriaValue, isPremium))
        return RewardState::Completed;
    return pass.CheckCriteria(criteriaValue, pass._criteriaCondition) ? RewardState::Active : RewardState::InActive;
}

void SpecialMissionRewardItem::Init(Row<DesignSpecialMissionData> pass, const DesignSpecialMission::RewardData& step,
                                    Callback<void(UIButton&)> claim) {
    _pass = pass;
    _criteriaValue = step._criteriaValue;
    _claim = std::move(claim);
    Object().SetName(std::to_string(_criteriaValue));
    Fill::Text(Object(), "Normal/Label", FormatText(TableManager::String(pass->_description), _criteriaValue));
    ItemCard::Add(Object().Child("Normal/Positon_ItemCard"), step._normalReward);
    ItemCard::Add(Object().Child("Special/Positon_ItemCard"), step._premiumReward);
}

void SpecialMissionRewardItem::UpdateItem() {
    UpdateColumn(Object().Child("Normal"), GetState(false));
    UpdateColumn(Object().Child("Special"), GetState(true));
    Fill::Show(Object(), "Reached", GetState(false) != RewardState::InActive);
    const bool isLocked = !SpecialMissionManager::Instance().IsPremium(_pass->_id);
    Fill::Show(Object(), "Special/Lock", isLocked);
    Faces::ShowAsDisabled(Object().Child("Special/Active/Claim").Need<UIButton>(), isLocked);
}

void SpecialMissionRewardItem::UpdateColumn(SceneObject& column, RewardState state) {
    Fill::Show(column, "Active", state == RewardState::Active);
    Fill::Show(column, "Group_Complete", state == RewardState::Completed);
    Fill::Show(column, "Progress", state == RewardState::InActive);
    // Tapping a card that can be claimed claims it. Tapping any other card describes it.
    if (state == RewardState::Active)
        SceneDirector::BuildButtonMessage(column, _claim);
    else
        column.GetBelow<ItemCard>()->InitBaseTouch();
}
