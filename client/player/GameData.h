#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/OrderedMap.h"
#include "protocol/progress/ClientSave.h"

// Values that the server stores for the client, and the characters whose reward in the book has been claimed.
class GameData {
public:
    std::string GetClientSave(int type) const;  // empty if there is none
    const ClientSave* GetClientSaveData(int type) const;
    bool IsClientSave(int type) const { return _clientSave.contains(type); }

    // Stores the values here at once and sends them to the server. Existing types are only overwritten with isForce.
    void SendClientSave(int type, std::string saveValue, bool isForce = false);
    void SendClientSave(std::vector<ClientSave> clientSaves, bool isForce = false);

    // Store values that the server already has, without sending them.
    void SetClientSave(std::vector<ClientSave> saves, bool isClear);
    void SetClientSave(ClientSave save);
    void RemoveClientSave(int type) { _clientSave.erase(type); }
    void ClearClientSave() { _clientSave.clear(); }

    // The types of random stage rewards that this player gets doubled.
    std::vector<int> GetStageRandomRewardDouble() const;
    static std::vector<int> ParseStageRandomRewardDouble(std::string_view types);
    void SetClientSaveStageRandomRewardDouble(int randomRewardType);  // adds one without sending it

    bool IsBookCharacter(int characterId) const;
    void SetBookCharacter(const std::vector<int>& list, bool isClear);
    void SetBookCharacter(int characterId);

private:
    OrderedMap<int, ClientSave> _clientSave;  // by type
    std::vector<int> _bookCharacter;
};
