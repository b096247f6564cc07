#include "client/events/kinds/EventList.h"

#include "base/time/GameClock.h"
#include "client/player/Global.h"
#include "client/scenes/MainScene.h"
#include "engine/device/Preferences.h"

bool EventList::IsActive() const {
    return IsRunning(Util::GetCurrentTime());
}

bool EventList::GetRead() const {
    return !Preferences::GetText(ReadKey()).empty();
}

void EventList::SetRead() {
    Preferences::SetText(ReadKey(), "1");
    Preferences::Save();
    MainScene::InvokeUpdateNew();
}

std::string EventList::ReadKey() const {
    return fmt::format("{}_NewEvent_Read_{}", Global::Instance()._User._id, _eventIdx);
}
