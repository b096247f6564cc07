#include "client/frame/developer/NetSimulator.h"

#include "base/numbers/Numbers.h"
#include "client/core/ResManager.h"
#include "engine/controls/UIInput.h"
#include "engine/widgets/UILabel.h"

void NetSimulator::Created() {
    SceneObject& view = ResManager::GetObject_Inst("Common/", "Prefab_NetSimulator", Object());
    _delay = view.Child("Delay").Need<UIInput>();
    _elapse = view.Child("Elapse").Need<UILabel>();
    _delay->SetValue("0");
    SetElapseValue("", 0);
}

int64_t NetSimulator::GetDelayValue() const {
    return TryParseNumber<int64_t>(_delay->Value()).value_or(0);
}

void NetSimulator::SetElapseValue(const std::string& className, int64_t ms) {
    if (className == "WWWAchievementProgress" || className == "WWWMissionProgress") return;
    _elapse->SetText(fmt::format("[{}:{} ms]", className, ms));
}
