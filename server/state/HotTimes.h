#pragma once

#include "rules/EventBuffManager.h"

struct ReqParam;

// The groups of buffs that the server publishes, and those that apply to a request.
namespace HotTimes {

using Groups = EventBuffManager::Groups;

Groups Published(DateTime now);  // all that haven't ended, including those that aren't active now
Groups ForPlayer(DateTime now);  // only those that the player has progressed far enough for

// Returns the server's own groups for the ids that the client has sent; nothing else from the client is trusted. If a
// group is unknown or not active, refuses with STATE_EVENT_BUFF_NOT_SYNC, unless the server has no groups at all.
Groups Of(const ReqParam& request, DateTime now);

// Like Of, but leaves out unknown or inactive groups instead of refusing. A battle can't be fought again just because a
// hot time has ended in the meantime.
Groups Running(const ReqParam& request, DateTime now);

// Returns all groups that have been active for the player since `then`, which must be less than a day ago.
Groups Since(DateTime then, DateTime now);

}  // namespace HotTimes
