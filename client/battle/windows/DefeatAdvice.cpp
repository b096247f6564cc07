#include "client/battle/windows/DefeatAdvice.h"

#include "base/Contains.h"
#include "base/text/TextFormat.h"
#include "client/player/BattleInfo.h"
#include "client/player/Global.h"
#include "client/stages/entry/StageEntry.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"

namespace {

using GroundType = DesignCharacterData::GroundType;
using Test = bool (*)(const DesignCharacterData& hero);

enum Text { comesByAir = 61041, neverLooksUp, hitsHard };

bool ReachesAir(const DesignCharacterData& hero) {
    return hero.IsAttackAir();
}

bool StrikesFromAbove(const DesignCharacterData& hero) {
    return hero._groundType == GroundType::Air &&
           Util::Contains(hero._attackGroundType, static_cast<int>(GroundType::Ground));
}

bool StandsFirm(const DesignCharacterData& hero) {
    constexpr int guard = 1;
    return hero._type == guard;
}

// The best trained one, and rather one who was there.
Shared<Character> FindHero(Test isFit, const DesignStageData& designStage) {
    const auto& inventory = Global::Instance()._inventory;
    for (auto& heroes : {BattleInfo::Instance()._battleCharacterList, inventory._char.GetList()}) {
        Shared<Character> best;
        for (auto& hero : heroes) {
            auto row = hero->GetDesignCharacter();
            if (!isFit(*row) || !StageEntry::MayEnter(*row, designStage)) continue;
            if (!best || hero->_level > best->_level) best = hero;
        }
        if (best) return best;
    }
    return {};
}

}  // namespace

std::string AdviceAgainst(const DesignCharacterData& monster, const DesignStageData& designStage) {
    const auto [text, isFit] = monster._groundType == GroundType::Air ? std::pair<Text, Test>{comesByAir, ReachesAir}
                               : !monster.IsAttackAir() ? std::pair<Text, Test>{neverLooksUp, StrikesFromAbove}
                                                        : std::pair<Text, Test>{hitsHard, StandsFirm};
    auto hero = FindHero(isFit, designStage);
    if (!hero) return {};
    return FormatText(TableManager::String(text), TableManager::String(monster._name), hero->GetName());
}
