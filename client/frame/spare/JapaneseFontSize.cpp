#include "client/frame/spare/JapaneseFontSize.h"

#include "client/core/Option.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"

void JapaneseFontSize::Fields(FieldReader& fields) {
    fields("size", _fontSize);
}

void JapaneseFontSize::SetSize() {
    auto* label = Object().Get<UILabel>();
    if (label && Option::GetLanguage() == SupportLanguage::Language::Japanese) label->SetFontSize(float(_fontSize));
}
