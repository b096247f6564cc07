#pragma once

#include <string>

#include "client/core/PatchManager.h"
#include "client/frame/windows/SceneBase.h"

class UIButton;
class UILabel;

// Brings the game up to date and logs the player in: configuration, client version, patches, tables, maintenance, terms
// and then the server, which answers with the way to the main scene. Each step starts the next one.
class LoginScene : public SceneBase {
public:
    void InitScene() override;
    void EnterScene() override;
    bool AndroidBackButton() override { return false; }

    // The last step; the terms, once accepted, lead here too.
    void StartLogin();

    void Message(UIButton& button);  // for developers

private:
    void ShowTitlePicture();
    void SetState(int languageID);
    // A box whose button leads back to the title.
    void Fail(int languageID);

    // The steps, in their order.
    void EndEnvironment(bool isResult, const std::string& strResult);
    void EndParticialConnectConfig(bool isResult, const std::string& strResult);
    void EndAssetBundleCRCConfig(bool isResult, const std::string& strResult);
    void EndConnectConfig(bool isResult, const std::string& strResult);
    static void SetConnectInfo();
    void SuccessFacebookInit();
    void CheckClientVersion();
    void CheckPatch();
    void callBackPatch(PatchManager::PATCH_STATE state);
    void AskForPatch();
    void PreLoadAssetBundle();
    void DataLoad();
    void CheckMainternance();
    void CheckPolicyAgree();

    void MoveDownLoadPage(SceneObject& box, UIButton& button);
    void GotoUpdatePatch(SceneObject& box, UIButton& button);
    void AskForNewAccount();
    void callCreate(SceneObject& box, UIButton& button);

    Ref<SceneObject> _login;  // all that is shown
    Ref<UILabel> _guestId, _loginState;
    bool _isDebug = false;
    bool _isPossibleLogin = false;
};
