#pragma once

#include <string_view>

// Registers the tables that only the server uses, in addition to RegisterTables. The game skips their files.
void RegisterServerTables();
bool IsServerTable(std::string_view className);
