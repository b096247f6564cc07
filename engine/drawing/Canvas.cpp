#include "engine/drawing/Canvas.h"

#include <SDL_image.h>

#include "engine/drawing/CanvasPixels.h"
#include "engine/drawing/CanvasRenderer.h"
#include "engine/drawing/CanvasSheet.h"
#include "engine/drawing/Picture.h"
#include "engine/drawing/Texture.h"

namespace {

// Multiplies a colour by its alpha. Limits all values to the range from 0 to 1 first: an easing may overshoot it, and
// the bytes of a pixel would then wrap around.
Color Multiplied(Color color) {
    const auto part = [](float value) { return std::clamp(value, 0.0f, 1.0f); };
    const float alpha = part(color.a);
    return {part(color.r) * alpha, part(color.g) * alpha, part(color.b) * alpha, alpha};
}

// Returns whether a texture is small and fully opaque. Larger ones aren't worth searching.
bool IsSmallAndOpaque(const Texture& texture) {
    constexpr int maxPixels = 32 * 32;
    if (texture.Width() * texture.Height() > maxPixels) return false;
    auto isOpaque = [](uint32_t pixel) { return pixel >> 24 == 255; };
    for (int y = 0; y < texture.Height(); ++y)
        if (!std::all_of(texture.Row(y), texture.Row(y) + texture.Width(), isOpaque)) return false;
    return true;
}

bool IsUpright(const Affine& view) {
    return std::abs(view.right.y) + std::abs(view.up.x) < 1e-4f;
}

// Returns the size of a window with the proportions of `size` and nine tenths of the screen's height, or less if the
// desktop's panels leave no room for that.
Vec2 FittingTheDesktop(Vec2 size) {
    constexpr int titleBar = 48;
    SDL_Rect screen, usable;
    if (SDL_GetDisplayBounds(0, &screen) < 0 || SDL_GetDisplayUsableBounds(0, &usable) < 0) return size;
    return size * std::min({0.9f * screen.h / size.y, (usable.h - titleBar) / size.y, usable.w / size.x});
}

}  // namespace

Canvas::Canvas(int width, int height) : _target(std::make_unique<CanvasPixels>(width, height)) {
    ShowWholeDesign();
}

Canvas::Canvas(const std::string& title, int width, int height) {
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    const Vec2 size = FittingTheDesktop({float(width), float(height)});
    _window = {SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(size.x), int(size.y),
                                SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI),
               [](SDL_Window* window) {
                   if (window) SDL_DestroyWindow(window);
                   SDL_QuitSubSystem(SDL_INIT_VIDEO);
               }};
    if (!_window) throw std::runtime_error(SDL_GetError());

    _target = CanvasRenderer::Make(*_window);
    if (!_target) {
        // Without this hint, SDL would still send the finished pixels through the emulated graphics card. On Wayland
        // there is no other way, so leave the hint out.
        if (SDL_GetCurrentVideoDriver() != std::string_view("wayland"))
            SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        _target = std::make_unique<CanvasPixels>(*_window);
    }
    ShowWholeDesign();
}

Canvas::~Canvas() = default;

void Canvas::Resize(int width, int height) {
    if (_window) SDL_SetWindowSize(_window.get(), width, height);
    _target->Resize(width, height);
    ShowWholeDesign();
}

Affine Canvas::WholeDesign(Vec2 pixels) {
    float scale = std::min(pixels.x / Design.x, pixels.y / Design.y);
    return {{scale, 0}, {0, -scale}, pixels / 2};
}

void Canvas::ShowWholeDesign() {
    _pixels = _target->Size();
    _target->ForgetLastFrame();
    _view = WholeDesign(_pixels);
    SetClip(nullptr);
}

Rect Canvas::Visible() const {
    return _view.Inverse().Bounds({{}, _pixels});
}

Vec2 Canvas::FromWindow(Vec2 windowPoint) const {
    int width = int(_pixels.x), height = int(_pixels.y);
    if (_window) SDL_GetWindowSize(_window.get(), &width, &height);
    return _view.Inverse().Point({windowPoint.x * _pixels.x / width, windowPoint.y * _pixels.y / height});
}

float Canvas::Scale(const Affine& where) const {
    Affine sheet = _view * where;
    return std::max(sheet.right.Length(), sheet.up.Length());
}

void Canvas::Begin(Color background) {
    Picture::NextFrame();
    background.a = 1;
    _frame.Begin(background);
    if (_target->Size() != _pixels) ShowWholeDesign();
    SetClip(nullptr);
}

void Canvas::SavePicture(const std::string& path) {
    std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
        SDL_CreateRGBSurfaceWithFormat(0, int(_pixels.x), int(_pixels.y), 24, SDL_PIXELFORMAT_RGB24), SDL_FreeSurface);
    if (!surface) throw std::runtime_error(SDL_GetError());
    _target->Read(_frame, *surface);
    if (IMG_SavePNG(surface.get(), path.c_str()) < 0) throw std::runtime_error(path + ": " + SDL_GetError());
}

void Canvas::End() {
    _target->Show(_frame);
}

void Canvas::ForgetLastFrame() {
    _target->ForgetLastFrame();
}

void Canvas::SetClip(const Rect* box) {
    Rect sheet{{}, _pixels};
    if (box) {
        Rect bounds = _view.Bounds(*box).Intersection(sheet);
        auto whole = [](Vec2 p) { return Vec2{std::round(p.x), std::round(p.y)}; };
        sheet = bounds.IsEmpty() ? Rect{{}, {}} : Rect{whole(bounds.min), whole(bounds.max)};
    }
    _clip = sheet;
}

bool Canvas::IsSeen(const Affine& where, const Rect& box, Color color) const {
    return !_frame.IsFull() && color.a > 0 && !box.IsEmpty() && (_view * where).Bounds(box).Overlaps(_clip);
}

bool Canvas::CoversAll(const Affine& view, const Rect& box, const Look& look) const {
    if (look.color.a < 1 || look.kind == Look::Filled || look.isGliding || !IsUpright(view)) return false;
    const Rect covered = view.Bounds(box).Intersection(_clip);
    return covered.Contains({}) && covered.Contains(_pixels);
}

void Canvas::Draw(const Picture& picture, const Affine& where, const Rect& box, const Look& look) {
    if (!IsSeen(where, box, look.color)) return;

    Affine view = _view * where;
    Vec2 size = picture.Size(), scale{view.right.Length(), view.up.Length()};
    if (look.kind == Look::Simple || look.kind == Look::Filled)
        scale = {scale.x * box.Size().x / size.x, scale.y * box.Size().y / size.y};
    const Texture& texture = picture.Raster(std::max(scale.x, scale.y), _view.right.Length());
    // This picture hides everything drawn so far, so drop all that from the frame.
    if (CoversAll(view, box, look) && IsSmallAndOpaque(texture)) _frame.Begin(_frame.Background());

    CanvasSheet sheet(view, box, texture.Size(), look.isGliding);
    if (look.kind == Look::Sliced) {
        const auto& border = picture.Slices();
        sheet.across.Slice(border.left, border.right, size.x);
        sheet.down.Slice(border.top, border.bottom, size.y);
    } else if (look.kind == Look::Tiled) {
        sheet.across.Tile(size.x);
        sheet.down.Tile(size.y);
    }
    if (look.isMirroredX) sheet.across.Mirror();
    if (look.isMirroredY) sheet.down.Mirror();

    bool isFilled = look.kind == Look::Filled && look.amount < 1;
    if (isFilled && look.amount <= 0) return;
    if (isFilled && look.fill != Look::Radial) {
        bool isAcross = look.fill == Look::Horizontal;
        auto& side = isAcross ? sheet.across : sheet.down;
        if (isAcross != look.isFromEnd)
            side.Crop(0, look.amount);
        else
            side.Crop(1 - look.amount, 1);
    }
    sheet.across.Finish();
    sheet.down.Finish();

    if (isFilled && look.fill == Look::Radial)
        sheet.AddSweepTo(_mesh, Multiplied(look.color), look.amount, !look.isFromEnd);
    else
        sheet.AddTo(_mesh, Multiplied(look.color));
    Show(&texture);
}

void Canvas::Draw(const Texture& texture, const Affine& where, const Rect& box, Color color) {
    if (!IsSeen(where, box, color)) return;

    CanvasSheet sheet(_view * where, box, texture.Size(), false);
    sheet.across.Finish();
    sheet.down.Finish();
    sheet.AddTo(_mesh, Multiplied(color));
    Show(&texture);
}

void Canvas::Show(const Texture* texture) {
    _frame.Add(texture, _clip, _mesh);
    _mesh.corners.clear();
    _mesh.indices.clear();
}

void Canvas::DrawBox(const Affine& where, const Rect& box, Color color) {
    if (!IsSeen(where, box, color)) return;

    Affine view = _view * where;
    if (!IsUpright(view)) {
        Vec2 middle = box.Center();
        Vec2 ends[] = {where.Point({box.min.x, middle.y}), where.Point({box.max.x, middle.y})};
        return DrawLine(ends, box.Size().y * where.up.Length(), color);
    }
    CanvasSheet sheet(view, box, {}, false);
    sheet.AddTo(_mesh, Multiplied(color));
    Show(nullptr);
}

// Draws a strip of triangles whose edges fade out over one pixel, so that the line is smooth in every direction.
void Canvas::DrawLine(std::span<const Vec2> points, float width, Color color) {
    std::vector<Vec2> line;
    for (Vec2 point : points) {
        Vec2 pixel = _view.Point(point);
        if (line.empty() || (pixel - line.back()).Length() > 0.01f) line.push_back(pixel);
    }
    if (line.size() < 2) return;

    auto way = [&](size_t i) { return (line[i + 1] - line[i]) / (line[i + 1] - line[i]).Length(); };
    float half = width * _view.right.Length() / 2;
    Color full = Multiplied(color), clear{0, 0, 0, 0};
    // A line thinner than a pixel is drawn one pixel wide, but paler.
    if (half < 0.5f) full = Mix(clear, full, half * 2), half = 0.5f;

    auto add = [&](Vec2 point, Vec2 across, Color shade) {
        int first = int(_mesh.corners.size());
        _mesh.corners.push_back({point - across * (half + 0.5f), {}, clear});
        _mesh.corners.push_back({point - across * (half - 0.5f), {}, shade});
        _mesh.corners.push_back({point + across * (half - 0.5f), {}, shade});
        _mesh.corners.push_back({point + across * (half + 0.5f), {}, clear});
        if (first == 0) return;
        for (int strip = first - 4; strip < first - 1; ++strip)
            for (int corner : {0, 1, 5, 0, 5, 4}) _mesh.indices.push_back(strip + corner);
    };
    for (size_t i = 0; i < line.size(); ++i) {
        Vec2 before = way(i > 0 ? i - 1 : 0), after = way(std::min(i, line.size() - 2));
        Vec2 across{-before.y - after.y, before.x + after.x};
        // Lengthen `across` to keep the line's width around a bend, but only up to a limit, so that a sharp bend
        // doesn't get a spike.
        across = across * (2 / std::max(across.x * across.x + across.y * across.y, 1.0f));
        if (i == 0) add(line[i] - after * 0.5f, across, clear);
        add(line[i] + (i == 0 ? after * 0.5f : i + 1 == line.size() ? before * -0.5f : Vec2{}), across, full);
        if (i + 1 == line.size()) add(line[i] + before * 0.5f, across, clear);
    }
    Show(nullptr);
}

void Canvas::DrawMesh(const Picture& picture, const Affine& where, std::span<const Corner> corners,
                      std::span<const int> indices) {
    if (indices.size() < 3) return;

    // Rasterise the picture at the scale at which the first triangle shows it.
    Affine view = _view * where;
    auto area = [](Vec2 a, Vec2 b) { return std::abs(a.x * b.y - a.y * b.x); };
    const Corner &a = corners[indices[0]], &b = corners[indices[1]], &c = corners[indices[2]];
    float pixels = area(view.Direction(b.point - a.point), view.Direction(c.point - a.point));
    float units = area(b.uv - a.uv, c.uv - a.uv) * picture.Size().x * picture.Size().y;
    const Texture& texture = picture.Raster(units > 0 ? std::sqrt(pixels / units) : 1, _view.right.Length());

    for (const auto& [point, uv, color] : corners) {
        Vec2 texel{std::clamp(uv.x, 0.0f, 1.0f) * texture.Width(),
                   (1 - std::clamp(uv.y, 0.0f, 1.0f)) * texture.Height()};
        _mesh.corners.push_back({view.Point(point), texel, Multiplied(color)});
    }
    _mesh.indices.assign(indices.begin(), indices.end());
    Show(&texture);
}
