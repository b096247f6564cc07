#include "engine/animation/SkeletonPose.h"

#include "engine/drawing/Canvas.h"
#include "engine/drawing/Picture.h"

namespace {

// For a bone that hangs straight down: returns the placement of its parent, `holder`, without rotation and scale, but
// still mirrored if it was. `point`, given in the parent's coordinates, stays in place.
Affine Upright(const Affine& holder, Vec2 point) {
    bool isMirrored = holder.right.x * holder.up.y < holder.right.y * holder.up.x;
    Affine upright{{isMirrored ? -1.0f : 1.0f, 0}, {0, 1}, {}};
    upright.origin = holder.Point(point) - upright.Point(point);
    return upright;
}

}  // namespace

void SkeletonPose::Sheet::Draw(Canvas& canvas, const Affine& figure, const Color& tint) const {
    Look look;
    look.color = tint * color;
    look.isGliding = true;
    canvas.Draw(*part->picture, figure * place, part->picture->JointBox(), look);
}

SkeletonPose::SkeletonPose(Shared<const SkeletonData> data, std::string skin)
    : _data(std::move(data)), _skin(std::move(skin)) {
    if (!_data) return;
    for (size_t slot = 0; slot < _data->Slots().size(); slot++)
        _restParts.push_back(_data->FindPart(int(slot), _skin, ""));
    Rest();
}

void SkeletonPose::Rest() {
    if (!_data) return;
    ResetJoints();
    PlaceSheets();
}

void SkeletonPose::Apply(const SkeletonAnimation& animation, float time) {
    if (!_data) return;
    ResetJoints();
    for (const auto& track : animation.turns) _joints[track.target].angle += SkeletonValueAt<float>(track.keys, time);
    for (const auto& track : animation.moves) _joints[track.target].place += SkeletonValueAt<Vec2>(track.keys, time);
    for (const auto& track : animation.scales) {
        auto& scale = _joints[track.target].scale;
        scale = scale * SkeletonValueAt<Vec2>(track.keys, time);
    }
    for (const auto& track : animation.colors) {
        auto& color = _fillings[track.target].color;
        color = color * SkeletonValueAt<Color>(track.keys, time);
    }
    for (const auto& track : animation.looks) {
        auto key = std::find_if(track.keys.rbegin(), track.keys.rend(), [&](auto& key) { return key.time <= time; });
        if (key == track.keys.rend()) continue;
        _fillings[track.target].part =
            key->value == "none" ? nullptr : _data->FindPart(track.target, _skin, key->value);
    }
    for (const auto& order : animation.orders) {
        if (order.time > time) break;
        if (order.slot < 0)
            _order = _data->DrawingOrder();
        else
            SkeletonData::Lift(_order, order.slot, order.above);
    }
    PlaceSheets();
}

Rect SkeletonPose::Bounds() const {
    Rect bounds;
    for (const Sheet& sheet : _sheets) {
        if (_data->Slots()[sheet.part->slot].isSolid)
            bounds.Include(sheet.place.Bounds(sheet.part->picture->JointBox()));
    }
    return bounds;
}

void SkeletonPose::ResetJoints() {
    _joints.clear();
    for (const auto& bone : _data->Bones()) _joints.push_back({bone.place, bone.angle, bone.scale});
    _fillings.clear();
    for (size_t slot = 0; slot < _restParts.size(); slot++)
        _fillings.push_back({_restParts[slot], _data->Slots()[slot].color});
    _order = _data->DrawingOrder();
}

void SkeletonPose::PlaceSheets() {
    _bones.clear();
    for (size_t i = 0; i < _joints.size(); i++) {
        const Joint& joint = _joints[i];
        const auto& bone = _data->Bones()[i];
        Affine place = Affine::Compose(joint.place, {0, 0, joint.angle}, joint.scale);
        if (bone.parent < 0)
            _bones.push_back(place);
        else if (bone.isHanging)
            _bones.push_back(Upright(_bones[bone.parent], joint.place) * place);
        else
            _bones.push_back(_bones[bone.parent] * place);
    }
    _sheets.clear();
    for (int slot : _order) {
        const auto& [part, color] = _fillings[slot];
        if (!part || color.a <= 0) continue;
        _sheets.push_back({part, _bones[_data->Slots()[slot].bone], color});
    }
}
