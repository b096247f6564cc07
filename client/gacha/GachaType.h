#pragma once

#include <string>
#include <string_view>

#include "protocol/gacha/GachaData.h"

struct Character;
struct DesignCharacterData;
struct DesignCharacterFameData;

// What one pull gave: a character, sketches of one, or another item.
struct GachaType {
    static constexpr int maxRarity = 6;

    GachaData::eType _type = {};
    int _designId = 0;  // id of the character or item
    int _count = 0;
    int _effectGrade = 0;    // for items only
    bool _isReward = false;  // the player already had that character and gets a reward instead

    GachaType() = default;
    GachaType(GachaData::eType type, int designId, int count) : _type(type), _designId(designId), _count(count) {}
    explicit GachaType(const Character& gachaCharacter);
    explicit GachaType(const Item& item);

    bool IsCharacter() const { return _type == GachaData::normal; }
    bool IsNewCharacter() const { return IsCharacter() && !_isReward; }
    // GetDesignCharacter and GetDesignFame also work for sketches. They return null for any other item.
    Row<DesignCharacterData> GetDesignCharacter() const;
    Row<DesignCharacterFameData> GetDesignFame() const;
    Row<DesignItemData> GetDesignItem() const;

    int Rarity() const;           // 1 to maxRarity: the character's fame, or the item's grade
    std::string GetName() const;  // with the count for sketches and items
    std::string GoodsName() const;
    std::string WithCount(std::string_view name) const;  // adds the count to the name
    ItemReward Goods() const;                            // what the player gets, unless that is a new character
};
