#pragma once

#include <string>

#include "protocol/progress/CUser.h"

class Database;
struct Visit;

// The players' accounts. A player's records, saves and links refer to the account and are deleted with it.
namespace Accounts {

void MakeTables(Database& database);

// Identifies the player by the key of their session. If the session is no longer valid, `visit.userId` stays 0.
void Identify(Visit& visit, const std::string& requestKey);

CUser UserOf(Database& database, int userId);  // empty if there is no such account
std::string LoginIdOf(Database& database, int userId);

// Login ids are encrypted in the database, so that nobody who reads the file can log in with them.
std::string Seal(const std::string& id);
std::string Unseal(const std::string& sealed);

}  // namespace Accounts
