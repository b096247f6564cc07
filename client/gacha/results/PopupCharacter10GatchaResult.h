#pragma once

#include <vector>

#include "client/gacha/GachaConsumeState.h"
#include "client/gacha/results/GachaResultPopup.h"

// Shows the results of several pulls as cards, dealt face down with the rarest in the middle. The player turns them.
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
    int64_t OneMoreCount() const;  // 10, 1 or 0
    void ShowOneMore(SceneObject& button);
    void OneMore();
    void Buy();

    std::vector<Card> _cards;
    size_t _index = 0;          // cards dealt so far
    size_t _rarest = 0;         // index of the card in the middle
    int64_t _oneMoreCount = 0;  // pulls that the button offers; stays the same if limits reset at midnight
    GachaConsumeState _consumeData;
};
