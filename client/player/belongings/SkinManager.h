#pragma once

#include <vector>

#include "base/OrderedMap.h"
#include "protocol/owned/Skin.h"

// The skins that the player owns.
class SkinManager {
public:
    void SetSkin(const std::vector<Skin>& skins);  // all of them
    // One that the player has already keeps its level.
    void AddSkin(const Skin& skin);
    void AddSkin(int skinId) { AddSkin(Skin{.designID = skinId}); }
    // The character that wears it has its stats worked out anew.
    bool UpdateSkinLevel(int skinId, int level);

    bool IsBought(int skinId) const { return _skinList.contains(skinId); }
    const Skin* GetSkin(int characterId, int skinId) const;

    // Whether the player has yet to look at this skin or, with 0, at any in the tables.
    static bool IsNew(int id);
    static void UpdateNew();  // has looked at all of them

private:
    OrderedMap<int, Skin> _skinList;
};
