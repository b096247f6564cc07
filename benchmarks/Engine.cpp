#include <SDL.h>

#include <fmt/format.h>

#include "Bench.h"
#include "engine/Engine.h"
#include "engine/EngineComponents.h"
#include "engine/drawing/Canvas.h"
#include "engine/drawing/Picture.h"
#include "engine/drawing/Pictures.h"
#include "engine/files/Files.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"
#include "engine/text/Font.h"
#include "engine/widgets/DrawList.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"

namespace {

constexpr float frameTime = 1 / 60.0f;

class Ticker : public Component {
public:
    void Update() override { ++ticks; }
    int ticks = 0;
};

// A busy screen at rest: 50 windows in which every tenth label changes its text each frame.
void IdleFrame() {
    std::vector<UILabel*> changing;
    for (int i = 0; i < 50; ++i) {
        auto& panel = Scenes::Current().Create("Panel");
        panel.Add<UIPanel>().SetDepth(i);
        for (int j = 0; j < 40; ++j) {
            auto& object = panel.Create("Widget");
            object.SetPosition({j * 10.0f, i * 10.0f});
            if (j % 2) {
                object.Add<UISprite>().SetSprite("Common/UI", "panel");
            } else {
                auto& label = object.Add<UILabel>();
                label.SetText("Lantern");
                if (j % 20 == 0) changing.push_back(&label);
            }
        }
    }
    int frame = 0;
    Bench::Compare(
        "frame of 2,000 widgets in 50 panels",
        [&] {
            ++frame;
            for (auto* label : changing) {
                label->SetText(fmt::format("{} of 3 000", frame));
                Bench::Keep(label->Block().TextSize());
            }
            Engine::Frame(frameTime);
            Bench::Keep(DrawList::Sorted());
        },
        1);
    Scenes::Clear();
}

void UpdatingComponents() {
    for (int i = 0; i < 1000; ++i) Scenes::Current().Create("Ticker").Add<Ticker>();
    Bench::Compare("frame of 1,000 updating components", [] { Engine::Frame(frameTime); }, 1);
    Scenes::Clear();
}

// Draws icons all over an off-screen canvas, once with Canvas and once with SDL alone.
void Sprites() {
    constexpr int count = 300, side = 48;
    auto place = [](int i) { return SDL_Rect{i % 15 * side, i / 15 * side, side, side}; };

    auto picture = Pictures::Get("Common/Icon/lantern");
    Canvas canvas(720, 1280);

    using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
    using Renderer = std::unique_ptr<SDL_Renderer, decltype(&SDL_DestroyRenderer)>;
    Surface sheet(SDL_CreateRGBSurfaceWithFormat(0, 720, 1280, 32, SDL_PIXELFORMAT_ARGB8888), SDL_FreeSurface);
    Surface icon(SDL_CreateRGBSurfaceWithFormat(0, side, side, 32, SDL_PIXELFORMAT_ARGB8888), SDL_FreeSurface);
    SDL_FillRect(icon.get(), nullptr, 0x80ffcc66);
    Renderer renderer(SDL_CreateSoftwareRenderer(sheet.get()), SDL_DestroyRenderer);
    SDL_Texture* texture = SDL_CreateTextureFromSurface(renderer.get(), icon.get());
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);

    Bench::Compare(
        "300 sprites on a sheet / bare SDL",
        [&] {
            canvas.ForgetLastFrame();
            canvas.Begin({0, 0, 0, 1});
            for (int i = 0; i < count; ++i) {
                SDL_Rect box = place(i);
                Vec2 corner{box.x - 360.0f, 640.0f - box.y - side};
                canvas.Draw(*picture, {}, {corner, corner + Vec2{side, side}});
            }
            canvas.End();
        },
        [&] {
            SDL_SetRenderDrawColor(renderer.get(), 0, 0, 0, 255);
            SDL_RenderClear(renderer.get());
            for (int i = 0; i < count; ++i) {
                SDL_Rect box = place(i);
                SDL_RenderCopy(renderer.get(), texture, nullptr, &box);
            }
            SDL_RenderPresent(renderer.get());
        });
}

// Opens the largest font. The game does this within a frame, when a character first needs it.
void OpenFont() {
    constexpr double halfAFrame = 8;
    Bench::Compare(
        "font of 65,000 letters opened",
        [] { Bench::Keep(Font("/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc").IsOpen()); }, halfAFrame);
}

const Bench::Topic topic("engine", [] {
    RegisterEngineComponents();
    Files::AddRoot("content");
    Sprites();
    IdleFrame();
    UpdatingComponents();
    OpenFont();
});

}  // namespace
