#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/OrderedMap.h"
#include "protocol/progress/ClientSave.h"

// What the server keeps for the client, and the characters whose reward in the book was taken.
class GameData {
public:
    std::string GetClientSave(int type) const;  // empty when there is none
    const ClientSave* GetClientSaveData(int type) const;
    bool IsClientSave(int type) const { return _clientSave.contains(type); }

    // Keeps them at once and sends them to the server. A type that is there already stays as it is, unless forced.
    void SendClientSave(int type, std::string saveValue, bool isForce = false);
    void SendClientSave(std::vector<ClientSave> clientSaves, bool isForce = false);

    // What the server has; nothing is sent.
    void SetClientSave(std::vector<ClientSave> saves, bool isClear);
    void SetClientSave(ClientSave save);
    void RemoveClientSave(int type) { _clientSave.erase(type); }
    void ClearClientSave() { _clientSave.clear(); }

    // Kinds of random rewards that the player gets twice.
    std::vector<int> GetStageRandomRewardDouble() const;
    static std::vector<int> ParseStageRandomRewardDouble(std::string_view types);
    void SetClientSaveStageRandomRewardDouble(int randomRewardType);  // one more, here only

    bool IsBookCharacter(int characterId) const;
    void SetBookCharacter(const std::vector<int>& list, bool isClear);
    void SetBookCharacter(int characterId);

private:
    OrderedMap<int, ClientSave> _clientSave;  // by type
    std::vector<int> _bookCharacter;
};
