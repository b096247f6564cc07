#pragma once

#include <string>
#include <vector>

#include "base/EnumNames.h"
#include "engine/objects/Component.h"

// Walks the player through the phone's permissions: explains them, asks for each, and lets him go on once those that
// are necessary are granted.
class AndroidPermissionUtil : public Component {
public:
    NESTED_ENUM(Permission, READ_EXTERNAL_STORAGE, CAMERA, Max);
    using PerMissionDelegate = Callback<void()>;

    void InitPermission(PerMissionDelegate callback);

    bool CheckNecessaryPerMission() const;        // all are granted
    bool CheckNecessaryPerMissionDenied() const;  // the phone will not ask for one of them again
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
    int _permissionCount = 0;  // that were asked for in this round
    bool _isPermissionSetting = false;
};
