#pragma once

#include <vector>

#include "client/gacha/results/GachaResultPopup.h"

// Shows one result on the whole stage: that of a single pull, or a character from sketches, from the mail or from a
// first win of a stage.
class PopupCharacterGatchaResult : public GachaResultPopup {
public:
    void InitPopup(Pull pull, const GachaType& result);
    void InitPopup(std::vector<Shared<Character>> resultList);  // one after the other, each in a popup of its own
    void ShowClearRewardLabel();

    void Message(UIButton& button) override;
    void UpdateItem() override;

private:
    void Reveal();
    void AnimationEnd(SceneObject& show);
    void AnimationRewardEnd(SceneObject& show);  // without this callback, the stage would be destroyed
    void OnBtnShow();
    bool HasOneMore() const;
    ItemReward CostOfOneMore() const;
    void OneMore(UIButton& button);
    void Next();

    GachaType _result;
    std::vector<Shared<Character>> _resultList;  // results still to be shown
};
