#include "client/frame/widgets/UpdateCurrentTimeLabel.h"

#include "base/time/GameClock.h"
#include "client/core/Option.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"
#include "tables/common/DesignStandardTime.h"

UpdateCurrentTimeLabel& UpdateCurrentTimeLabel::Add(SceneObject& obj) {
    auto& label = obj.GetOrAdd<UpdateCurrentTimeLabel>();
    label._type = eType::currentTime;
    label.Init();
    label.UpdateTime();
    return label;
}

void UpdateCurrentTimeLabel::UpdateTime() {
    constexpr int standardTimeText = 57522;
    if (!_label) return;
    auto& times = TableManager::Get<DesignStandardTime>();
    auto time = times.GetStandardTime(Option::GetLanguage(), Util::GetCurrentTime(), true);
    _label->SetText(fmt::format("{} {}", TableManager::String(standardTimeText), time));
}
