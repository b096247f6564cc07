#pragma once

#include "client/cards/BaseCard.h"
#include "protocol/owned/Item.h"

class UILabel;
struct ItemReward;
struct SpriteData;

// The card of an item or a currency, 96 x 96, for the inventory, rewards and costs. A tap shows what the item is.
class ItemCard : public BaseCard {
public:
    // With isCondtion, the card of a summon stone shows the number held and the number needed to summon the character,
    // as long as the player doesn't own that character.
    static ItemCard& Add(SceneObject& parent, Shared<Item> data, bool baseTouch = true, bool isCondtion = false);
    static ItemCard& Add(SceneObject& parent, const ItemReward& reward);
    static ItemCard* Add(SceneObject& parent, int itemId);  // without a count; returns null for an unknown item
    static void Remove(SceneObject& parent);
    using Component::Remove;

    void UpdateInfo() override;
    Shared<Item> GetItem() const { return std::dynamic_pointer_cast<Item>(_data); }
    Row<DesignItemData> GetDesignItem() const { return _designItem; }
    UISprite& GetRenderTarget() const;

    void Touch() override;
    bool LongTouch() override;
    void ToolTip();
    void EnableTouchLock(bool isLock) { _isTouchLock = isLock; }

    // Counts. NeedCount and NeedCountType2 are red if the player doesn't have enough.
    void SetCount(int64_t a, int64_t b);  // "a/b", in red if a is less than b
    void SetCount(int64_t a);
    void HideCount();       // for places that show the count elsewhere
    void NeedCount();       // the held and the needed amount; for a currency, only the needed one
    void NeedCountType2();  // only the needed amount
    void SetHaveCount();

    // Marks
    void New();
    void NewSummon(bool isShow) { Mark("MakeCharacter", isShow); }
    void Prohibition(bool isShow) { Mark("Prohibition", isShow); }
    void Hidden(bool isShow) { Mark("Hidden", isShow); }
    void SoldOut(bool isShow) { Mark("SoldOut", isShow); }
    void Check(bool isShow) { Mark("Check", isShow); }
    void Bonus(bool isShow) { Mark("Bonus", isShow); }
    void HotTime(bool isShow) { Mark("HotTime", isShow); }
    void Sale(bool isShow) { Mark("Sale", isShow); }
    void EnchantMax(bool isShow) { Mark("EnchantMax", isShow); }
    void Select(bool isShow);
    void HighSelect(bool isShow);
    bool IsProhibition() const;
    bool IsSoldOut() const;

    void Sell();  // marks the card if the item can't be sold
    void SellInfo(bool isSell, int64_t count);
    void EnchantCharacter(bool isShow, int count);
    void EnchantCharacterItem(int count);
    void SetImageBlind(bool isBlind);
    void SetRandomBox(int index, const SpriteData& image);  // shows a closed event box; `index` becomes the card's name

protected:
    void InitData() override;

private:
    void UpdatePicture();
    void UpdateCount();
    void ShowNeed(std::string_view text);
    UILabel& CountLabel();

    Row<DesignItemData> _designItem;
    Ref<SceneObject> _addInfo;
    bool _isTouchLock = false, _isCondition = false;
};
