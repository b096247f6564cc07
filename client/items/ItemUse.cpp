#include "client/items/ItemUse.h"

#include <limits>

#include "base/Contains.h"
#include "base/text/TextFormat.h"
#include "client/player/Global.h"
#include "client/player/progress/OpenContentRule.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/maps/MakeStage.h"
#include "rules/BuyCondition.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/shop/DesignItem.h"
#include "tables/shop/DesignShop.h"
#include "tables/shop/DesignShopCategory.h"

namespace {

enum Text { thirdStar = 65113, nearestStage = 65121, laterStage = 65122, inShop = 65123, atBoxOffice = 65124 };

bool IsSketch(const DesignItemData& item) {
    return item._useFunctionType == DesignItemData::UseFunctionType::Character_Summon;
}

// Each time that it is won, and not only the first.
bool Gives(const DesignStageData& stage, int itemId) {
    return Util::Contains(stage._fixedRewardItemType, itemId) || Util::Contains(stage._rewardItemType, itemId) ||
           Util::Contains(stage._randomRewardItemType, itemId);
}

bool CanPlay(const DesignStageData& stage) {
    auto& stages = StageManager::Instance();
    const bool isBehindGate = stage.GetDesignWorld()->_worldType != DesignWorldData::WorldType::Normal;
    return (!isBehindGate || OpenContentRule::IsOpen(OpenContentType::openMenu_Dungeon)) && stages.IsOpen(stage) &&
           stages.IsActive(stage._worldId, stage.Number(), true);
}

// The ordinary stage that leads to it. What opens for a while only comes last: it may be over.
int WayTo(const DesignStageData& stage) {
    const auto world = stage.GetDesignWorld();
    if (world->_worldType == DesignWorldData::WorldType::Normal) return stage._id;
    return world->HasOwnClock() ? std::numeric_limits<int>::max() : world->_openWorld;
}

// To him, and now: not when it is sold out, or stands on a step that he has not reached.
bool IsForSale(int itemId) {
    auto sellsIt = [itemId](auto& product) {
        return Util::Contains(product->_itemType, itemId) &&
               BuyCondition::Check(*product, 1) == BuyCondition::Obstacle::None;
    };
    return std::ranges::any_of(TableManager::Get<DesignShopCategory>()._data, [&](auto& section) {
        return section->IsActive() && std::ranges::any_of(section->GetShopList(), sellsIt);
    });
}

std::string InStage(Text text, const DesignStageData& stage) {
    return FormatText(TableManager::String(text), TableManager::String(stage.GetDesignWorld()->_name), stage._stage);
}

}  // namespace

std::string ItemUse::Purpose(const DesignItemData& item) {
    const auto hero =
        IsSketch(item) ? Global::Instance()._inventory._char.FindCharacter(item._useFunctionValue) : nullptr;
    if (!hero) return item.GetEffectBesideDescription();
    auto& grades = TableManager::Get<DesignCharacterUpgrade>();
    const int type = hero->GetDesignCharacter()->_upgradeType;
    for (int grade = hero->_grade + 1; grade <= grades.GetMax(type); ++grade) {
        const auto next = grades.GetData(type, grade);
        if (next && next->_needItem.contains(item._id))
            return FormatText(TableManager::String(thirdStar + grade - 3), next->_needItem.at(item._id),
                              hero->GetName());
    }
    return {};
}

std::string ItemUse::NearestSource(const DesignItemData& item) {
    if (IsSketch(item)) {
        const bool isOpen = OpenContentRule::IsOpen(OpenContentType::openMenu_Gatcha);
        return isOpen ? std::string(TableManager::String(atBoxOffice)) : "";
    }
    if (item._type == DesignItemData::Type::Currency) return {};
    Row<DesignStageData> open, ahead;
    for (auto stage : TableManager::Get<DesignStage>()._data) {
        if (!Gives(*stage, item._id) || MakeStage::IsUsedOnce(*stage)) continue;
        // Of the ordinary worlds, whose numbers come first, the one that is furthest on.
        const bool isBetter = !open || stage->GetDesignWorld()->_worldType == DesignWorldData::WorldType::Normal;
        if (CanPlay(*stage)) {
            if (isBetter) open = stage;
        } else if (!ahead || WayTo(*stage) < WayTo(*ahead)) {
            ahead = stage;
        }
    }
    if (open) return InStage(nearestStage, *open);
    if (IsForSale(item._id)) return std::string(TableManager::String(inShop));
    return ahead ? InStage(laterStage, *ahead) : "";
}
