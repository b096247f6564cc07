#include "client/battle/controls/TowerGauge.h"

#include "base/text/TextFormat.h"
#include "client/battle/units/BattleObjectTower.h"
#include "client/frame/widgets/Fill.h"
#include "engine/controls/UISlider.h"

void TowerGauge::Init(BattleObjectTower& tower) {
    _tower = tower;
    Object().SetActive(!tower._isBossTower);
    LateUpdate();
}

void TowerGauge::LateUpdate() {
    if (std::exchange(_shownHP, _tower->_hp) == _tower->_hp) return;
    Object().Need<UISlider>().SetValue(_tower->HPRate());
    Fill::Text(Object(), "Label", FormatText("{0:N0}", _shownHP));
}
