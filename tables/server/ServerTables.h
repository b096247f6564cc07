#pragma once

// The tables that the server alone reads, besides those of RegisterTables. The game passes their files over.
void RegisterServerTables();
