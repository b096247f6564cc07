#pragma once

#include <vector>

#include "client/gacha/results/GachaResultPopup.h"

// One result on the whole stage: of a single pull, or a character who came by sketches, by mail or with a first win.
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
    void AnimationRewardEnd(SceneObject& show);  // without a call at its end, the stage would go with the clip
    void OnBtnShow();
    bool HasOneMore() const;
    ItemReward CostOfOneMore() const;
    void OneMore(UIButton& button);
    void Next();

    GachaType _result;
    std::vector<Shared<Character>> _resultList;  // still to come
};
