#include "engine/files/Pack.h"

#include <fmt/format.h>

#include <zip.h>

#include "base/Log.h"

// The zip library reads the bytes in place, so they have to live as long as the archive is open.
struct Pack::Archive {
    explicit Archive(Bytes bytes) : bytes(std::move(bytes)) {}
    ~Archive() {
        if (zip) zip_discard(zip);
    }
    Archive(const Archive&) = delete;
    Archive& operator=(const Archive&) = delete;

    // Returns why the zip can't be read, or an empty string if it can. Checks for an empty file itself, because the
    // library accepts one as a pack without files.
    std::string Open() {
        if (bytes->empty()) return "it is empty";
        if (CountEntries() > maxFiles) return "it has too many files";
        zip_error_t error;
        zip_error_init(&error);
        auto source = zip_source_buffer_create(bytes->data(), bytes->size(), 0, &error);
        if (source) zip = zip_open_from_source(source, ZIP_RDONLY | ZIP_CHECKCONS, &error);
        if (source && !zip) zip_source_free(source);
        std::string text = zip ? "" : zip_error_strerror(&error);
        zip_error_fini(&error);
        return text;
    }

    // Counts the entries before the library reads them. If a file had a million names with the same hash, the library
    // might compare each name with all others.
    size_t CountEntries() const {
        constexpr std::string_view mark = "PK\x01\x02";
        size_t count = 0;
        for (auto at = bytes->find(mark); at != bytes->npos; at = bytes->find(mark, at + mark.size())) ++count;
        return count;
    }

    Bytes bytes;
    zip_t* zip = nullptr;
};

namespace {

// The highest compression ratio that Deflate can reach. A file with a higher one states a false size.
constexpr size_t maxRatio = 1032;

std::string_view FileName(std::string_view path) {
    return path.substr(path.rfind('/') + 1);
}

}  // namespace

Shared<Pack> Pack::Open(Bytes zip, std::string_view name) {
    auto archive = std::make_shared<Archive>(std::move(zip));
    if (auto error = archive->Open(); !error.empty()) {
        Log::Error(fmt::format("Pack {} cannot be opened: {}", name, error));
        return nullptr;
    }
    Shared<Pack> pack(new Pack(std::move(archive), name));
    if (pack->ReadIndex()) return pack;
    Log::Error(fmt::format("Pack {} goes beyond the limits", name));
    return nullptr;
}

bool Pack::IsPlainPath(std::string_view path) {
    if (path.empty() || path.front() == '/' || path.find('\0') != path.npos) return false;
    for (size_t start = 0; start < path.size();) {
        auto end = std::min(path.find('/', start), path.size());
        if (path.substr(start, end - start) == "..") return false;
        start = end + 1;
    }
    return true;
}

Pack::Pack(std::shared_ptr<Archive> archive, std::string_view name) : _archive(std::move(archive)), _name(name) {}

bool Pack::ReadIndex() {
    size_t count = zip_get_num_entries(_archive->zip, 0), total = 0;
    if (count > maxFiles) return false;
    _files.reserve(count);
    for (size_t i = 0; i < count; ++i) {
        zip_stat_t facts;
        constexpr auto needed = ZIP_STAT_NAME | ZIP_STAT_SIZE | ZIP_STAT_COMP_SIZE;
        if (zip_stat_index(_archive->zip, i, 0, &facts) != 0 || (facts.valid & needed) != needed) return false;
        std::string_view path = facts.name;
        if (path.ends_with('/') || !IsPlainPath(path)) continue;
        if (facts.size > maxFileSize || facts.size / maxRatio > facts.comp_size) return false;
        if ((total += facts.size) > maxTotalSize) return false;
        _files.push_back({std::string(path), i, facts.size});
    }
    for (size_t i = 0; i < _files.size(); ++i) {
        _byPath.emplace(_files[i].path, i);
        _byName.emplace(FileName(_files[i].path), i);
    }
    return true;
}

Bytes Pack::Read(std::string_view path) {
    auto found = _byPath.find(path);
    return found == _byPath.end() ? nullptr : Unpack(_files[found->second]);
}

Bytes Pack::Find(std::string_view fileName) {
    auto found = _byName.find(fileName);
    return found == _byName.end() ? nullptr : Unpack(_files[found->second]);
}

std::string Pack::Locate(std::string_view folder, std::string_view fileName) const {
    auto path = fmt::format("{}{}", folder, fileName);
    if (_byPath.contains(path)) return path;
    auto found = _byName.find(fileName);
    return found == _byName.end() ? "" : _files[found->second].path;
}

std::vector<std::string> Pack::List(std::string_view folder, std::string_view ending) const {
    std::string start(folder);
    if (!start.empty() && start.back() != '/') start += '/';
    std::vector<std::string> paths;
    for (auto& [path, index] : _byPath)
        if (path.starts_with(start) && path.ends_with(ending)) paths.emplace_back(path);
    std::sort(paths.begin(), paths.end());
    return paths;
}

Bytes Pack::Unpack(File& file) {
    if (file.isBroken) return nullptr;
    auto opened = zip_fopen_index(_archive->zip, file.index, 0);
    // One byte more than the stated size, because size and checksum are verified only by the read that reaches the end.
    std::string bytes(file.size + 1, '\0');
    size_t filled = 0;
    zip_int64_t count = opened ? 0 : -1;
    while (opened && (count = zip_fread(opened, bytes.data() + filled, bytes.size() - filled)) > 0) filled += count;
    if (opened) zip_fclose(opened);

    if (count != 0 || filled != file.size) {
        file.isBroken = true;
        Log::Error(fmt::format("Pack {}: {} is damaged", _name, file.path));
        return nullptr;
    }
    bytes.pop_back();
    return MakeShared<const std::string>(std::move(bytes));
}
