#include "client/player/Global.h"
#include "protocol/Character.h"
#include "protocol/ContentFunction.h"

namespace {

ContentFunction::Side battle;

const ContentFunction::Functions& OfSide(const Character* character) {
    return battle ? battle(character) : Global::Instance().GetContentsFunctionList();
}

}  // namespace

ContentFunction::Total ContentFunction::GetTotal(Type type, const Situation& situation) {
    auto total = GetTotal(OfSide(situation.character), type, situation);
    if (situation.character) total += GetTotal(situation.character->GetContentsFunctionList(), type, situation);
    return total;
}

Decimal ContentFunction::GetContentsFunctionMultiply(Type type, const Character& character) {
    const Situation situation{.character = &character};
    return GetTotal(Global::Instance().GetContentsFunctionList(), type, situation).multiply +
           GetTotal(character.GetContentsFunctionList(), type, situation).multiply;
}

void ContentFunction::SetBattle(Side side) {
    battle = std::move(side);
}
