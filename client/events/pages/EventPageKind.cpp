#include "client/events/pages/EventPageKind.h"

#include <fmt/format.h>

#include <algorithm>

#include "base/Log.h"
#include "client/events/pages/EventViewAccess.h"
#include "client/events/pages/EventViewBanner.h"
#include "client/events/pages/EventViewLogin.h"
#include "client/events/pages/EventViewRandomBox.h"
#include "client/events/pages/EventViewTeamLevel.h"

namespace {

using enum EventList::eventType;

template <class View>
EventView& Add(SceneObject& page) {
    return page.Add<View>();
}

constexpr EventPageKind pages[] = {
    {banner, "event_banner", "Prefab_Banner", Add<EventViewBanner>},
    {login, "event_connectday", "Prefab_LoginEvent", Add<EventViewLogin>},
    {loginRepeat, "event_connectday", "Prefab_LoginEvent", Add<EventViewLogin>},
    {teamLevel, "event_levelup", "Prefab_LevelUpAchieve", Add<EventViewTeamLevel>},
    {access, "event_connet", "Prefab_TimeEvent", Add<EventViewAccess>},
    {accessKeep, "event_connecttime", "Prefab_OnTimeEvent", Add<EventViewAccess>},
    {accessKeep2, "event_connecttime", "Prefab_OnTimeEvent", Add<EventViewAccess>},
    {randomBox, "event_randombox", "Prefab_RandomBoxEvent", Add<EventViewRandomBox>},
};

}  // namespace

const EventPageKind* EventPageKind::Find(const EventList& event) {
    const auto page = std::ranges::find(pages, event._eventType, &EventPageKind::kind);
    if (page != std::end(pages)) return page;
    Log::Warning(fmt::format("event {} has a kind without a page: {}", event._eventIdx, int(event._eventType)));
    return nullptr;
}
