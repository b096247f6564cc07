#pragma once

#include "base/EnumNames.h"
#include "engine/drawing/Canvas.h"
#include "engine/widgets/UIWidget.h"

class Picture;

// Shows a picture from an atlas, which is a folder of pictures. If the picture has borders, they keep their size when
// it's stretched.
class UISprite : public UIWidget {
public:
    NESTED_ENUM(FillFrom, Left, Right, Bottom, Top, Clockwise, CounterClockwise);

    void Fields(FieldReader& fields) override;

    const std::string& Atlas() const { return _atlas; }
    const std::string& SpriteName() const { return _name; }
    void SetSprite(const std::string& name) { SetSprite(_atlas, name); }  // from the same atlas; "" shows nothing
    void SetSprite(const std::string& atlas, const std::string& name);
    void SetPicture(std::shared_ptr<const Picture> picture);  // a picture from elsewhere, such as a download
    const Picture* Shown() const { return _picture.get(); }
    void FitPicture();  // gives the widget the picture's own size

    // The fraction of the picture that is shown, for gauges and for covers that shrink as time runs out.
    float FillAmount() const { return _look.amount; }
    void SetFillAmount(float amount);
    void SetFillFrom(FillFrom from);
    void SetMirrored(bool isMirroredX, bool isMirroredY = false);

    void Draw(Canvas& canvas, const Color& color) override;

private:
    Rect FilledBox() const;

    std::string _atlas = "Common/UI", _name;
    std::shared_ptr<const Picture> _picture;
    Look _look;
};
