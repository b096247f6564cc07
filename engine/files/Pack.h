#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "base/Shared.h"
#include "engine/files/Bytes.h"

// A zip file of content, read in memory and never unpacked to disk. It comes from outside, so everything that it says
// of itself is checked.
class Pack {
public:
    static constexpr size_t maxFiles = 50'000;
    static constexpr size_t maxFileSize = 64 << 20;
    static constexpr size_t maxTotalSize = 1 << 30;

    // Nothing, and a line in the log with the name, when the bytes are no sound zip file within the limits.
    static Shared<Pack> Open(Bytes zip, std::string_view name);

    // Whether a path stays where it is read from: relative, without "..".
    static bool IsPlainPath(std::string_view path);

    Bytes Read(std::string_view path);
    // By file name alone ("UI_Button.ogg"), whatever its folder; of two with one name, the first in the pack.
    Bytes Find(std::string_view fileName);
    // The path of a file in this folder or, when it is not there, wherever its name stands. Empty when nowhere.
    std::string Locate(std::string_view folder, std::string_view fileName) const;
    // The sorted paths of all files below a folder, or of the whole pack, with an ending such as ".xml" if one is
    // given.
    std::vector<std::string> List(std::string_view folder = {}, std::string_view ending = {}) const;

private:
    struct Archive;
    struct File {
        std::string path;
        size_t index;  // in the zip file
        size_t size;
        bool isBroken = false;
    };

    Pack(std::shared_ptr<Archive> archive, std::string_view name);
    bool ReadIndex();
    Bytes Unpack(File& file);

    std::shared_ptr<Archive> _archive;
    std::string _name;
    std::vector<File> _files;  // never grows after Open: the tables below point into its texts
    std::unordered_map<std::string_view, size_t> _byPath, _byName;
};
