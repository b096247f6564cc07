#pragma once

#include <filesystem>

// Allows only one game at a time to use a folder, because two would overwrite each other's preferences. The system
// removes the lock however the game ends.
class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);  // throws if another game holds the lock
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int _folder;
};
