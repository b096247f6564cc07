#include "client/battle/units/HeroStats.h"

HeroStats::HeroStats(Shared<Character> character, Character::StageRow stage, BattleContentsFunction& modifiers)
    : _character(std::move(character)), _stage(stage), _modifiers(modifiers) {}

void HeroStats::Refresh() {
    _version = _modifiers->StatVersion();
    _own = {_character->GetAttackSpeed(_stage), _character->GetMoveSpeed(_stage),
            _character->GetAttackDistance(_stage)};
    _matchups.clear();
}

const HeroStats::Matchup& HeroStats::Against(const Character* other) {
    if (_version != _modifiers->StatVersion()) Refresh();
    const int designId = other ? other->_designId : 0;
    if (auto known = std::ranges::find(_matchups, designId, &Matchup::designId); known != _matchups.end())
        return *known;
    _matchups.push_back({designId, _character->GetAttack(_stage, {other}), _character->GetDefence(_stage, {other})});
    return _matchups.back();
}
