#include "client/mail/StorageManager.h"

#include <algorithm>
#include <cstdlib>
#include <unordered_set>

#include "base/FindValue.h"
#include "client/player/Global.h"
#include "engine/device/Preferences.h"

namespace {

std::string ReadIndexKey(Storage::eType type) {
    return StorageManager::NameOf(type) + std::to_string(Global::Instance()._User._id);
}

}  // namespace

void StorageInven::SetList(const std::vector<Storage>& list) {
    Remove();
    for (auto& mail : list) Set(mail);
}

void StorageInven::Set(const Storage& mail) {
    SetLastIndex(mail._idx);
    _list.push_back(mail);
}

void StorageInven::Remove(const std::vector<Storage>& list) {
    std::unordered_set<int64_t> gone;
    for (auto& mail : list) gone.insert(mail._idx);
    std::erase_if(_list, [&](auto& mail) { return gone.contains(mail._idx); });
}

void StorageInven::SetLastIndex(int64_t index) {
    _lastIdx = std::max(_lastIdx, index);
}

StorageManager& StorageManager::Instance() {
    static StorageManager manager;
    return manager;
}

bool StorageManager::IsNew(Storage::eType type) const {
    auto* box = Util::FindValue(_dic, type);
    return box && box->GetLastIndex() > GetReadIndex(type);
}

bool StorageManager::isNewAll() const {
    return std::ranges::any_of(_dic, [this](auto& box) { return IsNew(box.first); });
}

int64_t StorageManager::GetReadIndex(Storage::eType type) {
    return std::strtoll(Preferences::GetText(ReadIndexKey(type), "0").c_str(), nullptr, 10);
}

void StorageManager::SetReadIndex(Storage::eType type) {
    Preferences::SetText(ReadIndexKey(type), std::to_string(GetStorage(type).GetLastIndex()));
    Preferences::Save();
}

std::string StorageManager::NameOf(Storage::eType type) {
    return type == Storage::eType::AuctionStorage ? "AuctionStorage" : "NormalStorage";
}
