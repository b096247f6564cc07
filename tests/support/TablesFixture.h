#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "tables/TableManager.h"
#include "tables/Tables.h"

// Design tables from rows that stand in the test.
class TablesFixture : public testing::Test {
protected:
    TablesFixture() { RegisterTables(); }
    ~TablesFixture() override {
        TableManager::ClearData();
        TableManager::ClearData();  // the generation before, too
    }

    // Loads these tables and no other. An error is thrown on.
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

    // The message of the error that loading ends with; empty when it does not.
    std::string LoadError(std::vector<TableFile> tables) {
        try {
            Load(std::move(tables));
            return {};
        } catch (const std::exception& error) {
            return error.what();
        }
    }
};
