#pragma once

#include "base/Shared.h"
#include "tables/reading/TableBase.h"

struct Item;

// The effects of items used in battles. The battle and the server calculate with these numbers, and the item
// descriptions show them.
namespace BattleHelp {
constexpr float fasterBy = 0.5f;
constexpr int rewardFactor = 2, relicGrades = 1;
}  // namespace BattleHelp

// A currency or an ordinary item.
struct DesignItemData {
    enum class Type { Currency = 1, Normal, Max };
    enum class MoneyType { None, Money, FreeMoney, EventMoney };
    enum class CurrencyType { None, Currency, Ticket, Max };
    enum class UseFunctionType {
        None,
        Character_Summon,  // _useFunctionValue: the character; _useFunctionCondition: the number of pieces needed
        ItemEquipSupplement_Enchant,
        Skin,  // _useFunctionValue: the skin
        Name_Change,
        // Used in a battle
        BattlePlay_Speed = 11,
        BattlePlay_Auto,
        RelicItemGrade_Up,
        SpecialItemReward_Up,
        RandomItemReward_Up,
        ExpReward_Up,
        TopLevelMax,
        Max
    };
    // Adds one point every _apChargePeriod seconds, one every full hour, or _apCharge points at midnight.
    enum class ApChargeType { None, Second, Hour, Day, Max };

    int _id = 0;
    int _name = 0;
    Type _type{};
    MoneyType _moneyType{};
    SpriteData _sprite;
    SpriteData _roundSprite;  // if set, shown instead of _sprite in round frames
    SpriteData _background, _ticket, _mark;
    // What the player gets for selling one piece. An item with type 0 can't be sold.
    int _sellItemType = 0, _sellItemValue = 0;
    UseFunctionType _useFunctionType{};
    int _useFunctionValue = 0, _useFunctionCondition = 0;
    ApChargeType _apChargeType{};
    int64_t _apChargePeriod = 0, _apCharge = 0, _apChargeMax = 0;
    int _description = 0;
    int _effect = 0;  // text id of the effect in plain words
    int _linkShopId = 0;
    Color _textColor;
    int _randomRewardType = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _name, _type, _moneyType, _sellItemType, _sellItemValue, _useFunctionType, _useFunctionValue,
                    _useFunctionCondition, _description, _effect, _textColor, _randomRewardType);
        f.Sprite("folder", "atlas", "image", self._sprite);
        f.Sprite("roundFolder", "roundAtlas", "roundImage", self._roundSprite);
        f.Sprite("backGroundFolder", "backGroundAtlas", "backGroundImage", self._background);
        f.Sprite("ticketFolder", "ticketAtlas", "ticketImage", self._ticket);
        f.Sprite("markFolder", "markAtlas", "markImage", self._mark);
        f("apType", self._apChargeType);
        f("apValue", self._apChargePeriod);
        f("apChargeValue", self._apCharge);
        f("apAutomaticStackMax", self._apChargeMax);
        f("linkShop", self._linkShopId);
    }

    // Returns Ticket for currencies that recharge by themselves.
    CurrencyType _currencyType() const;
    // Speed and auto play can be switched on and off during a battle; the other battle items are chosen before the
    // battle.
    bool IsBattleSwitch() const {
        return _useFunctionType == UseFunctionType::BattlePlay_Speed ||
               _useFunctionType == UseFunctionType::BattlePlay_Auto;
    }

    // Returns the effect in plain words with its numbers: "100% more team experience from stages". Returns an empty
    // string if the description already says everything.
    std::string GetEffect() const;
    // Returns the effect for display below the description, or an empty string if the description is the same line.
    std::string GetEffectBesideDescription() const { return _effect == _description ? "" : GetEffect(); }

    // Returns a new item with count 0 for the inventory or a card, or null if the type is neither Currency nor Normal.
    // Defined in protocol/owned/MakeObjects.cpp.
    Shared<Item> MakeItem() const;
};

class DesignItem : public Table<DesignItemData> {
public:
    static constexpr int _moneyId = 1;
    static constexpr int _eventCashId = 2;
    static constexpr int _eventRubyId = 3;
    static constexpr int _cashId = 12;
    static constexpr int _rubyId = 13;
    static constexpr int _redStoneId = 31;  // action points

    // The items that are used in battles.
    OrderedMap<int, Row<Data>> _dicDataInGameUse;

    Row<Data> GetData(int id) const;  // logs a missing id
    Data::MoneyType GetMoneyType(int id) const;
    const std::vector<int>& GetEventMoneyIds() const { return _listEventMoneyIds; }
    Row<Data> FindInGameUseItem(Data::UseFunctionType useFunctionType) const;

protected:
    void CalcRow(Data& row) override;

private:
    std::unordered_map<int, Row<Data>> _inGameUseItem;  // by UseFunctionType
    std::vector<int> _listEventMoneyIds;
};
