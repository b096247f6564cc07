#include "client/program/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <stdexcept>

FolderLock::FolderLock(const std::filesystem::path& folder)
    : _folder(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
    // Some network disks refuse every lock. The game then runs without one.
    if (_folder < 0 || flock(_folder, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
    close(_folder);
    throw std::runtime_error("The game is already running.");
}

FolderLock::~FolderLock() {
    if (_folder >= 0) close(_folder);
}
