#include "base/text/FileNames.h"

#include <fmt/format.h>

#include <algorithm>

namespace {

constexpr auto nowhere = std::string::npos;

struct Parts {
    std::string path;
    size_t slash, nameStart, dot;

    explicit Parts(std::string_view filePathName) : path(filePathName) {
        std::ranges::replace(path, '\\', '/');
        slash = path.rfind('/');
        nameStart = slash == nowhere ? 0 : slash + 1;
        // A dot in a folder's name doesn't start an extension.
        dot = path.rfind('.');
        if (dot != nowhere && dot < nameStart) dot = nowhere;
    }
};

}  // namespace

std::string Util::GetFilePath(std::string_view filePathName) {
    Parts parts(filePathName);
    return parts.slash == nowhere ? "" : parts.path.substr(0, parts.slash);
}

std::string Util::GetFileName(std::string_view filePathName) {
    Parts parts(filePathName);
    return parts.slash == nowhere ? "" : parts.path.substr(parts.nameStart);
}

std::string Util::GetFileExt(std::string_view filePathName) {
    Parts parts(filePathName);
    return parts.dot == nowhere ? "" : parts.path.substr(parts.dot + 1);
}

std::string Util::GetPureFileName(std::string_view filePathName) {
    Parts parts(filePathName);
    return parts.dot == nowhere ? "" : parts.path.substr(parts.nameStart, parts.dot - parts.nameStart);
}

std::string Util::ProjectBasePath(std::string_view dataFolder, std::string_view RelativePathName) {
    bool needsSlash = !RelativePathName.empty() && RelativePathName[0] != '/';
    return fmt::format("{}/..{}{}", dataFolder, needsSlash ? "/" : "", RelativePathName);
}
