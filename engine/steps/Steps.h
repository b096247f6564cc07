#pragma once

#include <filesystem>
#include <string>

// Plays the game by a text of steps, one a line, as a person in front of it would:
//
//   wait scene Login          waits for it, up to 30 seconds of the game
//   wait popup Option
//   wait Option/Close
//   tap Policy/Agree          once it stands still; fails when something lies above it, and says what
//   hold Skill 1.5            seconds
//   drag 0 -200 0 300 0.5     from place to place, within half a second
//   pinch 2                   two fingers end twice as far from each other as they began
//   type Name Maren
//   enter
//   back                      the phone's key
//   run 60                    frames
//   expect text Title "Shop"
//   expect Option/Close
//   expect no Wait
//   picture shop              saves shop.png
//   size 1080 1920            of the screen, in pixels
//   server request/Connect {"delay": 9000}     what goes wrong there from now on; server/Control.h lists it all
//   tree                      prints what is shown, with places and texts
//
// Objects are named by the end of their path, in as many names as it takes to tell them apart. Places are in design
// units from the middle of the screen, y up.
class Steps {
public:
    explicit Steps(std::filesystem::path pictures, std::string serverUrl = {})
        : _pictures(std::move(pictures)), _serverUrl(std::move(serverUrl)) {}

    // Throws a StepsFailure that names the line, the reason and a picture of that moment.
    void PlayFile(const std::filesystem::path& file);
    void Play(const std::string& text, const std::string& name = "steps");

    std::filesystem::path SavePicture(const std::string& name) const;  // returns the file
    void TellServer(const std::string& path, const std::string& text) const;

private:
    std::filesystem::path _pictures;
    std::string _serverUrl;
};
