#include "rules/Modifiers.h"

#include "protocol/owned/Character.h"
#include "protocol/owned/UpgradeData.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCollection.h"
#include "tables/characters/DesignUpgrade.h"

Modifiers::Functions Modifiers::OfEnchantments(const std::vector<Shared<Character>>& characters) {
    Functions functions;
    for (auto& character : characters)
        std::ranges::copy(character->GetEnchantContentsFunctionList(), std::back_inserter(functions));
    return functions;
}

Modifiers::Functions Modifiers::OfUpgrades(const std::vector<UpgradeData>& upgrades) {
    Functions functions;
    for (auto& upgrade : upgrades)
        if (auto row = TableManager::Get<DesignUpgrade>().GetData(upgrade._designId))
            functions.push_back({._designId = row->_contentsFunctionType,
                                 ._condition = row->_contentsFunctionCondition,
                                 ._value = row->GetFunctionValue(upgrade._level)});
    return functions;
}

Modifiers::Functions Modifiers::OfCollections(const std::vector<int>& collectionIds) {
    Functions functions;
    for (int id : collectionIds)
        if (auto row = TableManager::Get<DesignCollection>().GetData(id))
            std::ranges::copy(row->_contentsFunctionData, std::back_inserter(functions));
    return functions;
}

int64_t Modifiers::Apply(const AccountFunctions& modifiers, ContentFunction::Type type, int64_t value,
                         const ContentFunction::Situation& situation) {
    const auto total = ContentFunction::GetTotal(modifiers.Merged(type), type, situation);
    return ContentFunction::GetValue(total, type, Decimal(value), situation).Truncate<int64_t>();
}
