#include "server/Packs.h"

#include <zip.h>

#include <boost/crc.hpp>
#include <fstream>
#include <pugixml.hpp>
#include <sstream>

#include "base/codes/PackHash.h"
#include "base/text/LetterCase.h"
#include "server/HttpServer.h"
#include "server/LanguageFiles.h"
#include "tables/TableManager.h"

namespace fs = std::filesystem;

namespace {

using FileList = std::map<std::string, std::string>;  // the contents of files, by path

std::string Load(const fs::path& file) {
    std::ifstream stream(file, std::ios::binary);
    std::string bytes(stream ? fs::file_size(file) : 0, '\0');
    if (!stream.read(bytes.data(), std::streamsize(bytes.size())))
        throw std::runtime_error(fmt::format("{} cannot be read", file.string()));
    return bytes;
}

std::string ReadAll(zip_source_t* source) {
    zip_stat_t facts;
    if (zip_source_stat(source, &facts) != 0 || zip_source_open(source) != 0)
        throw std::runtime_error("not a zip file");
    std::string bytes(facts.size, '\0');
    zip_source_read(source, bytes.data(), bytes.size());
    zip_source_close(source);
    return bytes;
}

std::string ReadEntry(zip_t* zip, zip_uint64_t index) {
    zip_stat_t facts;
    auto* entry = zip_stat_index(zip, index, 0, &facts) == 0 ? zip_fopen_index(zip, index, 0) : nullptr;
    if (!entry) throw std::runtime_error(zip_strerror(zip));
    std::string bytes(facts.size, '\0');
    const bool isWhole = zip_fread(entry, bytes.data(), bytes.size()) == static_cast<zip_int64_t>(bytes.size());
    zip_fclose(entry);
    if (!isWhole) throw std::runtime_error("a pack is damaged");
    return bytes;
}

std::string Zip(const FileList& files) {
    std::unique_ptr<zip_source_t, void (*)(zip_source_t*)> target(zip_source_buffer_create(nullptr, 0, 0, nullptr),
                                                                  zip_source_free);
    zip_source_keep(target.get());  // zip_close frees the source, unless it's kept
    auto* zip = zip_open_from_source(target.get(), ZIP_TRUNCATE, nullptr);
    for (auto& [path, text] : files) {
        auto* source = zip_source_buffer(zip, text.data(), text.size(), 0);
        auto index = zip_file_add(zip, path.c_str(), source, ZIP_FL_ENC_UTF_8);
        constexpr int firstDay = 1 << 5 | 1;  // 1 January 1980, in the format's own encoding
        if (index < 0 || zip_file_set_dostime(zip, index, 0, firstDay, 0) != 0)
            throw std::runtime_error(fmt::format("{} cannot be packed", path));
    }
    if (zip_close(zip) != 0) throw std::runtime_error(zip_strerror(zip));
    return ReadAll(target.get());
}

std::string ManifestOf(const std::map<std::string, std::string>& hashes) {
    pugi::xml_document manifest;
    auto root = manifest.append_child("Manifest");
    for (auto& [name, hash] : hashes) {
        auto pack = root.append_child("Pack");
        pack.append_attribute("name") = name.c_str();
        pack.append_attribute("hash") = hash.c_str();
    }
    std::ostringstream text;
    manifest.save(text, "  ");
    return text.str();
}

}  // namespace

void Packs::Make(const fs::path& pack, const fs::path& contentFolder, std::span<const char* const> paths) {
    FileList files;
    const LanguageFiles languages(contentFolder / "Language");
    auto add = [&](const fs::path& file) {
        if (!fs::is_regular_file(file) || file.extension() == ".md") return;
        auto text = Load(file);
        if (LanguageFiles::IsTextTable(file)) text = languages.Join(text);
        files[file.lexically_relative(contentFolder).generic_string()] = std::move(text);
    };
    for (auto path : paths) {
        auto start = contentFolder / path;
        add(start);
        if (!fs::is_regular_file(start))
            for (auto& entry : fs::recursive_directory_iterator(start)) add(entry.path());
    }
    fs::create_directories(fs::absolute(pack).parent_path());
    std::ofstream stream(pack, std::ios::binary);
    if (!(stream << Zip(files) << std::flush))
        throw std::runtime_error(fmt::format("{} cannot be written", pack.string()));
}

Packs::Packs(fs::path folder) : _folder(std::move(folder)) {
    std::map<std::string, std::string> hashes;
    for (auto& entry : fs::directory_iterator(_folder)) {
        if (entry.path().extension() != ".zip") continue;
        const auto file = std::make_shared<const std::string>(Load(entry.path()));
        boost::crc_32_type crc;
        crc.process_bytes(file->data(), file->size());
        _files[entry.path().stem()] = file;
        _checksums[entry.path().stem()] = std::to_string(crc.checksum());
        hashes[entry.path().filename()] = PackHash::Of(*file).Text();
    }
    _manifest = Zip({{"AssetBundleManifest.xml", ManifestOf(hashes)}});
}

std::vector<TableFile> Packs::Tables(std::string_view folder) const {
    const std::string pack = Util::ToLower(std::string(folder.substr(0, folder.find('/'))));
    const auto file = _folder / (pack + ".zip");
    if (!fs::exists(file)) return {};
    std::unique_ptr<zip_t, void (*)(zip_t*)> zip(zip_open(file.c_str(), ZIP_RDONLY, nullptr), zip_discard);
    if (!zip) throw std::runtime_error(fmt::format("{} cannot be read", file.string()));

    std::vector<TableFile> tables;
    for (zip_int64_t i = 0; i < zip_get_num_entries(zip.get(), 0); ++i) {
        const fs::path path = zip_get_name(zip.get(), i, ZIP_FL_ENC_GUESS);
        if (path.parent_path() / "" != folder || path.extension() != ".xml") continue;
        tables.push_back({path.stem(), ReadEntry(zip.get(), i)});
    }
    return tables;
}

void Packs::Serve(HttpServer& server) const {
    server.Route("/patch/android/manifest.zip", [this](auto&) { return HttpAnswer{.body = _manifest}; });
    for (auto& [name, file] : _files)
        server.Route(fmt::format("/patch/android/{}.zip", name), [file](auto&) { return HttpAnswer{.file = file}; });
}
