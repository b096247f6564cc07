#pragma once

#include <string>

#include "client/core/PatchManager.h"
#include "client/frame/windows/SceneBase.h"

class UIButton;
class UILabel;

// Brings the game up to date and logs the player in. The steps are configuration, client version, patches, tables,
// maintenance, terms of use and finally the server, whose response leads to the main scene. Each step starts the next
// one.
class LoginScene : public SceneBase {
public:
    void InitScene() override;
    void EnterScene() override;
    bool AndroidBackButton() override { return false; }

    // The last step of the login. Also called when the player has accepted the terms.
    void StartLogin();

    void Message(UIButton& button);  // handles the developers' buttons

private:
    void ShowTitlePicture();
    void SetState(int languageID);
    // Shows a box whose button leads back to the title.
    void Fail(int languageID);

    // The steps of the login, in the order in which they run.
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

    Ref<SceneObject> _login;  // contains everything visible
    Ref<UILabel> _guestId, _loginState;
    bool _isDebug = false;
    bool _isPossibleLogin = false;
};
