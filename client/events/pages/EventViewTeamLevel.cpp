#include "client/events/pages/EventViewTeamLevel.h"

#include "base/text/TextFormat.h"
#include "client/events/EventRequests.h"
#include "client/events/pages/EventRewardRow.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"

namespace {

enum Text { forTeamLevels = 57505, level = 68079 };

}  // namespace

void EventViewTeamLevel::Draw() {
    const auto& race = *_eventList->GetEventData();
    const auto& progress = _eventList->_userData;
    SceneObject& timeLeft = Fill::Show(Object(), "Label_Dday", PopupEvent::HasEnd(race._endTime));
    if (PopupEvent::HasEnd(race._endTime))
        UpdateTimeLabel::Add(timeLeft, race._endTime, UpdateTimeLabel::eType::Remain);
    Fill::Text(Object(), "Label_EventTarget",
               FormatText(TableManager::String(forTeamLevels), race._levelMin, race._levelMax));

    SceneObject& grid = Object().Child("ItemList/Grid_LevelUpAchieve_Reward");
    for (int place = 0; place < std::ssize(race._rewardList); ++place) {
        const auto& reward = race._rewardList[place];
        const bool isClaimable = race.IsClaimable(place, progress, EventTeamLevel::PlayersLevel());
        auto& row =
            EventRewardRow::Get(grid, place, "Prefab_LevelUpAchieve_Reward", {reward._rewardType, reward._rewardValue});
        Fill::Text(row, "Label_Level", FormatText(TableManager::String(level), reward._rewardLevel));
        EventRewardRow::Show(row, EventRewardRow::StateOf(isClaimable, progress.IsTaken(place)), "Active",
                             {this, [this, place](UIButton& button) { Claim(place, button); }});
    }
    grid.Need<UIGrid>().Reposition();
}

void EventViewTeamLevel::Claim(int place, UIButton& button) {
    auto* race = FreshData();
    if (!race || !race->IsClaimable(place, _eventList->_userData, EventTeamLevel::PlayersLevel())) return;
    Send<WWWEventTeamLevelReward>(button,
                                  [&](auto& request) { request._rewardLevel = race->_rewardList[place]._rewardLevel; });
}
