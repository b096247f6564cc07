#pragma once

// The content that the game begins with, found from where the program lies.
namespace Content {

void AddFirst();  // what is built in: all that the title and the login show
void AddAll();    // all that the game has, without a download

}  // namespace Content
