#include "client/tower/PopupFxTowerLevelup.h"

#include "client/battle/view/TowerImage.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/LevelText.h"
#include "client/frame/windows/PopupManager.h"
#include "client/tower/PopupFxCommonNotice.h"
#include "engine/animation/ClipPlayer.h"
#include "tables/TableManager.h"
#include "tables/battle/DesignTower.h"

void PopupFxTowerLevelup::InitPopup(int designId) {
    _designTower = TableManager::Get<DesignTower>().GetData(designId);
    Object().Child("TowerImagePosition").Add<TowerImage>().Init(*_designTower);
    Fill::Text(Object(), "Level", LevelText("Lv. {0}", _designTower->_level));
    Object().Need<ClipPlayer>().Play("Ani_FxTowerLevelup");
}

void PopupFxTowerLevelup::Message(UIButton&) {
    auto& popups = PopupManager::Instance();
    if (auto skill = TableManager::Get<DesignTowerSkill>().GetDataNeedLevel(_designTower->_level))
        popups.Show<PopupFxCommonNotice>()->InitPopup(skill->_type);
    popups.Close(Object(), "Close");  // play the closing clip, or the page below would flash up
}
