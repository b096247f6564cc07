#include "client/player/belongings/ItemInven.h"

#include "client/player/Global.h"

namespace {

using Use = DesignItemData::UseFunctionType;

bool IsSummonReady(const Item& item) {
    auto row = item.GetDesignItem();
    return row && row->_useFunctionType == Use::Character_Summon && item._count >= row->_useFunctionCondition;
}

}  // namespace

std::vector<Shared<Item>> ItemInven::GetItemList(Use functionType) const {
    return GetListIf([=](const Item& item) {
        auto row = item.GetDesignItem();
        return row && row->_useFunctionType == functionType;
    });
}

int ItemInven::IsNewSummonItemId() const {
    const auto& characters = Global::Instance()._inventory._char;
    for (auto& [designId, item] : _list)
        if (IsSummonReady(*item) && !characters.FindCharacter(item->GetDesignItem()->_useFunctionValue))
            return item->_designId;
    return 0;
}

bool ItemInven::IsNewSummon(int designId) const {
    auto item = Get(designId);
    return item && IsSummonReady(*item);
}
