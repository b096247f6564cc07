#include "client/stages/relics/PopupFxRelicSetComplete.h"

#include "client/cards/RelicItemCard.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/GlobalMenu.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/relics/PopupRelic.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignRelic.h"

void PopupFxRelicSetComplete::InitPopup(int worldId, int relicId) {
    _worldId = worldId;
    _relicId = relicId;
    UpdateView();
}

void PopupFxRelicSetComplete::UpdateView() {
    auto& stages = StageManager::Instance();
    auto relic = TableManager::Get<DesignRelic>().GetData(_relicId);
    SceneObject& info = Object().Child("RelicInfo");
    Fill::Sprite(info, "Relic", relic->_sprite);
    Fill::Text(info, "Relic/Name", relic->_name);
    Fill::Text(info, "Desc", stages.GetRelicDesc(_relicId));

    SceneObject& pieces = info.Child("RelicItemCardPosition");
    pieces.DestroyChildren();
    for (auto stage : relic->GetStages()) {
        auto* record = stages.GetStage(*stage);
        RelicItemCard::Add(pieces, stage->_rewardRelicItem, record ? record->_relicGrade : 0, false);
    }
    pieces.Need<UIGrid>().Reposition();
}

void PopupFxRelicSetComplete::Message(UIButton& button) {
    if (button.Name() != "Close") return;
    auto& popups = PopupManager::Instance();
    popups.Close(Object());
    auto relics = popups.Show<PopupRelic>();
    relics->InitPopup(false);
    relics->FocusRelic(_worldId, _relicId);
    GlobalMenu::Instance().UpdateMenuSelect();
}
