#pragma once

#include <string>

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// Makes its label react to taps and calls the callback with the tapped link, or with an empty string if there is no
// link under the finger.
class TextLink : public Component {
public:
    using callBack = Callback<void(const std::string& url)>;

    callBack _callback;

    void Created() override;
    void OnClick() override;
};
