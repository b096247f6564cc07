#pragma once

#include <vector>

#include "client/gacha/GachaConsumeState.h"
#include "client/gacha/results/GachaResultPopup.h"

// The results of several pulls: cards are dealt face down, the rarest into the middle, and the player turns them.
class PopupCharacter10GatchaResult : public GachaResultPopup {
public:
    void InitPopup(Pull pull, const std::vector<Shared<Character>>& characters,
                   const std::vector<Shared<Item>>& existPieceItems);
    void Message(UIButton& button) override;

private:
    struct Card {
        GachaType result;
        Ref<SceneObject> place;
        bool isTurned = false;
    };

    void LayOut(const std::vector<GachaType>& results);
    void PutRarestInTheMiddle();
    void LoopGachaScroll();
    void TurnAll(UIButton& button);
    void LoopOpenGachaScroll();
    void ShowGacha(size_t index);
    void ShowCharacter(SceneObject& card, const GachaType& result);

    void OnGachaEnd();
    void ShowAdditionalReward();
    int64_t OneMoreCount() const;  // ten, one or none
    void ShowOneMore(SceneObject& button);
    void OneMore();
    void Buy();

    std::vector<Card> _cards;
    size_t _index = 0;          // cards dealt so far
    size_t _rarest = 0;         // which one stands in the middle
    int64_t _oneMoreCount = 0;  // that the button offers: a new day does not change it
    GachaConsumeState _consumeData;
};
