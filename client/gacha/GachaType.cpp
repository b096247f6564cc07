#include "client/gacha/GachaType.h"

#include "protocol/requests/GachaRecords.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/shop/DesignItem.h"

GachaType::GachaType(const Character& gachaCharacter) : GachaType(GachaData::normal, gachaCharacter._designId, 1) {
    _isReward = gachaCharacter._level == GachaCharacterAck::ownedLevel;
    if (gachaCharacter._level > GachaCharacterAck::piecesLevel) return;
    _type = GachaData::piece;
    _count = static_cast<int>(gachaCharacter._count);
}

GachaType::GachaType(const Item& item) : GachaType(GachaData::item, item._designId, static_cast<int>(item._count)) {
    _effectGrade = item._gachaEffectGrade;
}

Row<DesignCharacterData> GachaType::GetDesignCharacter() const {
    auto& characters = TableManager::Get<DesignCharacter>()._dicData;
    if (IsCharacter()) return characters.Find(_designId);
    const auto sketch = _type == GachaData::piece ? GetDesignItem() : nullptr;
    return sketch ? characters.Find(sketch->_useFunctionValue) : nullptr;
}

Row<DesignCharacterFameData> GachaType::GetDesignFame() const {
    const auto character = GetDesignCharacter();
    return character ? TableManager::Get<DesignCharacterFame>().GetData(character->_fame) : nullptr;
}

Row<DesignItemData> GachaType::GetDesignItem() const {
    return TableManager::Get<DesignItem>().GetData(_designId);
}

int GachaType::Rarity() const {
    const auto character = GetDesignCharacter();
    return std::clamp(character ? character->_fame : _effectGrade, 1, maxRarity);
}

std::string GachaType::GetName() const {
    if (IsCharacter()) return std::string(TableManager::String(GetDesignCharacter()->_name));
    return WithCount(TableManager::String(GetDesignItem()->_name));
}

std::string GachaType::GoodsName() const {
    const ItemReward goods = Goods();
    return GachaType(GachaData::piece, goods._itemId, static_cast<int>(goods._count)).GetName();
}

std::string GachaType::WithCount(std::string_view name) const {
    return fmt::format("{} X {}", name, _count);
}

ItemReward GachaType::Goods() const {
    if (!IsCharacter()) return {_designId, _count};
    const auto rewards = GetDesignCharacter()->GetRewardList();
    return rewards.empty() ? ItemReward() : rewards.front();
}
