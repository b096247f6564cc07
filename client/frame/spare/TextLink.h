#pragma once

#include <string>

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// On a label: makes it take taps, and hands over the link under each, or an empty text beside the links.
class TextLink : public Component {
public:
    using callBack = Callback<void(const std::string& url)>;

    callBack _callback;

    void Created() override;
    void OnClick() override;
};
