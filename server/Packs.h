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
    // Makes a pack from files and folders of the content, and adds the translations to its tables of texts. Called at
    // build time. The same content always gives the same bytes, whenever its files were written.
    static void Make(const std::filesystem::path& pack, const std::filesystem::path& contentFolder,
                     std::span<const char* const> paths);

    // Loads the packs that are in the folder now, so that a build while the server runs doesn't lock players out.
    explicit Packs(std::filesystem::path folder);

    const std::map<std::string, std::string>& Checksums() const { return _checksums; }  // by pack name, without ".zip"
    // Returns the tables in one folder of the content, such as "Common/Xml/". The game reads the same ones. Empty if
    // the pack doesn't exist.
    std::vector<TableFile> Tables(std::string_view folder) const;
    // This object must exist as long as the server runs.
    void Serve(HttpServer& server) const;

private:
    std::filesystem::path _folder;
    std::map<std::string, std::shared_ptr<const std::string>> _files;
    std::map<std::string, std::string> _checksums;
    std::string _manifest;
};
