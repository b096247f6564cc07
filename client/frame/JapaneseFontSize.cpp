#include "client/frame/JapaneseFontSize.h"

#include "client/core/Option.h"
#include "engine/FieldReader.h"
#include "engine/SceneObject.h"
#include "engine/UILabel.h"

void JapaneseFontSize::Fields(FieldReader& fields) {
    fields("size", _fontSize);
}

void JapaneseFontSize::SetSize() {
    auto* label = Object().Get<UILabel>();
    if (label && Option::GetLanguage() == SupportLanguage::Language::Japanese) label->SetFontSize(float(_fontSize));
}
