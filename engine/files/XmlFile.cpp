#include "engine/files/XmlFile.h"

#include <fmt/format.h>

#include <pugixml.hpp>

#include "base/Log.h"
#include "engine/files/Files.h"

namespace {

// What stands in files is read by functions that call themselves for what stands inside.
struct Shallow : pugi::xml_tree_walker {
    bool for_each(pugi::xml_node&) override { return depth() < 100; }
};

}  // namespace

std::unique_ptr<pugi::xml_document> XmlFile::Read(const std::string& path) {
    Bytes bytes = Files::Read(path + ".xml");
    if (!bytes) return nullptr;
    auto document = std::make_unique<pugi::xml_document>();
    auto result = document->load_buffer(bytes->data(), bytes->size());
    if (Shallow shallow; !document->traverse(shallow)) {
        Log::Error(fmt::format("{}.xml: too many elements stand inside each other", path));
        return nullptr;
    }
    if (result && document->document_element()) return document;
    auto line = std::count(bytes->begin(), bytes->begin() + result.offset, '\n') + 1;
    Log::Error(fmt::format("{}.xml, line {}: {}", path, line, result ? "no element" : result.description()));
    return nullptr;
}
