#pragma once

#include <string>
#include <string_view>

// Return the parts of a path such as "folder/name.ext". "\" counts as "/", and a missing part is returned empty.
namespace Util {

std::string GetFilePath(std::string_view filePathName);      // folder
std::string GetFileName(std::string_view filePathName);      // name.ext, or empty if the path has no folder
std::string GetFileExt(std::string_view filePathName);       // ext
std::string GetPureFileName(std::string_view filePathName);  // name, or empty if it has no extension

// Returns the path of a file or folder beside the data folder.
std::string ProjectBasePath(std::string_view dataFolder, std::string_view RelativePathName);

}  // namespace Util
