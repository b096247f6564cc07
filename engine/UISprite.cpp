#include "engine/UISprite.h"

#include "engine/FieldReader.h"
#include "engine/Picture.h"
#include "engine/Pictures.h"
#include "engine/SceneObject.h"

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
    constexpr Look::Fill Fills[] = {Look::Horizontal, Look::Horizontal, Look::Vertical,
                                    Look::Vertical,   Look::Radial,     Look::Radial};
    _look.fill = Fills[static_cast<int>(from)];
    _look.isFromEnd = static_cast<int>(from) % 2 == 1;
}

void UISprite::SetMirrored(bool isMirroredX, bool isMirroredY) {
    _look.isMirroredX = isMirroredX;
    _look.isMirroredY = isMirroredY;
}

void UISprite::Draw(Canvas& canvas, const Color& color) {
    if (!_picture) return;
    _look.color = color;
    // A gauge that is full is stretched like any other face.
    Look look = _look;
    bool isWhole = look.kind == Look::Simple || (look.kind == Look::Filled && look.amount >= 1);
    if (isWhole) look.kind = _picture->HasSlices() ? Look::Sliced : Look::Simple;
    canvas.Draw(*_picture, Object().World(), _picture->Spread(Box()), look);
}
