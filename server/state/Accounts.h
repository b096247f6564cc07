#pragma once

#include <string>

#include "protocol/progress/CUser.h"

class Database;
struct Visit;

// Who plays here. What else belongs to a player refers to his account, and goes with it when it is deleted.
namespace Accounts {

constexpr size_t longestId = 200;  // by which someone logs in, here or on a platform

void MakeTables(Database& database);

// Finds the player whose session this is. Without one that still holds, the visitor stays unknown.
void Enter(Visit& visit, const std::string& requestKey);

CUser UserOf(Database& database, int userId);  // an empty one when there is none
std::string LoginIdOf(Database& database, int userId);

// Ids by which someone logs in lie in the file like this: whoever reads it cannot log in with them.
std::string Seal(const std::string& id);
std::string Unseal(const std::string& sealed);

}  // namespace Accounts
