#pragma once

#include <string>
#include <string_view>

// The parts of "folder/name.ext"; "\" counts as "/". A part that is not there is empty.
namespace Util {

std::string GetFilePath(std::string_view filePathName);      // folder
std::string GetFileName(std::string_view filePathName);      // name.ext, when there is a folder
std::string GetFileExt(std::string_view filePathName);       // ext
std::string GetPureFileName(std::string_view filePathName);  // name, when there is an extension

// A path beside the application's data folder.
std::string ProjectBasePath(std::string_view dataFolder, std::string_view RelativePathName);

}  // namespace Util
