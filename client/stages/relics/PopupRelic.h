#pragma once

#include "client/frame/windows/PopupBase.h"

struct DesignRelicData;

// The relics of each open world, with the pieces that the player has won in its stages.
class PopupRelic : public PopupBase {
public:
    void InitPopup(bool defaultSelect);  // selects the world last played; if false, call FocusRelic next
    void FocusRelic(int worldId, int relicId);
    void UpdateRelic();

    void Message(UIButton& button) override;
    void PopupCloseCall() override;

private:
    void MakeTabs();
    bool SelectGroup(int groupId);  // returns false if the group has no tab
    SceneObject& AddRelic(const DesignRelicData& relic, SceneObject& list);

    int _curGroup = 0;
};
