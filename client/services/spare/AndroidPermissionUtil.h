#pragma once

#include <string>
#include <vector>

#include "base/EnumNames.h"
#include "engine/objects/Component.h"

// Explains the phone's permissions to the player, asks for each, and continues once the necessary ones are granted.
class AndroidPermissionUtil : public Component {
public:
    NESTED_ENUM(Permission, READ_EXTERNAL_STORAGE, CAMERA, Max);
    using PerMissionDelegate = Callback<void()>;

    void InitPermission(PerMissionDelegate callback);

    bool CheckNecessaryPerMission() const;        // whether all necessary permissions are granted
    bool CheckNecessaryPerMissionDenied() const;  // whether the phone won't ask again for a necessary permission
    static std::string ConvertPerMissionString(Permission permission);
    static std::string ConvertPerMissionDeniedString(Permission permission);

    void Resumed() override;

private:
    using Step = void (AndroidPermissionUtil::*)();

    void CheckPermission();
    void RequestPermission();
    void NextPermission();
    void SuccessPermission();
    void BeginAgain();
    void OpenSettings();
    void Then(Step step) { Invoke(step, 0.1f); }

    PerMissionDelegate _perMissionDelegate;
    std::vector<Permission> _necessaryPermission{Permission::READ_EXTERNAL_STORAGE};
    int _permissionCount = 0;  // index of the permission to request next
    bool _isPermissionSetting = false;
};
