#pragma once

#include <filesystem>

// Keeps a folder to one game at a time, for two would each write the player's whole preferences. The system takes it
// off however the game ends.
class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);  // throws when another game holds it
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int _folder;
};
