#pragma once

class Database;

namespace Schema {

// Creates the tables for the players' records, the ranking and the statistics if the file doesn't have them yet. Throws
// if the file is from a newer server.
void Prepare(Database& database);

}  // namespace Schema
