#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

class HttpServer;
struct TableFile;

// The packs of content that the game downloads, and the manifest that lists them with their hashes.
class Packs {
public:
    // Packs files and folders of the content, at build time, with the texts of all languages in one table. The same
    // content gives the same bytes, whenever it was written.
    static void Make(const std::filesystem::path& pack, const std::filesystem::path& contentFolder,
                     std::span<const char* const> paths);

    // Keeps what lies in the folder now, so that a build under a running server locks nobody out.
    explicit Packs(std::filesystem::path folder);

    const std::map<std::string, std::string>& Checksums() const { return _checksums; }  // by name without ".zip"
    // The texts of one folder of the content, such as "Common/Xml/": the rules that the game goes by. None
    // without the pack.
    std::vector<TableFile> Tables(std::string_view folder) const;
    // This must stand as long as the server runs.
    void Serve(HttpServer& server) const;

private:
    std::filesystem::path _folder;
    std::map<std::string, std::shared_ptr<const std::string>> _files;
    std::map<std::string, std::string> _checksums;
    std::string _manifest;
};
