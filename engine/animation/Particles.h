#pragma once

#include <memory>
#include <random>
#include <vector>

#include "base/EnumNames.h"
#include "engine/widgets/UIWidget.h"

class Picture;

// Many small copies of one picture that appear, move and vanish: sparks, smoke, leaves, confetti. The template
// describes how they look and move. A range there is two numbers, or one number for a fixed value.
//
//   <particles picture="Common/Effect/spark" rate="20" life="0.5 1" startSpeed="40 90" sizeOverLife="0 1 0"/>
class Particles : public UIWidget {
public:
    // Particles start inside a circle and fly outwards, or they start in a box or on a line and fly up, at most
    // `spread` degrees to either side. These directions turn with the object.
    NESTED_ENUM(Shape, Circle, Box, Line)
    // Whether particles that are already flying move with the object (Local) or independently of it (World).
    NESTED_ENUM(Space, Local, World)
    static constexpr AnimationStage Stage = AnimationStage::Particles;

    Particles();

    void Fields(FieldReader& fields) override;

    void Play();
    void Stop();  // flying particles live out their time
    void Clear();
    bool IsAlive();
    size_t Count();
    void Skip(float seconds);  // as if the effect had started that much earlier

    // For code that adapts the effect to the place where it's shown.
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
    float _proportion = 1;  // the picture's width divided by its height

    // When particles start: `_rate` per second, and bursts as pairs of a time and a count. Times count from the start
    // of each round.
    float _rate = 10, _duration = 5;
    std::vector<float> _bursts;
    bool _isLooping = true, _isPreWarmed = false, _isPlayedWhenShown = true;

    // Where particles start: a circle has a radius and a scale. For a box, the scale is its size; for a line, its
    // length.
    Shape _shape = Shape::Circle;
    Space _space = Space::Local;
    float _radius = 0, _spread = 0;
    Vec2 _shapeScale{1, 1};

    // How particles look and move: ranges, and lists of values that are spread evenly over a particle's life.
    Vec2 _life{1, 1}, _startSpeed, _startAngle, _startSize{20, 20}, _spin;
    Vec2 _flip;        // in degrees per second about the particle's vertical axis, like tumbling paper
    Vec2 _startSizeX;  // 0 keeps the picture's proportions
    std::vector<Color> _startColors{{}};  // each particle gets one of these
    float _gravity = 0;                   // always down on the screen, however the object is turned
    float _drag = 0;                      // how fast the air slows particles, as an exponential rate per second
    std::vector<float> _sizeOverLife{1};
    std::vector<Color> _colorOverLife{{}};

    std::vector<Particle> _flying;
    std::minstd_rand _random;
    bool _isEmitting = false;
    float _time = 0;  // seconds into the current round
    float _due = 0;   // the fraction of the next particle that is already due
    // In Local space, particles are moved only when they are needed, for example to draw or count them. Until then, the
    // time and steps to catch up on are added up here.
    double _owedTime = 0;
    int _owedSteps = 0;
};
