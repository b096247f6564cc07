#include "engine/files/XmlFile.h"

#include <fmt/format.h>

#include <pugixml.hpp>

#include "base/Log.h"
#include "engine/files/Files.h"

namespace {

constexpr size_t maxBytes = 256 << 10;  // a parsed file takes up to thirty times as much

// Limits how deep elements are nested and how many attributes each has. The functions that read these files recurse
// into child elements and search all attributes for each name. No honest file comes near these limits.
struct LimitCheck : pugi::xml_tree_walker {
    bool for_each(pugi::xml_node& node) override {
        const auto attributes = node.attributes();
        return depth() < 30 && std::distance(attributes.begin(), attributes.end()) <= 100;
    }
};

}  // namespace

std::unique_ptr<pugi::xml_document> XmlFile::Read(const std::string& path) {
    const Bytes bytes = Files::Read(path + ".xml");
    return bytes ? Parse(bytes, path) : nullptr;
}

std::unique_ptr<pugi::xml_document> XmlFile::Parse(const Bytes& bytes, const std::string& name) {
    auto refuse = [&](std::string_view why) {
        Log::Error(fmt::format("{}.xml{}", name, why));
        return nullptr;
    };
    if (bytes->size() > maxBytes) return refuse(": the file is too long");
    auto document = std::make_unique<pugi::xml_document>();
    auto result = document->load_buffer(bytes->data(), bytes->size());
    if (LimitCheck check; !document->traverse(check))
        return refuse(": elements are nested too deeply or have too many attributes");
    if (result && document->document_element()) return document;
    // The offset counts bytes of the text after its conversion to UTF-8, which can be longer than the file.
    const auto end = bytes->begin() + std::min<ptrdiff_t>(result.offset, bytes->size());
    auto line = std::count(bytes->begin(), end, '\n') + 1;
    return refuse(fmt::format(", line {}: {}", line, result ? "no element" : result.description()));
}
