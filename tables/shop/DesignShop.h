#pragma once

#include <map>

#include "tables/shop/DesignShopIAP.h"

struct DesignShopCategoryData;

// A product: what it is, what it costs, how often it can be bought, and what it does.
struct DesignShopData {
    enum class BuyType { Ads = -1, IAP, Item };
    NESTED_ENUM(LimitedType, None = 1, Account, Day, Week, Month);
    enum class ImageType { Atlas, Item };  // its own image, or that of its first item
    // _functionValue is the id of the special mission or skin, or the kind of random reward that is doubled
    // permanently.
    enum class FunctionType { None, Montyly, SpecialMissionPremium, CharacterSkin, StageRandomRewardDouble };
    NESTED_ENUM(LabelIcon, Best = 1, Hot, New, Bonus, Event, Sale, size);
    enum class ShowType { None, AccountCreate };

    int _id = 0;
    int _name = 0;
    int _description = 0;
    int _refundNotice = 0;
    ImageType _imageType{};
    SpriteData _sprite;
    std::string _label;  // the name of a LabelIcon
    DateTime _labelStartDate = DateTime::MinValue, _labelEndDate = DateTime::MaxValue;
    int _noDetail = 0;  // effect of a press: 0 shows the details, 1 buys the product, other values do nothing

    int _needLevel = 0, _maxLevel = 0;  // required team level; 0 for no limit
    int _needHonor = 0, _maxHonor = 0;
    LimitedType _limitedType = LimitedType::None;  // period after which the number of purchases resets
    int _limitedCount = 0;
    int _sellType = 0;  // the item used to pay; see GetBuyType for 0 and -1
    int _price = 0;
    int _iosProductId = 0, _androidProductId = 0, _oneStoreProductId = 0;  // ids in DesignShopIAP
    // Highest number of pieces per purchase. If it is above 1 and the product has a limit, that limit applies instead.
    int _multiple = 0;
    int _stepGroup = 0, _step = 0;  // the products of a group are sold one after another
    bool _stepHidden = false;       // hidden unless it is the current step
    ShowType showType{};
    int showCondition = 0;  // for AccountCreate: number of days for which new accounts see the product

    std::vector<int> _itemType;
    std::vector<int64_t> _itemValue;
    int _mailBoxId = 0;  // above 0: the items wait in the mailbox until the player claims them
    FunctionType _functionType{};
    int _functionValue = 0;
    bool _noAutoAds = false;
    bool _noAds = false;
    bool _rewardDouble = false;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _name, _description, _needLevel, _maxLevel, _needHonor, _maxHonor, _limitedType, _limitedCount,
                    _refundNotice, _sellType, _price, _stepGroup, _step, _stepHidden, _imageType, _label, _functionType,
                    _functionValue, _multiple, _iosProductId, _androidProductId, _oneStoreProductId, _itemType,
                    _itemValue, _labelStartDate, _labelEndDate);
        f.Flag1("noAutoAds", self._noAutoAds);
        f.Flag1("noAds", self._noAds);
        f.Flag1("rewardDouble", self._rewardDouble);
        f("mailboxId", self._mailBoxId);
        f("detail", self._noDetail);
        f("showType", self.showType);
        f("showCondition", self.showCondition);
        f.Sprite("folder", "atlas", "image", self._sprite);
    }

    BuyType GetBuyType() const { return _sellType > 0 ? BuyType::Item : static_cast<BuyType>(_sellType); }
    bool IsLimit() const { return _limitedType != LimitedType::None; }
    bool IsSoldOut() const;             // whether the player can't buy any more of it
    bool IsIncludedInPurchase() const;  // whether the player has bought another product that includes it
    bool IsStepUp() const { return _stepGroup > 0 && _step > 0; }
    bool IsStorageWarningLabel() const { return _mailBoxId > 0; }
    std::string GetShopItemName() const;

    std::string GetProductId() const { return std::to_string(_androidProductId); }
    int GetIAPId(DesignShopIAPData::eMarketType market) const;
    Row<DesignShopIAPData> GetIAP(DesignShopIAPData::eMarketType market) const;
    Row<DesignShopIAPData> GetIAP(ePlatform platform) const { return GetIAP(DesignShopIAPData::GetMarket(platform)); }

    bool IsActive() const;  // whether a skin or a category sells it now
    bool IsShow(DateTime now) const;

    // Return whether children of a shop category sell the product during dates of their own, and the child that sells
    // it now.
    bool IsSpecificSaleDate() const;
    Row<DesignShopCategoryData> GetActiveSpecificSaleDate() const;
};

class DesignShop : public Table<DesignShopData> {
public:
    // Products that are sold one after another, by group and step. If a step occurs twice, the last row is used.
    std::unordered_map<int, std::map<int, Row<Data>>> _dicStepUpData;
    Row<Data> _noAdsShop;  // the last product that removes all advertisements

    static std::vector<int> SoldOutLast(std::vector<int> shopIds);

    // The product that unlocks the premium of a special mission.
    Row<Data> GetDataForSpecialMission(int id) const { return Find(_dicDataForSpecialMission, id); }
    Row<Data> FindProduct(std::string_view productId) const;

protected:
    bool CheckRow(Data& row) override;
    void CalcRow(Data& row) override;
    void CalcRepeatedRow(Data& row) override;

private:
    std::unordered_map<int, Row<Data>> _dicDataForSpecialMission;
};
