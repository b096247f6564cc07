#pragma once

#include <string>

#include "base/Shared.h"
#include "engine/objects/Callback.h"
#include "engine/objects/SceneObject.h"

class WebRequest;

// Replaces a phone's embedded web view: a card above the popups, with a button that opens the page in the system's
// browser. The card is hidden until Show is called.
class WebView : public Component {
public:
    Callback<void()> onPageFinished;
    Callback<void(const std::string& message)> onPageError;

    // A page that is still loading is dropped without any callback.
    void Load(const std::string& url);
    void Show();
    bool IsShown() const;
    const std::string& Url() const { return _url; }
    void SetFrame(int x, int y, int width, int height);  // in screen pixels, from the upper left corner

    void Created() override;
    void Update() override;

private:
    void Arrived();

    std::string _url;
    Shared<WebRequest> _request;
    Ref<SceneObject> _card;
};
