#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "tables/TableManager.h"
#include "tables/Tables.h"

// Design tables with rows that the test writes.
class TablesFixture : public testing::Test {
protected:
    TablesFixture() { RegisterTables(); }
    ~TablesFixture() override {
        TableManager::ClearData();
        TableManager::ClearData();  // also clears the previous tables, which the first call keeps
    }

    // Loads only these tables. Passes on any exception.
    void Load(std::vector<TableFile> tables) {
        for (auto& table : tables) table.xml = "<Root>" + table.xml + "</Root>";
        TableManager::ClearData();
        TableManager::SetSource([&](std::string_view) { return tables; });
        TableManager::LoadData();
    }

    static std::vector<int> Ids(const auto& rows) {
        std::vector<int> ids;
        for (auto& row : rows) ids.push_back(row->_id);
        return ids;
    }

    // Returns the message of the exception that loading throws, or an empty string.
    std::string LoadError(std::vector<TableFile> tables) {
        try {
            Load(std::move(tables));
            return {};
        } catch (const std::exception& error) {
            return error.what();
        }
    }
};
