#pragma once

#include <string_view>

// The tables that the server alone reads, besides those of RegisterTables. The game passes their files over.
void RegisterServerTables();
bool IsServerTable(std::string_view className);
