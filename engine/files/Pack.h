#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "base/Shared.h"
#include "engine/files/Bytes.h"

// A zip file of content, read in memory and never unpacked to disk. It comes from outside, so nothing that it claims
// about itself is trusted.
class Pack {
public:
    static constexpr size_t maxFiles = 50'000;
    static constexpr size_t maxFileSize = 64 << 20;
    static constexpr size_t maxTotalSize = 1 << 30;

    // If the bytes aren't a valid zip file within the limits, logs `name` and returns null.
    static Shared<Pack> Open(Bytes zip, std::string_view name);

    // Returns whether a path is relative and has no "..", so that it can't lead out of its root.
    static bool IsPlainPath(std::string_view path);

    Bytes Read(std::string_view path);
    // Finds a file by name alone ("UI_Button.ogg"), whatever its folder. If several have the same name, returns the
    // first in the pack.
    Bytes Find(std::string_view fileName);
    // Returns the path of the file in `folder` or, if it isn't there, in any other folder. Empty if the pack has no
    // such file.
    std::string Locate(std::string_view folder, std::string_view fileName) const;
    // Returns the sorted paths of all files below a folder, by default of the whole pack. With an `ending` such as
    // ".xml", only those that end with it.
    std::vector<std::string> List(std::string_view folder = {}, std::string_view ending = {}) const;

private:
    struct Archive;
    struct File {
        std::string path;
        size_t index;  // of the entry in the zip file
        size_t size;
        bool isBroken = false;
    };

    Pack(std::shared_ptr<Archive> archive, std::string_view name);
    bool ReadIndex();
    Bytes Unpack(File& file);

    std::shared_ptr<Archive> _archive;
    std::string _name;
    std::vector<File> _files;  // never grows after Open, because the maps below point to its strings
    std::unordered_map<std::string_view, size_t> _byPath, _byName;
};
