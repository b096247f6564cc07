#include "rules/Currencies.h"

#include "protocol/owned/ItemMoney.h"
#include "rules/Modifiers.h"
#include "tables/shop/DesignItem.h"

std::vector<int> Currencies::VariantsOf(int itemId) {
    switch (itemId) {
        case DesignItem::_eventCashId:
        case DesignItem::_cashId: return {DesignItem::_eventCashId, DesignItem::_cashId};
        case DesignItem::_eventRubyId:
        case DesignItem::_rubyId: return {DesignItem::_eventRubyId, DesignItem::_rubyId};
        default: return {itemId};
    }
}

bool Currencies::Recharges(const DesignItemData& item) {
    return item._currencyType() == DesignItemData::CurrencyType::Ticket;
}

int64_t Currencies::ApMax(const DesignItemData& item, const AccountFunctions& modifiers) {
    return Modifiers::Apply(modifiers, ContentFunction::Type::ap_max_add, item._apChargeMax,
                            {.compareValue = item._id});
}

ApState Currencies::GetAp(const DesignItemData& item, const ItemMoney* stored, const AccountFunctions& modifiers) {
    ApState state;
    state.ap = state.apMax = ApMax(item, modifiers);
    if (!stored) return state;

    state.ap = stored->_count;
    state.apTime = stored->GetTime();
    state.apPeriod = item._apChargePeriod;
    UpdateItemTime(item, state);
    return state;
}

bool Currencies::IsVoucher(const DesignItemData& item) {
    using enum DesignItemData::UseFunctionType;
    return item._useFunctionType == Skin || item._useFunctionType == Name_Change;
}
