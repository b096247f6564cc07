#pragma once

#include "client/frame/windows/PopupBase.h"

// All pieces of a relic are together. It leads on to that relic in the list.
class PopupFxRelicSetComplete : public PopupBase {
public:
    void InitPopup(int worldId, int relicId);
    void UpdateView();
    void Message(UIButton& button) override;

private:
    int _worldId = 0, _relicId = 0;
};
