#pragma once

class Database;

// The form of the database file.
namespace Schema {

// Makes what a new file, or one of an older server, lacks. Throws for the file of a newer server.
void Prepare(Database& database);

}  // namespace Schema
