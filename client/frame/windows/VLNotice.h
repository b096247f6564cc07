#pragma once

#include <string>

// Lets the player reach the people behind the game: through the notice board, which is a web page, and by e-mail to
// support.
class VLNotice {
public:
    static void Show();
    static void Show(const std::string& gid);  // shows a single notice, by its id
    static void ShowMailForm();

private:
    static void Open(const std::string& url);
};
