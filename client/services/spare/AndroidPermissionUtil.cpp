#include "client/services/spare/AndroidPermissionUtil.h"

#include "base/Contains.h"
#include "base/Log.h"
#include "client/core/Option.h"
#include "client/frame/windows/MsgBox.h"
#include "phone/Permissions.h"
#include "tables/TableManager.h"

namespace {

enum Text { explanation = 100023, stillMissing = 100029 };

constexpr auto walkedThrough = Option::OptionType::Android_Permission;

bool IsGranted(AndroidPermissionUtil::Permission permission) {
    return Permissions::Instance().IsGranted(AndroidPermissionUtil::ConvertPerMissionString(permission));
}

void Tell(Component* owner, MsgBox::MSGBOXTYPE type, Text text, std::function<void()> then) {
    auto pressed = [then](SceneObject& box, UIButton&) {
        MsgBox::Instance().Close(box);
        then();
    };
    MsgBox::Instance().Show(type, TableManager::CommonString(text), {owner, pressed});
}

}  // namespace

void AndroidPermissionUtil::InitPermission(PerMissionDelegate callback) {
    _perMissionDelegate = std::move(callback);
    BeginAgain();
}

void AndroidPermissionUtil::BeginAgain() {
    _permissionCount = 0;
    Then(&AndroidPermissionUtil::CheckPermission);
}

void AndroidPermissionUtil::CheckPermission() {
    if (CheckNecessaryPerMission() && Option::GetOption(walkedThrough, "FALSE") != "FALSE")
        return Then(&AndroidPermissionUtil::SuccessPermission);
    Tell(this, MsgBox::MsgBox_One_Big, explanation, [this] { Then(&AndroidPermissionUtil::RequestPermission); });
}

void AndroidPermissionUtil::RequestPermission() {
    const auto permission = static_cast<Permission>(_permissionCount);
    if (permission == Permission::Max) {
        Option::SetOption(walkedThrough, "TRUE");
        return Then(&AndroidPermissionUtil::SuccessPermission);
    }
    if (IsGranted(permission)) return NextPermission();

    auto answered = [this, permission](Permissions::Result result) {
        if (result == Permissions::Result::Denied && Util::Contains(_necessaryPermission, permission))
            Option::SetOption(ConvertPerMissionDeniedString(permission), "TRUE");
        Log::Normal(fmt::format("{} is Result {}", EnumName(permission), EnumName(result)));
        NextPermission();
    };
    Permissions::Instance().Request(ConvertPerMissionString(permission), {this, answered});
}

void AndroidPermissionUtil::NextPermission() {
    ++_permissionCount;
    Then(&AndroidPermissionUtil::RequestPermission);
}

void AndroidPermissionUtil::SuccessPermission() {
    if (CheckNecessaryPerMission()) return _perMissionDelegate();
    Tell(this, MsgBox::MsgBox_One, stillMissing,
         [this] { CheckNecessaryPerMissionDenied() ? OpenSettings() : BeginAgain(); });
}

void AndroidPermissionUtil::OpenSettings() {
    _isPermissionSetting = true;
    Permissions::Instance().OpenSettings();
}

void AndroidPermissionUtil::Resumed() {
    if (std::exchange(_isPermissionSetting, false)) Then(&AndroidPermissionUtil::SuccessPermission);
}

bool AndroidPermissionUtil::CheckNecessaryPerMission() const {
    return std::ranges::all_of(_necessaryPermission, IsGranted);
}

bool AndroidPermissionUtil::CheckNecessaryPerMissionDenied() const {
    return std::ranges::any_of(_necessaryPermission, [](Permission permission) {
        return Option::GetOption(ConvertPerMissionDeniedString(permission), "FALSE") == "TRUE";
    });
}

std::string AndroidPermissionUtil::ConvertPerMissionString(Permission permission) {
    return fmt::format("android.permission.{}", EnumName(permission));
}

std::string AndroidPermissionUtil::ConvertPerMissionDeniedString(Permission permission) {
    return fmt::format("NecessaryPerMissionDenied_{}", EnumName(permission));
}
