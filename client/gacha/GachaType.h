#pragma once

#include <string>
#include <string_view>

#include "protocol/gacha/GachaData.h"

struct Character;
struct DesignCharacterData;
struct DesignCharacterFameData;

// What one pull gave: a character, sketches of one, or another item.
struct GachaType {
    static constexpr int highestRarity = 6;

    GachaData::eType _type = {};
    int _designId = 0;  // of the character, or else of the item
    int _count = 0;
    int _effectGrade = 0;    // of an item
    bool _isReward = false;  // the player had that character, and gets its reward instead

    GachaType() = default;
    GachaType(GachaData::eType type, int designId, int count) : _type(type), _designId(designId), _count(count) {}
    explicit GachaType(const Character& gachaCharacter);
    explicit GachaType(const Item& item);

    bool IsCharacter() const { return _type == GachaData::normal; }
    bool IsNewCharacter() const { return IsCharacter() && !_isReward; }
    // Also of sketches; none of another item.
    Row<DesignCharacterData> GetDesignCharacter() const;
    Row<DesignCharacterFameData> GetDesignFame() const;
    Row<DesignItemData> GetDesignItem() const;

    int Rarity() const;           // from 1: the character's fame, or the item's grade
    std::string GetName() const;  // of pieces and items with the count
    std::string GoodsName() const;
    std::string Times(std::string_view name) const;  // with the count
    ItemReward Goods() const;                        // what the player gets, unless that is a new character
};
