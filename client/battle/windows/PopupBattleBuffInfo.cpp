#include "client/battle/windows/PopupBattleBuffInfo.h"

#include "client/core/ResManager.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "tables/common/DesignContentsFunction.h"

void PopupBattleBuffInfo::InitPopup(const BattleContentsFunction::EnemyPatternContentsFunction& entry) {
    auto row = TableManager::Get<DesignContentsFunction>().GetData(entry._data._designId);
    ResManager::SetAtlas(Object().Child("TopInfo/Icon").Need<UISprite>(), row->_sprite);
    Object().Child("TopInfo/Desc").Need<UILabel>().SetText(TableManager::GetContentsFunctionDesc(entry._data));
}
