#include "client/events/hottimes/PopupHotTime.h"

#include "base/time/GameClock.h"
#include "client/cards/ItemCharacterCard.h"
#include "client/characters/lists/PopupBookCharacterDetail.h"
#include "client/core/ResManager.h"
#include "client/events/hottimes/PopupHottime_Schedule.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIWidget.h"
#include "rules/EventBuffManager.h"

namespace {

constexpr int maxDaysShown = 90;

SceneObject& Make(std::string_view prefabName, SceneObject& parent) {
    return ResManager::GetObject_Inst("Prefab/Object/", prefabName, parent);
}

int HeightOf(const SceneObject& object) {
    return static_cast<int>(WidgetBounds(object, object).Size().y);
}

void Lower(SceneObject& object, int offset) {
    object.SetPosition(object.Position() - Vec2{0, static_cast<float>(offset)});
}

void ShowTitle(SceneObject& title, const EventBuffGroup& group) {
    const bool isWeekly = group._dayOfWeek >= 0 && group._dayOfWeek <= static_cast<int>(DayOfWeek::Saturday);
    const TimeSpan left = (isWeekly ? Util::GetNextDayAtMidnight(1) : group._endTime) - Util::GetCurrentTime();
    Fill::Text(title, "Name", group._name);
    Fill::Show(title, "Name/Information", isWeekly);
    Fill::Text(title, "Time", UpdateTimeLabel::GetString(UpdateTimeLabel::eType::Remain, left));
    Fill::Show(title, "Time", left.Days() < maxDaysShown);
}

// Returns the height of the added block, or 0 without heroes.
int ShowHeroes(SceneObject& place, const std::vector<int>& characterIds) {
    if (characterIds.empty()) return 0;
    SceneObject& block = Make("Prefab_HotTimeCharacterCondition", place);
    SceneObject& grid = block.Child("Grid");
    for (int id : characterIds) ItemCharacterCard::Add(grid, id);
    grid.Need<UIGrid>().Reposition();
    SceneObject& anchor = block.Child("Information_anchor");
    anchor.SetParent(grid.ChildAt(characterIds.size() - 1));
    anchor.SetPosition({});
    return HeightOf(block);
}

void ShowBuffs(SceneObject& place, const std::vector<EventBuff>& buffs) {
    int taken = 0;
    for (auto& buff : buffs) {
        if (buff._isInvisible) continue;
        SceneObject& line = Make("Prefab_HotTimeInfo", place);
        const SpriteData icon{"EventIcons/", "Prefab_EventIcons", std::to_string(static_cast<int>(buff._type))};
        Fill::Sprite(line, "Buff/BuffIcon/Icon", icon);
        Fill::Text(line, "Buff/Desc", buff._name);
        Lower(line, taken);
        taken += HeightOf(line);
    }
}

}  // namespace

void PopupHotTime::InitPopup() {
    SceneObject& list = Object().Child("ScrollView/Group");
    list.DestroyChildren();
    int taken = 0;
    for (auto& group : EventBuffManager::Instance().GetClientBuffGroupList({}, true)) {
        SceneObject& shown = Make("Prefab_HotTimeGroup", list);
        ShowTitle(shown.Child("Title"), *group);
        Lower(shown.Child("PositionBuffSet"),
              ShowHeroes(shown.Child("PositionCharCondition"), group->_characterConditionList));
        ShowBuffs(shown.Child("PositionBuffSet"), group->_clientBuffList);
        Lower(shown, taken);
        taken += HeightOf(shown);
    }
    SceneDirector::BuildButtonMessage(list, {this, &PopupHotTime::Message});
    list.Parent()->Need<UIScrollView>().ResetPosition();
}

void PopupHotTime::Message(UIButton& button) {
    auto& popups = PopupManager::Instance();
    const std::string& name = button.Name();
    if (auto* card = button.Object().Get<ItemCharacterCard>())
        return popups.Show<PopupBookCharacterDetail>()->InitPopup(card->GetCharacter()->_designId);
    if (name == "Close") return popups.Close(Object());
    if (name == "Information" && button.Object().Parent()->Name() == "Name")
        return popups.Show<PopupHottime_Schedule>()->InitPopup();
    if (name == "Information" || name == "Back" || name == "Tip")
        Fill::Show(Object(), "SimpleToolTip", name == "Information");
}
