#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "protocol/owned/Storage.h"

// One box of mails, as the server last listed it.
class StorageInven {
public:
    void SetList(const std::vector<Storage>& list);
    void Set(const Storage& mail);
    void Remove(const std::vector<Storage>& list);  // by their indexes
    void Remove() { _list.clear(); }

    const std::vector<Storage>& GetList() const { return _list; }
    int GetCount() const { return static_cast<int>(_list.size()); }

    // The highest mail index that the server has reported. It never decreases.
    void SetLastIndex(int64_t index);
    int64_t GetLastIndex() const { return _lastIdx; }

private:
    std::vector<Storage> _list;
    int64_t _lastIdx = 0;
};

// The player's mailbox, and the newest mail that the player has seen on this device.
class StorageManager {
public:
    static StorageManager& Instance();

    StorageInven& GetStorage(Storage::eType type) { return _dic[type]; }
    void ClearStorage() { _dic.clear(); }

    bool IsNew(Storage::eType type) const;  // whether mail has arrived since the box was shown
    bool isNewAll() const;
    static int64_t GetReadIndex(Storage::eType type);
    void SetReadIndex(Storage::eType type);

    static std::string NameOf(Storage::eType type);

private:
    std::map<Storage::eType, StorageInven> _dic;
};
