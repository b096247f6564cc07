#include "client/gacha/results/PopupCharacter10GatchaResult.h"

#include "base/Log.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/effects/TargetRenderQChanger.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/frame/windows/TapGuard.h"
#include "client/gacha/GachaManager.h"
#include "client/gacha/GachaRequests.h"
#include "client/gacha/GachaView.h"
#include "client/gacha/offers/PopupShopGatchaConfirm_CurrencyCheck.h"
#include "engine/input/BoxCollider.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"
#include "tables/characters/DesignCharacter.h"

namespace {

constexpr float dealSeconds = 0.1f, turnSeconds = 0.15f;
constexpr float lookSeconds = 3;  // time to see all cards before a window covers them
constexpr int64_t ten = GachaGroup::maxPulls;

// The glow templates aren't numbered in order of rarity.
int GlowOf(int rarity) {
    constexpr int glows[GachaType::maxRarity] = {3, 3, 2, 1, 4, 4};
    return glows[rarity - 1];
}

// The grandest glow is only for items. The rarest characters have a special clip on their card instead.
int TouchGlowOf(const GachaType& result) {
    constexpr int maxCharacterRarity = 4;
    return GlowOf(result._type == GachaData::item ? result.Rarity() : std::min(result.Rarity(), maxCharacterRarity));
}

// Removes the frame of the small item card that lies on a large card. The item's picture fills the opening of the large
// card, and a tap anywhere on the large card counts for the item.
void Unframe(SceneObject& goods) {
    constexpr Vec2 largeCard{140, 196};
    SceneObject& card = goods.Child("ItemCardPosition/ItemCard");
    card.Need<BoxCollider>().SetSize(largeCard);
    SceneObject& face = card.Child("On");
    for (const char* part : {"Background", "Attribute"}) Fill::Show(face, part, false);
    face.Child("Image").SetPosition({0, 16});
    face.Child("Image").SetScale(1.7f);
    face.Child("Mark").SetPosition({46, 68});
}

}  // namespace

void PopupCharacter10GatchaResult::InitPopup(Pull pull, const std::vector<Shared<Character>>& characters,
                                             const std::vector<Shared<Item>>& existPieceItems) {
    TakePull(std::move(pull));
    std::vector<GachaType> results;
    for (auto& character : characters) results.emplace_back(*character);
    for (auto& item : existPieceItems)
        if (item->_gachaEffectGrade != 0) results.emplace_back(*item);

    LayOut(results);
    if (_cards.empty()) return OnGachaEnd();
    PutRarestInTheMiddle();
    Invoke(&PopupCharacter10GatchaResult::LoopGachaScroll, dealSeconds);
}

void PopupCharacter10GatchaResult::LayOut(const std::vector<GachaType>& results) {
    for (auto& result : results) {
        const size_t index = _cards.size();
        SceneObject* place = Object().Find(fmt::format("Grid/card_axis{:02}", index + 1));
        if (!place)
            return Log::Error(
                fmt::format("PopupCharacter10GatchaResult: card_axis{:02} not found. _resultEntries.Count={}",
                            index + 1, results.size()));
        place->SetActive(false);
        SceneObject& glow = ResManager::GetObject_Inst(
            "FxData/", fmt::format("Prefab_Fx_Gatcha_Glow{:02}", GlowOf(result.Rarity())), *place);
        glow.SetName(std::to_string(index));
        TargetRenderQChanger::BuildTargetRenderQ(glow, Object().Child("BG").Need<UISprite>(), 5);
        auto turn = [this, index](UIButton&) {
            if (_index < _cards.size()) return;
            ShowGacha(index);
            // Without this, the second tap of a double tap would open the details of the card that was just revealed.
            TapGuard::CoverFinger(Object().Need<UIPanel>().Depth() + 1);
        };
        SceneDirector::BuildButtonMessage(glow, {this, turn});
        _cards.push_back({result, place});
    }
}

// The last place in the template is the large one in the middle. Swaps it with the place of the rarest card.
void PopupCharacter10GatchaResult::PutRarestInTheMiddle() {
    auto worth = [](const Card& card) { return std::pair(card.result.Rarity(), card.result.IsNewCharacter()); };
    _rarest = std::ranges::max_element(_cards, {}, worth) - _cards.begin();
    SceneObject& own = *_cards[_rarest].place;
    SceneObject& middle = *Object().Child("Grid").Children().back();
    const Vec2 position = own.Position(), scale = own.Scale();
    own.SetPosition(middle.Position());
    own.SetScale(middle.Scale());
    middle.SetPosition(position);
    middle.SetScale(scale);
}

void PopupCharacter10GatchaResult::LoopGachaScroll() {
    if (_index == _cards.size()) {
        Fill::Show(Object(), "AllOpen", !std::ranges::all_of(_cards, &Card::isTurned));
        return;
    }
    _cards[_index++].place->SetActive(true);
    Invoke(&PopupCharacter10GatchaResult::LoopGachaScroll, dealSeconds);
}

void PopupCharacter10GatchaResult::LoopOpenGachaScroll() {
    const auto next = std::ranges::find(_cards, false, &Card::isTurned);
    if (next == _cards.end()) return;
    ShowGacha(next - _cards.begin());
    Invoke(&PopupCharacter10GatchaResult::LoopOpenGachaScroll, turnSeconds);
}

void PopupCharacter10GatchaResult::ShowGacha(size_t index) {
    _cards[index].isTurned = true;
    const GachaType& result = _cards[index].result;
    SceneObject& place = *_cards[index].place;
    place.DestroyChildren();
    ResManager::GetObject_Inst("FxData/", fmt::format("Prefab_Fx_Gatcha_Glow{:02}_touch", TouchGlowOf(result)), place);
    if (index == _rarest)
        ResManager::GetObject_Inst("Prefab/Gacha/", fmt::format("Light_{}", result.Rarity()), Object().Child("Light"));

    SceneObject& card =
        ResManager::GetObject_Inst("Prefab/Object/", fmt::format("Prefab_Fx_10gotcha_{}", result.Rarity()), place);
    card.SetName(std::to_string(result.IsNewCharacter() ? 0 : result._designId));
    ShowName(card.Child("Info"), "CharacterName", result);
    Fill::Show(card, "fame_icon", result._type != GachaData::item);
    if (!result.IsNewCharacter()) {
        AddGoods(card.Child("ItemChangeEffect"), card.Child("SpineShadow_Target").Need<UISprite>(), result);
        Unframe(card.Child("ItemChangeEffect"));
    }
    if (result.IsCharacter()) ShowCharacter(card, result);

    if (std::ranges::all_of(_cards, &Card::isTurned)) OnGachaEnd();
}

void PopupCharacter10GatchaResult::ShowCharacter(SceneObject& card, const GachaType& result) {
    const auto row = result.GetDesignCharacter();
    UIObjectCharacter::Add(card.Child("center_axis"), row, {}, true, &card.Child("SpineShadow_Target").Need<UISprite>(),
                           3, "idle");
    if (auto* effect = card.Find("effect2")) effect->SetScale(row->_effectScale);
    std::vector<std::string> clips = {fmt::format("Ani_CharacterGachaResult_{}", result.Rarity())};
    if (result._isReward) clips.emplace_back("Ani_Character10Gotcha_ItemChange");
    // Without a callback, AnimationSequence would destroy the card after the clips.
    auto end = [result](SceneObject& shown) {
        if (result._isReward) Fill::Text(shown, "Info/CharacterName", result.GoodsName());
    };
    AnimationSequence::Add(card).PlaySequence(std::move(clips), {this, end});
}

void PopupCharacter10GatchaResult::OnGachaEnd() {
    Fill::Show(Object(), "AllOpen", false);
    if (_gachaGroup) _consumeData = GachaConsumeState::UpdateState(*_gachaGroup);
    SceneObject& grid = Fill::Show(Object(), "ButtonGrid", true);
    _oneMoreCount = OneMoreCount();
    SceneObject& oneMore = Fill::Show(grid, "Onemore", _oneMoreCount > 0);
    if (oneMore.IsActiveSelf()) ShowOneMore(oneMore);
    grid.Need<UIGrid>().Reposition();
    Invoke(&PopupCharacter10GatchaResult::ShowAdditionalReward, lookSeconds);
}

void PopupCharacter10GatchaResult::ShowAdditionalReward() {
    GachaManager::Instance().ShowAdditionalReward();
}

int64_t PopupCharacter10GatchaResult::OneMoreCount() const {
    if (_pull.isStepLevelUp || _consumeData.BuyCount() == 0) return 0;
    auto& offers = GachaManager::Instance();
    if (_consumeData.BuyCount() == ten && offers.IsWithinLimit(*_gachaGroup, ten)) return ten;
    return _gachaGroup->_isSingleGacha && offers.IsWithinLimit(*_gachaGroup, 1) ? 1 : 0;
}

void PopupCharacter10GatchaResult::ShowOneMore(SceneObject& button) {
    const int64_t count = _oneMoreCount;
    const bool isMixed = count == ten && _consumeData.IsMixedMaterialState();
    const auto first = _consumeData.GetData(0), second = _consumeData.GetData(1);
    GachaView::ShowPull(Fill::Show(button, "BuyButton", !isMixed), count, first.CostOf(count));
    GachaView::ShowPull(Fill::Show(button, "Buy3Button", isMixed), count, first.Cost(), second.Cost());
}

void PopupCharacter10GatchaResult::Message(UIButton& button) {
    if (button.Name() == "AllOpen") return TurnAll(button);
    // If the player leaves before the delay is over, the ladder reward is shown now.
    if (GachaManager::Instance().ShowAdditionalReward() || ShowEventRewards()) return;
    if (button.Name() == "Close") return Finish();
    if (button.Name() == "Onemore") return OneMore();
}

void PopupCharacter10GatchaResult::TurnAll(UIButton& button) {
    button.Object().SetActive(false);
    Invoke(&PopupCharacter10GatchaResult::LoopOpenGachaScroll, turnSeconds);
}

// The button only offers pulls that the player can pay for and that the limit allows.
void PopupCharacter10GatchaResult::OneMore() {
    if (_isOneMore || !GachaManager::Instance().IsGachaBuy(*_gachaGroup, _oneMoreCount)) return;
    if (_oneMoreCount < ten || !_consumeData.IsMixedMaterialState()) return Buy();
    PopupManager::Instance().Show<PopupShopGatchaConfirm_CurrencyCheck>()->InitPopup(
        ten, _consumeData.GetData(0).Cost(), _consumeData.GetData(1).Cost(),
        {this, &PopupCharacter10GatchaResult::Buy});
}

void PopupCharacter10GatchaResult::Buy() {
    _isOneMore = true;
    WWWGachaCharacter::Add(*_gachaGroup, _oneMoreCount, _consumeData).Req();
}
