#include "support/SavedSheet.h"

#include <SDL_image.h>

#include "engine/Screen.h"
#include "engine/widgets/DrawList.h"
#include "support/TestFolder.h"

SavedSheet::SavedSheet(Canvas& canvas) : SavedSheet(canvas, [&](auto& file) { canvas.SavePicture(file); }) {}

SavedSheet SavedSheet::OfScreen() {
    return {Screen::MainCanvas(), [](auto& file) { Screen::SavePicture(file); }};
}

SavedSheet SavedSheet::OfWidgets() {
    Canvas canvas(720, 1280);
    canvas.Begin({0, 0, 0});
    DrawList::Draw(canvas);
    SavedSheet sheet(canvas);
    canvas.End();
    return sheet;
}

SavedSheet::SavedSheet(const Canvas& canvas, const std::function<void(const std::string& file)>& save)
    : _surface(nullptr, SDL_FreeSurface), _view(canvas.View()) {
    TestFolder folder;
    const std::string path = folder.path / "canvas.png";
    save(path);
    SDL_Surface* loaded = IMG_Load(path.c_str());
    _surface.reset(SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_ARGB8888, 0));
    SDL_FreeSurface(loaded);
}

Color SavedSheet::At(Vec2 point) const {
    Vec2 pixel = _view.Point(point);
    auto* row = static_cast<const char*>(_surface->pixels) + int(pixel.y) * _surface->pitch;
    return Color::Hex(reinterpret_cast<const unsigned*>(row)[int(pixel.x)] & 0xffffff);
}
