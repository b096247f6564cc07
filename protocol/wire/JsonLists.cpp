#include "protocol/wire/JsonLists.h"

#include <boost/json/parse.hpp>

#include "base/Log.h"

JsonLists::JsonLists(std::string_view text) : _root(std::make_shared<JsonReader::Value>(boost::json::parse(text))) {}

std::vector<const JsonReader::Value*> JsonLists::Entries(std::string_view name) const {
    std::vector<const JsonReader::Value*> entries;
    const auto* list = name.empty() ? _root.get() : _root->as_object().if_contains(name);
    if (!list || list->is_null()) return entries;
    for (auto& entry : list->as_array())
        if (!entry.is_null()) entries.push_back(&entry);
    return entries;
}

void JsonLists::LeaveOut(const std::exception& error) {
    Log::Warning(std::string("an entry is left out: ") + error.what());
}
