#include "client/battle/windows/PopupLevelUp.h"

#include "base/text/TextFormat.h"
#include "client/cards/ItemCard.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/IncreaseGauge.h"
#include "client/frame/windows/PopupManager.h"
#include "client/stages/entry/PopupStageRepeat.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignTeamLevel.h"

namespace {

enum Text { teamLevel = 53602 };

constexpr float secondsWhileRepeating = 1;

}  // namespace

void PopupLevelUp::InitPopup(int64_t exp, IncreaseGauge* gauge) {
    _increaseGauge = gauge;
    if (gauge) gauge->SetPlay(false);

    auto level = TableManager::Get<DesignTeamLevel>().GetLevel(exp);
    Fill::Text(Object(), "Medal/Number", std::to_string(level->_teamLevel));
    Fill::Text(Object(), "text_line_mid/Label2", FormatText(TableManager::String(teamLevel), level->_teamLevel));

    SceneObject& places = Object().Child("Reward/ItemPosition");
    for (auto& reward : MakeRewards(level->_rewardItemType, level->_rewardItemValue)) ItemCard::Add(places, reward);
    places.Need<UIGrid>().Reposition();
    Object().Child("Reward").SetActive(places.ChildCount() > 0);

    if (PopupManager::Instance().IsOpenPopup<PopupStageRepeat>())
        Invoke(&PopupLevelUp::StageRepeatAuto, secondsWhileRepeating);
}

void PopupLevelUp::Message(UIButton& button) {
    if (button.Name() == "Close") StageRepeatAuto();
}

void PopupLevelUp::StageRepeatAuto() {
    CancelInvoke(&PopupLevelUp::StageRepeatAuto);
    if (_increaseGauge) _increaseGauge->SetPlay(true);
    PopupManager::Instance().Close(Object());
}
