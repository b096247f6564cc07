#pragma once

// Adds content to the game, from files that are found relative to the program.
namespace Content {

void AddBuiltIn();  // adds the built-in content: everything that the title and the login show
void AddAll();      // adds everything that the game has, without a download

}  // namespace Content
