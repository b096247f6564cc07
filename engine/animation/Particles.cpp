#include "engine/animation/Particles.h"

#include <numbers>

#include "engine/drawing/Canvas.h"
#include "engine/drawing/Picture.h"
#include "engine/drawing/Pictures.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"

namespace {

constexpr size_t maxParticles = 5000;  // limits the cost of a mistake in a template
constexpr float maxPreWarmSeconds = 60;
// Effects that are pre-warmed in the same frame share this number of steps. Each step moves one particle or checks one
// burst.
constexpr size_t maxPreWarmSteps = 2'000'000;
size_t preWarmSteps = 0;
uint64_t preWarmFrame = 0;  // the frame in which they were taken
constexpr float radiansPerDegree = std::numbers::pi_v<float> / 180;

unsigned made = 0;

// Kept between frames to reuse their memory.
std::vector<Canvas::Corner> corners;
std::vector<int> order;

Vec2 Direction(float degrees) {
    return {std::cos(degrees * radiansPerDegree), std::sin(degrees * radiansPerDegree)};
}

template <class T>
T At(const std::vector<T>& values, float share) {
    float place = std::clamp(share, 0.0f, 1.0f) * static_cast<float>(values.size() - 1);
    auto index = static_cast<size_t>(place);
    if (index + 1 >= values.size()) return values.back();
    return Mix(values[index], values[index + 1], place - static_cast<float>(index));
}

template <class T>
void EnsureNotEmpty(std::vector<T>& values, T value) {
    if (values.empty()) values.push_back(value);
}

}  // namespace

// Each effect has its own random numbers, but with the same seed in every run, so that the same steps give the same
// frames.
Particles::Particles() : _random(++made) {
    SetSize({});  // without a size, effects don't count when windows and lists measure their content
}

void Particles::Fields(FieldReader& fields) {
    UIWidget::Fields(fields);
    std::string picture;
    fields("picture", picture);
    if (!picture.empty()) _picture = Pictures::Get(picture);
    if (_picture && _picture->Size().y > 0) _proportion = _picture->Size().x / _picture->Size().y;

    fields("rate", _rate);
    fields("duration", _duration);
    fields("bursts", _bursts);
    fields("loop", _isLooping);
    fields("preWarm", _isPreWarmed);
    fields("playWhenShown", _isPlayedWhenShown);

    fields("shape", _shape);
    fields("space", _space);
    fields("radius", _radius);
    fields("spread", _spread);
    fields("shapeScale", _shapeScale);

    fields("life", _life);
    fields("startSpeed", _startSpeed);
    fields("startAngle", _startAngle);
    fields("startSize", _startSize);
    fields("startSizeX", _startSizeX);
    fields("startColors", _startColors);
    fields("spin", _spin);
    fields("flip", _flip);
    fields("gravity", _gravity);
    fields("drag", _drag);
    fields("sizeOverLife", _sizeOverLife);
    fields("colorOverLife", _colorOverLife);

    _duration = std::max(_duration, 0.01f);
    _life.y = std::max(_life.y, 0.0f);
    EnsureNotEmpty(_startColors, {});
    EnsureNotEmpty(_sizeOverLife, 1.0f);
    EnsureNotEmpty(_colorOverLife, {});
}

void Particles::Play() {
    CatchUp();
    _isEmitting = true;
    _time = _due = 0;
    constexpr float stepTime = 1 / 30.0f;
    const float warmed = _isPreWarmed ? std::min(_duration, maxPreWarmSeconds) : 0;
    if (std::exchange(preWarmFrame, Time::Frame()) != Time::Frame()) preWarmSteps = 0;
    for (float time = 0; time < warmed && preWarmSteps < maxPreWarmSteps; time += stepTime) {
        Advance(stepTime);
        preWarmSteps += 1 + _bursts.size() + _flying.size();
    }
}

void Particles::Stop() {
    CatchUp();
    _isEmitting = false;
}

void Particles::Clear() {
    CatchUp();
    _flying.clear();
}

bool Particles::IsAlive() {
    return Count() > 0 || _isEmitting;
}

size_t Particles::Count() {
    CatchUp();
    return _flying.size();
}

void Particles::Skip(float seconds) {
    _owedTime += seconds;
    _owedSteps += static_cast<int>(std::ceil(seconds * 60));
}

void Particles::Enabled() {
    if (!_isPlayedWhenShown) return;
    _owedTime = _owedSteps = 0;
    Clear();
    Play();
}

void Particles::Animate() {
    _owedTime += Time::Delta();
    ++_owedSteps;
    // In World space, new particles start from where the object is in this frame, which is known only now.
    if (_space == Space::World) CatchUp();
}

void Particles::CatchUp() {
    if (_owedSteps == 0) return;
    int steps = std::exchange(_owedSteps, 0);
    const auto step = static_cast<float>(std::exchange(_owedTime, 0) / steps);
    if (step <= 0) return;

    // Particles that started longer ago than the longest life are gone by now, so simulate only the last steps. For the
    // steps before them, only the position within the round has to be updated.
    if (const float needed = std::ceil(_life.y / step) + 1; needed < static_cast<float>(steps)) {
        _flying.clear();
        _time += step * (static_cast<float>(steps) - needed);
        _isEmitting = _isEmitting && (_isLooping || _time < _duration);
        _time = std::fmod(_time, _duration);
        steps = static_cast<int>(needed);
    }
    while (steps-- > 0) Advance(step);
}

void Particles::Advance(float seconds) {
    Move(seconds);
    Emit(seconds);
}

void Particles::Move(float seconds) {
    if (_flying.empty()) return;
    const Affine& world = Object().World();
    Vec2 pull{0, -_gravity * seconds * world.up.Length()};
    if (_space == Space::Local) pull = world.Inverse().Direction(pull);

    float kept = std::exp(-_drag * seconds);

    // Remaining particles move forward in the list, which keeps their drawing order.
    auto place = _flying.begin();
    for (Particle& particle : _flying) {
        particle.age += seconds;
        if (particle.age >= particle.life) continue;
        particle.velocity = particle.velocity * kept + pull;
        particle.position += particle.velocity * seconds;
        particle.angle += particle.spin * seconds;
        particle.flip += particle.flipSpeed * seconds;
        *place++ = particle;
    }
    _flying.erase(place, _flying.end());
}

void Particles::Emit(float seconds) {
    while (_isEmitting && seconds > 0) {
        float step = std::min(seconds, _duration - _time), end = _time + step;
        for (size_t i = 0; i + 1 < _bursts.size(); i += 2) {
            if (_bursts[i] < _time || _bursts[i] >= end) continue;
            float age = seconds - (_bursts[i] - _time);
            for (float count = _bursts[i + 1]; count >= 1 && _flying.size() < maxParticles; --count) Add(age);
        }
        _due = std::min(_due + _rate * step, static_cast<float>(maxParticles));
        for (; _due >= 1; --_due) Add(seconds - step + (_due - 1) / _rate);

        seconds -= step;
        _time = end;
        if (_time < _duration) return;
        _time = 0;
        _isEmitting = _isLooping;
    }
}

void Particles::Add(float age) {
    if (_flying.size() >= maxParticles) return;
    Particle particle;
    Vec2 direction = Direction(90 + Random({-_spread, _spread}));
    if (_shape == Shape::Circle) {
        direction = Direction(Random({0, 360}));
        particle.position = direction * (_radius * std::sqrt(Random({0, 1}))) * _shapeScale;
    } else {
        particle.position = _shapeScale * Vec2{Random({-0.5f, 0.5f}), _shape == Shape::Box ? Random({-0.5f, 0.5f}) : 0};
    }
    particle.velocity = direction * Random(_startSpeed);
    particle.angle = Random(_startAngle);
    particle.spin = Random(_spin);
    particle.flipSpeed = Random(_flip);
    particle.flip = particle.flipSpeed == 0 ? 0 : Random({0, 360});
    particle.age = age;
    particle.life = Random(_life);
    particle.color = _startColors[_random() % _startColors.size()];
    float size = Random(_startSize), sizeX = Random(_startSizeX);
    particle.size = {sizeX > 0 ? sizeX : size * _proportion, size};

    if (_space == Space::World) {
        const Affine& world = Object().World();
        particle.position = world.Point(particle.position);
        particle.velocity = world.Direction(particle.velocity);
        particle.size = particle.size * Vec2{world.right.Length(), world.up.Length()};
        particle.angle += std::atan2(world.right.y, world.right.x) / radiansPerDegree;
    }
    particle.position += particle.velocity * age;
    _flying.push_back(particle);
}

float Particles::Random(Vec2 range) {
    return Mix(range.x, range.y, static_cast<float>(_random() >> 7) / (1 << 24));
}

void Particles::Draw(Canvas& canvas, const Color& color) {
    if (!_picture || Count() == 0) return;
    corners.clear();
    order.clear();

    // The canvas chooses the picture's resolution by the size of the first triangle, so start with an invisible one
    // whose size doesn't change.
    float full = std::max(_startSize.y, _startSizeX.y) * std::max(1.0f, _sizeOverLife[_sizeOverLife.size() / 2]);
    Color unseen{0, 0, 0, 0};
    corners.insert(corners.end(), {{{}, {0, 0}, unseen}, {{full, 0}, {1, 0}, unseen}, {{0, full}, {0, 1}, unseen}});
    order.insert(order.end(), {0, 1, 2});

    for (const Particle& particle : _flying) {
        float share = particle.age / particle.life;
        Color shade = color * particle.color * At(_colorOverLife, share);
        Vec2 half = particle.size * (At(_sizeOverLife, share) / 2), turn = Direction(particle.angle);
        // Like paper, a tumbling particle still shows as a thin line when it is seen edge-on.
        half.x *= std::max(std::abs(std::cos(particle.flip * radiansPerDegree)), 0.15f);
        Vec2 right = turn * half.x, up = Vec2{-turn.y, turn.x} * half.y;
        int first = static_cast<int>(corners.size());
        corners.push_back({particle.position - right - up, {0, 0}, shade});
        corners.push_back({particle.position + right - up, {1, 0}, shade});
        corners.push_back({particle.position + right + up, {1, 1}, shade});
        corners.push_back({particle.position - right + up, {0, 1}, shade});
        for (int corner : {0, 1, 2, 0, 2, 3}) order.push_back(first + corner);
    }
    canvas.DrawMesh(*_picture, _space == Space::World ? Affine{} : Object().World(), corners, order);
}
