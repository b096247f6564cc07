#include "phone/PhoneService.h"

#include "engine/controls/UIButton.h"
#include "engine/objects/Template.h"
#include "phone/PhoneSheet.h"

namespace {

Routine InTheNextFrame(std::function<void()> call) {
    co_await NextFrame();
    call();
}

}  // namespace

void PhoneService::Later(std::function<void()> answer) {
    Run(InTheNextFrame(std::move(answer)));
}

SceneObject& PhoneService::OpenSheet(const std::string& name, const Callback<void(UIButton&)>& pressed) {
    CloseSheet();
    _sheet = Templates::Get("Phone/" + name)->Make(Object());
    _sheet->SetName(name);
    _sheet->Add<PhoneSheet>();
    for (auto* button : _sheet->AllBelow<UIButton>()) button->onClick = {pressed};
    return *_sheet;
}

void PhoneService::CloseSheet() {
    if (_sheet) _sheet->Destroy();
}
