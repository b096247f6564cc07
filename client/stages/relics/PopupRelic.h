#pragma once

#include "client/frame/windows/PopupBase.h"

struct DesignRelicData;

// The relics of each world that is open, with the items that their stages have given.
class PopupRelic : public PopupBase {
public:
    void InitPopup(bool defaultSelect);  // at the world last played, or waiting for FocusRelic
    void FocusRelic(int worldId, int relicId);
    void UpdateRelic();

    void Message(UIButton& button) override;
    void PopupCloseCall() override;

private:
    void MakeTabs();
    bool SelectGroup(int groupId);  // false when it has no tab
    SceneObject& AddRelic(const DesignRelicData& relic, SceneObject& list);

    int _curGroup = 0;
};
