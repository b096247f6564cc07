#pragma once

#include <memory>
#include <stdexcept>
#include <string_view>
#include <vector>

#include "protocol/wire/JsonReader.h"

// A JSON text of lists that people put together by hand: an entry that does not fit its record is logged and left out,
// and the others are used.
class JsonLists {
public:
    explicit JsonLists(std::string_view text);  // throws when it is malformed

    // The list of that name, or without a name the whole. One that is absent is empty; what is no list throws.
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

    // For a record whose fields are all lists: Record::Fields(record, lists).
    template <class T>
    void operator()(std::string_view name, std::vector<T>& list) const {
        list = Read<T>(name);
    }

private:
    std::vector<const JsonReader::Value*> Entries(std::string_view name) const;  // without those that are null
    static void LeaveOut(const std::exception& error);

    std::shared_ptr<const JsonReader::Value> _root;
};
