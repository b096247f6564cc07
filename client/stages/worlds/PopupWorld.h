#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"

class WorldIcon;
struct DesignWorldData;

// The ordinary worlds that are open now. A first tap chooses one, a second enters it.
class PopupWorld : public PopupBase {
public:
    void InitPopup(int playWorldId = 1);  // scrolls to that one
    void InitPopupNotExit();              // the world that is shown has closed: another must be chosen
    void Message(UIButton& button) override;

    static void Remember(const DesignWorldData& world);  // as the one last played
    static void Enter(const DesignWorldData& world);     // the main scene is built anew, with its map

private:
    void ChangeOn(const WorldIcon* chosen);
    void SelectWorld(WorldIcon& icon, const DesignWorldData& world);

    std::vector<Ref<WorldIcon>> _worldIconList;
};
