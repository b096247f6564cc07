#pragma once

#include <vector>

#include "base/OrderedMap.h"
#include "protocol/owned/Skin.h"

// The skins that the player owns.
class SkinManager {
public:
    void SetSkin(const std::vector<Skin>& skins);  // replaces all skins
    // A skin that the player already has keeps its level.
    void AddSkin(const Skin& skin);
    void AddSkin(int skinId) { AddSkin(Skin{.designID = skinId}); }
    // Also makes the characters that wear the skin recalculate their stats. Returns false if the player doesn't own the
    // skin.
    bool UpdateSkinLevel(int skinId, int level);

    bool IsBought(int skinId) const { return _skinList.contains(skinId); }
    const Skin* GetSkin(int characterId, int skinId) const;

    // Whether the player has yet to look at this skin. An id of 0 stands for the newest skin.
    static bool IsNew(int id);
    static void UpdateNew();  // marks all skins as looked at

private:
    OrderedMap<int, Skin> _skinList;
};
