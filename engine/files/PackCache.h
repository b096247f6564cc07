#pragma once

#include <filesystem>
#include <string_view>

#include "base/codes/PackHash.h"
#include "engine/files/Bytes.h"

// Downloaded packs on disk, identified by their URL and the hash of their content. Only the path of the URL counts,
// because other servers offer the same packs, and the game's own server has a new port at every start.
class PackCache {
public:
    static void Start(const std::filesystem::path& folder);
    static void Stop();

    static bool Has(std::string_view url, const PackHash& hash);
    // Returns null if the pack isn't cached. A damaged copy is deleted.
    static Bytes Load(std::string_view url, const PackHash& hash);
    static bool Save(std::string_view url, const PackHash& hash, std::string_view bytes);

    // Keeps a pack from being deleted: Start removes packs that haven't been used for some months.
    static void MarkUsed(std::string_view url, const PackHash& hash);
    // Removes all versions of a pack that came from this URL.
    static void Remove(std::string_view url);
};
