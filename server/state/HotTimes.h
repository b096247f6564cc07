#pragma once

#include "rules/EventBuffManager.h"

struct ReqParam;

// The groups of buffs that the server publishes, and those that a request is reckoned with.
namespace HotTimes {

using Groups = EventBuffManager::Groups;

Groups Published(DateTime now);  // all that have not ended, also those that do not run at this time
Groups ForPlayer(DateTime now);  // those among them that the present player is far enough for

// The server's own groups of the ids that the client has named; nothing else of them is believed. A group that is
// unknown or does not run refuses with STATE_EVENT_BUFF_NOT_SYNC, unless the server has none to offer instead.
Groups Of(const ReqParam& request, DateTime now);

// Those among the named that run, whatever else was named: a fight cannot be fought again because a hot time has ended
// meanwhile.
Groups Running(const ReqParam& request, DateTime now);

// All that have run for the present player since `then`, which lies less than a day back.
Groups Since(DateTime then, DateTime now);

}  // namespace HotTimes
