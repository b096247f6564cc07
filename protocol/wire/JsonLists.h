#pragma once

#include <memory>
#include <stdexcept>
#include <string_view>
#include <vector>

#include "protocol/wire/JsonReader.h"

// Reads the lists of events and hot times, which the server sends as JSON texts. An entry that doesn't fit its record
// is logged and skipped, and the others are used.
class JsonLists {
public:
    explicit JsonLists(std::string_view text);  // throws if the text is malformed

    // Returns the list with this name or, without a name, the whole text as a list. A missing list is returned as an
    // empty one; a value that isn't a list throws.
    template <class T>
    std::vector<T> Read(std::string_view name = {}) const {
        std::vector<T> list;
        for (auto* entry : Entries(name)) {
            try {
                T record{};
                JsonReader(name).Read(*entry, record);
                list.push_back(std::move(record));
            } catch (const std::exception& error) {
                LeaveOut(error);
            }
        }
        return list;
    }

    // Lets Record::Fields(record, lists) fill a record whose fields are all lists.
    template <class T>
    void operator()(std::string_view name, std::vector<T>& list) const {
        list = Read<T>(name);
    }

private:
    std::vector<const JsonReader::Value*> Entries(std::string_view name) const;  // without null entries
    static void LeaveOut(const std::exception& error);

    std::shared_ptr<const JsonReader::Value> _root;
};
