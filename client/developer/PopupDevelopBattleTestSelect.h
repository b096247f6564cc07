#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"

class BattleData;
class BattleObjectBase;

// For developers: the heroes and monsters that stand on the field, to choose one of them.
class PopupDevelopBattleTestSelect : public PopupBase {
public:
    using Chosen = Callback<void(BattleObjectBase&)>;

    void InitPopup(const BattleData& battleData, Chosen chosen);

private:
    void ShowSide(SceneObject& view, const std::vector<Ref<BattleObjectBase>>& units);
    void Select(Ref<BattleObjectBase> unit);

    Chosen _chosen;
};
