#pragma once

// Where the game was bought; sent with every request.
enum class ePlatform { none, aos, ios, ios_sandbox, one_store, one_store_developer, size };
