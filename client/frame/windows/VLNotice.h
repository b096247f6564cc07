#pragma once

#include <string>

// The ways from the game to the people behind it: the notice board, which is a web page, and mails to the support.
class VLNotice {
public:
    static void Show();
    static void Show(const std::string& gid);  // a single notice
    static void ShowMailForm();

private:
    static void Open(const std::string& url);
};
