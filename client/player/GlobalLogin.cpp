#include <openssl/rand.h>

#include <array>

#include "base/Log.h"
#include "client/connection/WebConnector.h"
#include "client/core/Option.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"

namespace {

enum Text { noLoginId = 53752 };

// Anyone who guesses a guest's id can use the account, so the id comes from a cryptographic random generator.
std::string NewUuid() {
    std::array<unsigned char, 16> bytes;
    if (RAND_bytes(bytes.data(), bytes.size()) != 1) throw std::runtime_error("There are no random bytes for an id");
    bytes[6] = (bytes[6] & 0x0f) | 0x40;  // UUID version 4: random
    bytes[8] = (bytes[8] & 0x3f) | 0x80;

    std::string text;
    for (size_t i = 0; i < bytes.size(); ++i) {
        if (i == 4 || i == 6 || i == 8 || i == 10) text += '-';
        text += fmt::format("{:02x}", bytes[i]);
    }
    return text;
}

void callBackTitle(SceneObject& box) {
    WebConnector::Stop();
    SceneDirector::ChangeScene("Title", SceneDirector::LoadingType::FadeEffect);
    MsgBox::Instance().Close(box);
}

}  // namespace

std::string Global::LoginID() {
    return Option::GetOption(Option::OptionType::LoginID, "");
}
void Global::SetLoginID(std::string_view id) {
    Option::SetOption(Option::OptionType::LoginID, id);
}

std::string Global::GoogleID() {
    return Option::GetOption(Option::OptionType::GoogleID, "");
}
void Global::SetGoogleID(std::string_view id) {
    Option::SetOption(Option::OptionType::GoogleID, id);
}

std::string Global::AppleID() {
    return Option::GetOption(Option::OptionType::AppleID, "");
}
void Global::SetAppleID(std::string_view id) {
    Option::SetOption(Option::OptionType::AppleID, id);
}

void Global::MakeGuestID() {
    if (LoginID().empty()) SetLoginID(NewUuid());
}

void Global::LoginToServer() {
    if (!LoginID().empty()) {
        Log::Normal("Login starts");
        return WebConnector::Login();
    }
    auto& boxes = MsgBox::Instance();
    boxes.Show(MsgBox::MsgBox_One, noLoginId, {&boxes, [](SceneObject& box, UIButton&) { callBackTitle(box); }});
}
