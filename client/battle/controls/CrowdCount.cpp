#include "client/battle/controls/CrowdCount.h"

#include "base/text/TextFormat.h"
#include "client/battle/field/BattleData.h"
#include "client/frame/widgets/Fill.h"

namespace {

constexpr int fewPlaces = 3;

}  // namespace

void CrowdCount::Init(BattleData& battleData) {
    _battleData = battleData;
    LateUpdate();
}

void CrowdCount::LateUpdate() {
    const int heroes = _battleData->HeroCount(), most = _battleData->_summonMax;
    if (std::exchange(_shown, heroes) == heroes) return;
    Fill::Text(Object(), "Sign/Label", FormatText("{0} / {1}", heroes, most));
    Fill::Show(Object(), "Sign", heroes >= most - fewPlaces);
}
