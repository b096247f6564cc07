#include "client/events/pages/EventRewardRow.h"

#include "client/cards/ItemCard.h"
#include "client/core/ResManager.h"
#include "client/events/PopupEvent.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/SceneDirector.h"
#include "tables/reading/ItemReward.h"

SceneObject& EventRewardRow::Get(SceneObject& parent, int number, std::string_view prefabName,
                                 const ItemReward& reward) {
    const std::string name = std::to_string(number);
    if (auto* row = parent.Find(name)) {
        row->GetBelow<ItemCard>()->SetCard(reward.GetItem());
        return *row;
    }
    SceneObject& row = ResManager::GetObject_Inst(PopupEvent::folder, prefabName, parent);
    row.SetName(name);
    ItemCard::Add(row.Child("Positon_ItemCard"), reward);
    return row;
}

void EventRewardRow::Show(SceneObject& row, State state, std::string_view claimName,
                          const Callback<void(UIButton&)>& claim) {
    Fill::Show(row, "Progress", state == State::Waiting);
    Fill::Show(row, claimName, state == State::Claimable);
    Fill::Show(row, "Group_Complete", state == State::Taken);
    SceneDirector::BuildButtonMessage(row, claim);
    if (state != State::Claimable) row.GetBelow<ItemCard>()->InitBaseTouch();
}
