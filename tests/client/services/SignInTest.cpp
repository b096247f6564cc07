#include "base/codes/SignInToken.h"
#include "client/account/AccountRequests.h"
#include "client/services/FirebaseManager.h"
#include "client/services/spare/GoogleSignInCredentialManagerAndroid.h"
#include "engine/device/Device.h"
#include "support/client/PhoneFixture.h"

namespace {

class SignInTest : public PhoneFixture {
protected:
    void Press(void (FirebaseManager::*signIn)()) {
        manager.Init();
        Heard();
        WWWData::createStaticIndicator();
        (manager.*signIn)();
    }

    FirebaseManager& manager = FirebaseManager::Instance();
};

TEST_F(SignInTest, EachSignInMethodLinksTheAccount) {
    PhoneAnswers::Tell("signIn", "account", "Robin");
    Device::SetApiLevel(25);
    Press(&FirebaseManager::SignInWithGoogle);
    EXPECT_EQ(Heard(), "Google sign-in in the browser; authentication for Google; analytics measure a conversion");
    auto link = Last<IntegrationReq>();
    EXPECT_TRUE(SignInToken::IsValid(link._aosAuth, "Google", link._integrationKey));

    Device::SetIPhone(true);
    Press(&FirebaseManager::SignWithApple);
    Frame(40);
    link = Last<IntegrationReq>();
    EXPECT_EQ(link._integrationType, IntegrationReq::AppleSign);
    EXPECT_TRUE(SignInToken::IsValid(link._appleSign, "Apple", link._integrationKey));
    EXPECT_FALSE(IsWaiting());
    EXPECT_EQ(log.Count("Robin") + log.Count("robin") + log.Count(link._appleSign), 0);
}

TEST_F(SignInTest, EveryFailureRemovesTheWaitIndicator) {
    Press(&FirebaseManager::SignWithApple);
    EXPECT_FALSE(IsWaiting()) << "not on this phone";
    Device::SetIPhone(true);
    for (auto signIn : {&FirebaseManager::SignInWithGoogle, &FirebaseManager::SignWithApple}) {
        for (auto* told : {R"({"account": "cancelled"})", R"({"account": "fails"})",
                           R"({"account": "Jay", "authentication": "cancelled"})", R"({"authentication": "fails"})"}) {
            PhoneAnswers::Tell("signIn", told);
            Press(signIn);
            ASSERT_TRUE(IsWaiting());
            Heard();
            EXPECT_FALSE(IsWaiting()) << told;
        }
    }
    EXPECT_EQ(Calls(), "");
}

TEST_F(SignInTest, CreatesNoncesAndNormalisesEmailAddresses) {
    EXPECT_THROW(FirebaseManager::GenerateRandomString(0), std::invalid_argument);
    const std::string nonce = FirebaseManager::GenerateRandomString(2000);
    EXPECT_EQ(nonce.size(), 2000);
    EXPECT_EQ(nonce.find('W'), nonce.npos);
    EXPECT_EQ(FirebaseManager::NormalizeEmail("  P.Im1025@OldMail.example "), "plmlozs@mail.example");
    EXPECT_EQ(FirebaseManager::NormalizeEmail(" P.im1@Hotmail.example"), "p.im1@hotmail.example");
    EXPECT_EQ(FirebaseManager::NormalizeEmail(""), "");
}

TEST_F(SignInTest, TheCredentialManagerTellsTokensFromEventsAndErrors) {
    auto& credentials = GoogleSignInCredentialManagerAndroid::Instance();
    credentials.OnError.push_back({&manager, [this](const std::string& error) { Note(error); }});
    credentials.OnIdTokenReceived.push_back({&manager, &FirebaseManager::OnIdTokenReceived});
    credentials.SignIn();
    credentials.Init();
    credentials.OnGoogleIdToken("");
    credentials.SignIn();
    credentials.Cancel();
    Heard();
    EXPECT_EQ(Calls(), "Android plugin not initialized., Empty ID token., cancelled");

    credentials.SignIn();
    Play("picture SignIn\ntap GoogleSignIn/Wren\nrun 30");
    EXPECT_EQ(Last<IntegrationReq>()._integrationKey, "google-Wren");
}

}  // namespace
