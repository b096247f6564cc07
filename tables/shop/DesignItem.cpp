#include "tables/shop/DesignItem.h"

#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "tables/TableManager.h"

DesignItemData::CurrencyType DesignItemData::_currencyType() const {
    if (_type != Type::Currency) return CurrencyType::None;
    return _apChargeType == ApChargeType::None ? CurrencyType::Currency : CurrencyType::Ticket;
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
