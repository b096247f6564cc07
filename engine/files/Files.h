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
    // Roots added later take precedence.
    static void AddRoot(const std::filesystem::path& folder);
    static void AddRoot(Shared<Pack> pack);
    static void RemoveRoot(const Shared<Pack>& pack);
    static void RemoveRoots();
    // Grows whenever the roots change.
    static unsigned Version();

    // Reads a content file, such as "Common/UI/card_back.svg". Returns null if it's missing or outside its root;
    // logging that is up to the caller.
    static Bytes Read(std::string_view path);
    // Returns the paths of all files below a content folder ("Common/Xml/"), sorted and without duplicates.
    static std::vector<std::string> List(std::string_view folder);

    static Bytes Load(const std::filesystem::path& file);
    // Returns null only if there is no such file, and throws if it can't be read. For data that would be lost if the
    // program mistook an unreadable file for a missing one.
    static Bytes LoadIfAny(const std::filesystem::path& file);
    // Replaces the file as a whole: readers find either the old bytes or the new ones, even after a power cut. Only the
    // file's owner can read it. On failure, logs the reason and returns false.
    static bool Save(const std::filesystem::path& file, std::string_view bytes);
    // Deletes the temporary files that programs killed during Save have left in a folder.
    static void RemoveUnfinished(const std::filesystem::path& folder);
};
