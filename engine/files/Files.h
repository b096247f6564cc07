#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "base/Shared.h"
#include "engine/files/Bytes.h"

class Pack;

// Two kinds of files: content, which is found by its path below the content roots and only read, and the player's
// own files, which are replaced as a whole or not at all.
class Files {
public:
    // A root added later is asked first.
    static void AddRoot(const std::filesystem::path& folder);
    static void AddRoot(Shared<Pack> pack);
    static void RemoveRoot(const Shared<Pack>& pack);
    static void RemoveRoots();
    // Grows whenever the roots change.
    static unsigned Version();

    // Content such as "Common/Font/Default.ttf". A path that leaves its root is a missing file. The caller logs.
    static Bytes Read(std::string_view path);
    // The paths of all files below a folder of content ("Common/Xml/"), sorted, each once.
    static std::vector<std::string> List(std::string_view folder);

    static Bytes Load(const std::filesystem::path& file);
    // For what is lost when it begins anew: none only where there is no file, and throws when it cannot be read.
    static Bytes LoadIfAny(const std::filesystem::path& file);
    // Whoever reads the file finds the old bytes or the new ones, even after a power cut; only the owner reads it.
    // False after a failure, which is logged.
    static bool Save(const std::filesystem::path& file, std::string_view bytes);
    // Removes what programs that were killed within Save have left in a folder.
    static void RemoveUnfinished(const std::filesystem::path& folder);
};
