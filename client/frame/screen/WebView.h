#pragma once

#include <string>

#include "base/Shared.h"
#include "engine/objects/Callback.h"
#include "engine/objects/SceneObject.h"

class WebRequest;

// In place of a phone's embedded web view: a card above all popups that opens the page in the system's browser.
// Hidden until it is shown.
class WebView : public Component {
public:
    Callback<void()> onPageFinished;
    Callback<void(const std::string& message)> onPageError;

    // Ends the load of another page without a word.
    void Load(const std::string& url);
    void Show();
    bool IsShown() const;
    const std::string& Url() const { return _url; }
    void SetFrame(int x, int y, int width, int height);  // in pixels of the screen, from its upper left corner

    void Created() override;
    void Update() override;

private:
    void Arrived();

    std::string _url;
    Shared<WebRequest> _request;
    Ref<SceneObject> _card;
};
