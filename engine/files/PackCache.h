#pragma once

#include <filesystem>
#include <string_view>

#include "base/codes/PackHash.h"
#include "engine/files/Bytes.h"

// Downloaded packs on disk, known by the address that they came from and the hash of their content. Of the address only
// the path counts: the same pack from another server is the same, and the game's own has a new port at every start.
class PackCache {
public:
    static void Start(const std::filesystem::path& folder);
    static void Stop();

    static bool Has(std::string_view url, const PackHash& hash);
    // Nothing when the pack is not there; a copy that is damaged is removed.
    static Bytes Load(std::string_view url, const PackHash& hash);
    static bool Save(std::string_view url, const PackHash& hash, std::string_view bytes);

    // Packs that were not used for some months are removed at the start.
    static void MarkUsed(std::string_view url, const PackHash& hash);
    // All versions that came from an address.
    static void Remove(std::string_view url);
};
