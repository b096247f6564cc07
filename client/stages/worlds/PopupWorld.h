#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"

class WorldIcon;
struct DesignWorldData;

// Lists the normal worlds that are open now. The first tap selects a world, the second one enters it.
class PopupWorld : public PopupBase {
public:
    void InitPopup(int playWorldId = 1);  // scrolls to this world
    void InitPopupNotExit();              // for when the current world has closed: the player must choose another
    void Message(UIButton& button) override;

    static void Remember(const DesignWorldData& world);  // stores the world as the one last played
    static void Enter(const DesignWorldData& world);     // reloads the main scene with this world's map

private:
    void ChangeOn(const WorldIcon* chosen);
    void SelectWorld(WorldIcon& icon, const DesignWorldData& world);

    std::vector<Ref<WorldIcon>> _worldIconList;
};
