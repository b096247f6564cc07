#pragma once

#include <cstdint>
#include <string>

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "tables/reading/Row.h"

struct DesignTeamLevelData;

// The account of the player who is logged in. Requests carry a copy and responses the new state; the client itself
// never changes it.
struct CUser {
    int _id = 0;  // 0: no player is logged in
    DateTime _createTime = DateTime::UnixEpoch;
    int64_t _exp = 0;  // total experience, which determines the team level
    std::string _name;
    int _itemInvenMax = 0;
    int _charInvenMax = 0;
    int _partySlot = 0;       // the party in use
    bool _isCreated = false;  // the account was created by this login
    DateTime _prevConnectTime = DateTime::UnixEpoch;
    DateTime _lastConnectTime = DateTime::UnixEpoch;

    FIELDS(_id, _createTime, _exp, _name, _itemInvenMax, _charInvenMax, _partySlot, _isCreated, _prevConnectTime,
           _lastConnectTime)

    Row<DesignTeamLevelData> GetTeamLevel() const;
    int TeamLevel() const;  // number of the team level
    bool IsLevelUp(int64_t beforeExp) const;
    // Return the progress within the current level. GetReqExpPercent returns it as a fraction from 0 to 1, which isn't
    // finite if the level requires no experience.
    void GetReqExp(int64_t& curExp, int64_t& reqExp) const;
    float GetReqExpPercent() const;

    std::string GetUserCode() const;  // the 8-symbol code by which support identifies the player

    // Copies the user of a response into `owner`, and reacts if the player has reached a new team level. Ignores a user
    // without an id. Defined in client/player/.
    static void SetData(CUser& owner, const CUser& source);
};
