#include "engine/files/Files.h"

#include <fmt/format.h>

#include <variant>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <iterator>
#include <system_error>

#include "base/Log.h"
#include "engine/files/Pack.h"

namespace fs = std::filesystem;

namespace {

class Descriptor {
public:
    explicit Descriptor(int number) : _number(number) {}
    ~Descriptor() { Close(); }
    Descriptor(const Descriptor&) = delete;
    Descriptor& operator=(const Descriptor&) = delete;

    explicit operator bool() const { return _number >= 0; }
    operator int() const { return _number; }
    bool Close() { return _number < 0 || close(std::exchange(_number, -1)) == 0; }

private:
    int _number;
};

class Folder {
public:
    explicit Folder(const fs::path& path) : _path(fs::weakly_canonical(path)) {}

    Bytes Read(std::string_view path) const {
        std::error_code error;
        auto file = fs::canonical(_path / path, error);
        return error || !Holds(file) ? nullptr : Files::Load(file);
    }

    std::vector<std::string> List(std::string_view folder) const {
        std::vector<std::string> paths;
        std::error_code error;
        auto start = fs::canonical(_path / folder, error);
        if (error || !Holds(start)) return paths;
        for (fs::recursive_directory_iterator i(start, error), end; !error && i != end; i.increment(error)) {
            std::error_code broken;
            if (!i->is_regular_file(broken)) continue;
            if (i->is_symlink(broken) && !Holds(fs::canonical(i->path(), broken))) continue;
            paths.push_back(i->path().lexically_relative(_path).generic_string());
        }
        return paths;
    }

private:
    // Returns whether the file is inside this folder. `file` must be canonical, because links or dots could lead
    // elsewhere.
    bool Holds(const fs::path& file) const {
        return std::mismatch(_path.begin(), _path.end(), file.begin(), file.end()).first == _path.end();
    }

    fs::path _path;
};

class PackRoot {
public:
    explicit PackRoot(Shared<Pack> pack) : _pack(std::move(pack)) {}

    Bytes Read(std::string_view path) const { return _pack->Read(path); }
    std::vector<std::string> List(std::string_view folder) const { return _pack->List(folder); }
    bool Is(const Shared<Pack>& pack) const { return _pack == pack; }

private:
    Shared<Pack> _pack;
};

using Root = std::variant<Folder, PackRoot>;
std::vector<Root> roots;  // searched from the last to the first
unsigned version = 0;

constexpr std::string_view unfinished = ".unfinished-";

bool WriteAll(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        auto written = write(file, bytes.data(), bytes.size());
        if (written < 0 && errno == EINTR) continue;
        if (written < 0) return false;
        bytes.remove_prefix(written);
    }
    return true;
}

// Writes the folder's own entries to disk, so that the new file name survives a power cut, too.
void SyncFolder(const fs::path& folder) {
    if (Descriptor opened{open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)}) fsync(opened);
}

}  // namespace

void Files::AddRoot(const fs::path& folder) {
    roots.emplace_back(Folder(folder));
    ++version;
}

void Files::AddRoot(Shared<Pack> pack) {
    roots.emplace_back(PackRoot(std::move(pack)));
    ++version;
}

void Files::RemoveRoot(const Shared<Pack>& pack) {
    std::erase_if(roots, [&](const Root& root) {
        auto packRoot = std::get_if<PackRoot>(&root);
        return packRoot && packRoot->Is(pack);
    });
    ++version;
}

void Files::RemoveRoots() {
    roots.clear();
    ++version;
}

unsigned Files::Version() {
    return version;
}

Bytes Files::Read(std::string_view path) {
    if (!Pack::IsPlainPath(path)) return nullptr;
    for (size_t i = roots.size(); i-- > 0;)
        if (auto bytes = std::visit([&](auto& root) { return root.Read(path); }, roots[i])) return bytes;
    return nullptr;
}

std::vector<std::string> Files::List(std::string_view folder) {
    std::vector<std::string> paths;
    for (auto& root : roots) {
        auto more = std::visit([&](auto& r) { return r.List(folder); }, root);
        std::move(more.begin(), more.end(), std::back_inserter(paths));
    }
    std::sort(paths.begin(), paths.end());
    paths.erase(std::unique(paths.begin(), paths.end()), paths.end());
    return paths;
}

Bytes Files::Load(const fs::path& file) {
    // Non-blocking, so that a pipe in place of the file can't hang the program.
    Descriptor opened{open(file.c_str(), O_RDONLY | O_CLOEXEC | O_NONBLOCK)};
    struct stat facts;
    if (!opened || fstat(opened, &facts) != 0 || !S_ISREG(facts.st_mode)) return nullptr;

    std::string bytes(facts.st_size, '\0');
    size_t filled = 0;
    while (filled < bytes.size()) {
        auto count = read(opened, bytes.data() + filled, bytes.size() - filled);
        if (count < 0 && errno == EINTR) continue;
        if (count < 0) return nullptr;
        if (count == 0) break;
        filled += count;
    }
    bytes.resize(filled);
    return MakeShared<const std::string>(std::move(bytes));
}

Bytes Files::LoadIfAny(const fs::path& file) {
    auto bytes = Load(file);
    if (!bytes && fs::exists(file)) throw std::runtime_error(fmt::format("{} cannot be read", file.string()));
    return bytes;
}

bool Files::Save(const fs::path& file, std::string_view bytes) {
    auto fail = [&] {
        Log::Error(fmt::format("Cannot write {}: {}", file.string(), std::strerror(errno)));
        return false;
    };
    // A unique name, so that two running programs never write to the same file. Its mode is 0600.
    std::string name = fmt::format("{}{}XXXXXX", file.string(), unfinished);
    Descriptor opened{mkostemp(name.data(), O_CLOEXEC)};
    if (!opened) return fail();
    if (WriteAll(opened, bytes) && fsync(opened) == 0 && opened.Close() && rename(name.c_str(), file.c_str()) == 0) {
        SyncFolder(file.parent_path());
        return true;
    }
    fail();
    unlink(name.c_str());
    return false;
}

void Files::RemoveUnfinished(const fs::path& folder) {
    // Another running program may still be writing a recent temporary file.
    auto youngest = fs::file_time_type::clock::now() - std::chrono::minutes(1);
    std::error_code error;
    for (auto& entry : fs::directory_iterator(folder, error)) {
        if (entry.path().filename().string().find(unfinished) == std::string::npos) continue;
        if (entry.last_write_time(error) < youngest) fs::remove(entry.path(), error);
    }
}
