#include "tables/shop/DesignItem.h"

#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignSkin.h"
#include "tables/common/DesignContentsFunction.h"

namespace {

std::string ModifiersOf(const DesignSkinData& skin) {
    std::string lines;
    for (auto& modifier : skin._contentsFunctionData) {
        const auto row = TableManager::Get<DesignContentsFunction>().GetData(modifier._designId);
        if (!row) continue;
        if (!lines.empty()) lines += '\n';
        lines += row->GetDescription(modifier._condition, modifier._value);
    }
    return lines;
}

}  // namespace

DesignItemData::CurrencyType DesignItemData::_currencyType() const {
    if (_type != Type::Currency) return CurrencyType::None;
    return _apChargeType == ApChargeType::None ? CurrencyType::Currency : CurrencyType::Ticket;
}

std::string DesignItemData::GetEffect() const {
    using Use = UseFunctionType;
    if (_useFunctionType == Use::Skin) {
        const auto skin = TableManager::Get<DesignSkin>().GetData(_useFunctionValue);
        return skin ? ModifiersOf(*skin) : "";
    }
    const std::pair<Use, float> strengths[] = {{Use::Character_Summon, _useFunctionCondition},
                                               {Use::BattlePlay_Speed, BattleHelp::fasterBy},
                                               {Use::RelicItemGrade_Up, BattleHelp::relicGrades},
                                               {Use::RandomItemReward_Up, BattleHelp::rewardFactor - 1},
                                               {Use::ExpReward_Up, BattleHelp::rewardFactor - 1}};
    const auto strength = std::ranges::find(strengths, _useFunctionType, &std::pair<Use, float>::first);
    if (_effect <= 0) return {};
    return FormatText(TableManager::String(_effect), strength != std::end(strengths) ? strength->second : 0);
}

Row<DesignItemData> DesignItem::GetData(int id) const {
    auto row = Table::GetData(id);
    if (!row) Log::Format("No Data - {0}.{1} - {2}", {"DesignItem", "GetData", id});
    return row;
}

DesignItemData::MoneyType DesignItem::GetMoneyType(int id) const {
    auto row = GetData(id);
    return row ? row->_moneyType : Data::MoneyType::None;
}

Row<DesignItemData> DesignItem::FindInGameUseItem(Data::UseFunctionType useFunctionType) const {
    return Find(_inGameUseItem, static_cast<int>(useFunctionType));
}

void DesignItem::CalcRow(Data& row) {
    using Use = Data::UseFunctionType;
    if (Use::BattlePlay_Speed <= row._useFunctionType && row._useFunctionType <= Use::TopLevelMax) {
        _dicDataInGameUse.try_emplace(row._id, &row);
        AddUnique(_inGameUseItem, static_cast<int>(row._useFunctionType), &row);
    }
    if (row._moneyType == Data::MoneyType::EventMoney) _listEventMoneyIds.push_back(row._id);
}

MAKE_TABLE(DesignItem)
