#pragma once

#include <memory>
#include <random>
#include <vector>

#include "base/EnumNames.h"
#include "engine/widgets/UIWidget.h"

class Picture;

// Many small copies of one picture that come, move and go: sparks, smoke, leaves, confetti. Everything about them
// stands in the template; "a range" is two numbers, or one for always the same.
//
//   <particles picture="Common/Effect/spark" rate="20" life="0.5 1" startSpeed="40 90" sizeOverLife="0 1 0"/>
class Particles : public UIWidget {
public:
    // They start from within a circle and fly outwards, or from a box or line and fly up, however far `spread` lets
    // them; all of it turns with the object.
    NESTED_ENUM(Shape, Circle, Box, Line)
    // Whether those that fly go along with the object.
    NESTED_ENUM(Space, Local, World)
    static constexpr AnimationStage Stage = AnimationStage::Particles;

    Particles();

    void Fields(FieldReader& fields) override;

    void Play();
    void Stop();  // those that fly live out their time
    void Clear();
    bool IsAlive();
    size_t Count();
    void Skip(float seconds);  // as if it had begun that much earlier

    // What code fits to a place.
    void SetShapeScaleX(float scale) { _shapeScale.x = scale; }
    void SetShapeRadius(float radius) { _radius = radius; }
    void SetEmissionRate(float perSecond) { CatchUp(), _rate = perSecond; }
    void SetStartSizeX(float size) { _startSizeX = {size, size}; }

    void Enabled() override;
    void Animate() override;
    void Draw(Canvas& canvas, const Color& color) override;

private:
    struct Particle {
        Vec2 position, velocity, size;
        float angle, spin, flip, flipSpeed, age, life;
        Color color;
    };

    void CatchUp();
    void Advance(float seconds);
    void Move(float seconds);
    void Emit(float seconds);
    void Add(float age);
    float Random(Vec2 range);

    std::shared_ptr<const Picture> _picture;
    float _proportion = 1;  // its width for its height

    // When: so many a second, and bursts as pairs of a time and a count. Times count from the start of each round.
    float _rate = 10, _duration = 5;
    std::vector<float> _bursts;
    bool _isLooping = true, _isPreWarmed = false, _isPlayedWhenShown = true;

    // Where: a circle has a radius and a scale, a box is as big as the scale, a line as long.
    Shape _shape = Shape::Circle;
    Space _space = Space::Local;
    float _radius = 0, _spread = 0;
    Vec2 _shapeScale{1, 1};

    // How: ranges, and values that are spread evenly over a life.
    Vec2 _life{1, 1}, _startSpeed, _startAngle, _startSize{20, 20}, _spin;
    Vec2 _flip;                           // degrees a second about their own height, as paper tumbles
    Vec2 _startSizeX;                     // 0: as wide as the picture is for its height
    std::vector<Color> _startColors{{}};  // one of these
    float _gravity = 0;                   // down on the screen
    float _drag = 0;                      // the share of its speed that the air takes, each second
    std::vector<float> _sizeOverLife{1};
    std::vector<Color> _colorOverLife{{}};

    std::vector<Particle> _flying;
    std::minstd_rand _random;
    bool _isEmitting = false;
    float _time = 0;  // in this round
    float _due = 0;   // what the rate has summed up to
    // Nothing depends on where the particles are, so they move only when somebody asks or draws.
    double _owedTime = 0;
    int _owedSteps = 0;
};
