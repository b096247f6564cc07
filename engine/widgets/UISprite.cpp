#include "engine/widgets/UISprite.h"

#include "engine/drawing/Picture.h"
#include "engine/drawing/Pictures.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"

void UISprite::Fields(FieldReader& fields) {
    UIWidget::Fields(fields);
    std::string path;
    bool isTiled = false;
    float fill = 1;
    auto from = FillFrom::Left;
    fields("sprite", path);  // "button_amber", or with its atlas "Common/Icon/gem"
    fields("fill", fill);
    fields("fillFrom", from);
    fields("tiled", isTiled);
    fields("mirrored", _look.isMirroredX);
    fields("mirroredY", _look.isMirroredY);

    if (isTiled) _look.kind = Look::Tiled;
    if (fill < 1) SetFillAmount(fill);
    SetFillFrom(from);
    if (path.empty()) return;
    size_t slash = path.rfind('/');
    SetSprite(slash == path.npos ? _atlas : path.substr(0, slash), path.substr(slash + 1));
    if (!fields.Text("size")) FitPicture();
}

void UISprite::SetSprite(const std::string& atlas, const std::string& name) {
    if (_picture && _atlas == atlas && _name == name) return;
    _atlas = atlas;
    _name = name;
    _picture = name.empty() ? nullptr : Pictures::Get(atlas + "/" + name);
}

void UISprite::SetPicture(std::shared_ptr<const Picture> picture) {
    _atlas.clear();
    _name.clear();
    _picture = std::move(picture);
}

void UISprite::FitPicture() {
    if (_picture) SetSize(_picture->FaceSize());
}

void UISprite::SetFillAmount(float amount) {
    _look.amount = std::clamp(amount, 0.0f, 1.0f);
    if (_look.kind != Look::Tiled) _look.kind = Look::Filled;
}

void UISprite::SetFillFrom(FillFrom from) {
    constexpr Look::Fill fills[] = {Look::Horizontal, Look::Horizontal, Look::Vertical,
                                    Look::Vertical,   Look::Radial,     Look::Radial};
    _look.fill = fills[static_cast<int>(from)];
    _look.isFromEnd = static_cast<int>(from) % 2 == 1;
}

void UISprite::SetMirrored(bool isMirroredX, bool isMirroredY) {
    _look.isMirroredX = isMirroredX;
    _look.isMirroredY = isMirroredY;
}

Rect UISprite::FilledBox() const {
    Rect box = Box();
    Vec2 missing = box.Size() * (1 - _look.amount);
    (_look.fill == Look::Horizontal ? missing.y : missing.x) = 0;
    if (_look.isFromEnd)
        box.min += missing;
    else
        box.max -= missing;
    return box;
}

void UISprite::Draw(Canvas& canvas, const Color& color) {
    if (!_picture) return;
    _look.color = color;
    Look look = _look;
    Rect box = Box();
    if (look.kind == Look::Filled) {
        if (look.amount <= 0) return;
        // A gauge with borders gets shorter instead of being cut off, so that it keeps its ends.
        bool isGauge = _picture->HasSlices() && look.fill != Look::Radial;
        if (isGauge) box = FilledBox();
        if (isGauge || look.amount >= 1) look.kind = Look::Simple;
    }
    if (look.kind == Look::Simple && _picture->HasSlices()) look.kind = Look::Sliced;
    canvas.Draw(*_picture, Object().World(), _picture->Spread(box), look);
}
