#include "client/player/Global.h"
#include "protocol/owned/Character.h"
#include "rules/ContentFunction.h"

namespace {

ContentFunction::Side battle;

const ContentFunction::Functions& OfAccount(ContentFunction::Type type) {
    return Global::Instance()._accountFunctions.Merged(type);
}

}  // namespace

ContentFunction::Total ContentFunction::GetTotal(Type type, const Situation& situation) {
    auto total = GetTotal(battle ? battle(situation.character) : OfAccount(type), type, situation);
    if (situation.character) total += GetTotal(situation.character->GetContentsFunctionList(), type, situation);
    return total;
}

Decimal ContentFunction::GetContentsFunctionMultiply(Type type, const Character& character) {
    const Situation situation{.character = &character};
    return GetTotal(OfAccount(type), type, situation).multiply +
           GetTotal(character.GetContentsFunctionList(), type, situation).multiply;
}

void ContentFunction::SetBattle(Side side) {
    battle = std::move(side);
}
