#include "client/battle/windows/PopupBattleBuffInfo.h"

#include "client/frame/widgets/Fill.h"
#include "tables/TableManager.h"
#include "tables/common/DesignContentsFunction.h"

void PopupBattleBuffInfo::InitPopup(const BattleContentsFunction::EnemyPatternContentsFunction& entry) {
    auto row = TableManager::Get<DesignContentsFunction>().GetData(entry._data._designId);
    Fill::Sprite(Object(), "TopInfo/Icon", row->_sprite);
    Fill::Text(Object(), "TopInfo/Desc", TableManager::GetContentsFunctionDesc(entry._data));
}
