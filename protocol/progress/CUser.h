#pragma once

#include <cstdint>
#include <string>

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "tables/reading/Row.h"

struct DesignTeamLevelData;

// The account of the player who is logged in. Requests carry a copy, answers the new state; the client itself changes
// nothing in it.
struct CUser {
    int _id = 0;  // 0: nobody is logged in
    DateTime _createTime = DateTime::UnixEpoch;
    int64_t _exp = 0;  // in total; the team level follows from it
    std::string _name;
    int _itemInvenMax = 0;
    int _charInvenMax = 0;
    int _partySlot = 0;       // the party in use
    bool _isCreated = false;  // by this login
    DateTime _prevConnectTime = DateTime::UnixEpoch;
    DateTime _lastConnectTime = DateTime::UnixEpoch;

    FIELDS(_id, _createTime, _exp, _name, _itemInvenMax, _charInvenMax, _partySlot, _isCreated, _prevConnectTime,
           _lastConnectTime)

    Row<DesignTeamLevelData> GetTeamLevel() const;
    int TeamLevel() const;  // its number
    bool IsLevelUp(int64_t beforeExp) const;
    // Progress within the present level; not a finite number where a level has no span.
    void GetReqExp(int64_t& curExp, int64_t& reqExp) const;
    float GetReqExpPercent() const;

    std::string GetUserCode() const;  // 8 symbols by which support knows the player

    // Takes over the user of an answer, and notices when he has reached a new team level. A user without an id changes
    // nothing. At home in client/player/.
    static void SetData(CUser& owner, const CUser& source);
};
