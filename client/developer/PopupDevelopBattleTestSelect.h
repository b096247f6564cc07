#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"

class BattleData;
class BattleObjectBase;

// For developers: lists the heroes and monsters on the field, to select one of them.
class PopupDevelopBattleTestSelect : public PopupBase {
public:
    using Chosen = Callback<void(BattleObjectBase&)>;

    void InitPopup(const BattleData& battleData, Chosen chosen);

private:
    void ShowSide(SceneObject& view, const std::vector<Ref<BattleObjectBase>>& units);
    void Select(Ref<BattleObjectBase> unit);

    Chosen _chosen;
};
