/*
 * Poses the bones of a figure from its playing clips and paints a picture per slot. advance()
 * moves the state on and lets it fill pose_, lay_bones() turns the pose into one transform per
 * bone and sorts the slots, and paint() and contains() read the result. set_figure() resets what
 * depends on the figure, so that worn_, order_ and the drawings of the pose have one entry per
 * slot of data_.
 */
#include "engine/motion/skeleton.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "engine/base/clocks.h"
#include "engine/motion/moving_list.h"
#include "engine/render/painter.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"

REGISTER_COMPONENT(skeleton);
REGISTER_ELEMENT("figure", "rectangle skeleton");

moving_list<skeleton>& skeleton::all() {
    static auto& one = *new moving_list<skeleton>;
    return one;
}

void skeleton::bind(binder& b) {
    drawable::bind(b);
    b.value("flipped", is_flipped_);
    const skeleton_data* figure = nullptr;
    // The figure comes before the skin, because set_figure() clears the skin and set_skin() looks
    // its name up in the figure.
    if (b.asset("figure", figure)) set_figure(figure);
    b.value("plays", first_);
    std::string skin;
    if (b.value("skin", skin)) set_skin(skin);
}

void skeleton::became_active() {
    all().add(*this);
    // A figure that still has a current clip goes on with that one.
    if (state_ && !state_->current() && !first_.empty()) play(first_);
}

void skeleton::set_figure(const skeleton_data* in_data) {
    // Kept until the next advance(), as this may be called from within the old state's own
    // advance().
    if (state_) former_.push_back(std::move(state_));
    data_ = in_data;
    skin_ = -1;
    pose_ = {};
    worn_.clear();
    order_.clear();
    if (data_) {
        state_ = std::make_unique<skeleton_state>(*data_);
        pose_.values = data_->rest();
        worn_.assign(data_->slots().size(), 0);
        pose_.drawings = worn_;
        order_.resize(worn_.size());
        std::iota(order_.begin(), order_.end(), 0);
    }
    lay_bones();
}

skeleton_state::entry* skeleton::play(std::string_view in_clip) {
    const auto* found = data_ ? data_->find_animation(in_clip) : nullptr;
    return found ? play(in_clip, found->what->is_loop) : nullptr;
}

skeleton_state::entry* skeleton::play(std::string_view in_clip, bool in_is_loop, float in_mix) {
    return state_ ? state_->play(in_clip, in_is_loop, in_mix) : nullptr;
}

float skeleton::length(std::string_view in_clip) const {
    const auto* found = data_ ? data_->find_animation(in_clip) : nullptr;
    return found ? found->what->length : 0;
}

void skeleton::set_flipped(bool in_is) {
    if (in_is == is_flipped_) return;
    is_flipped_ = in_is;
    lay_bones();
}

bool skeleton::show(std::string_view in_slot, std::string_view in_drawing) {
    int slot = data_ ? data_->find_slot(in_slot) : -1;
    if (slot < 0) return false;
    auto& drawings = data_->slots()[static_cast<size_t>(slot)].drawings;
    auto found =
        std::find_if(drawings.begin(), drawings.end(), [&](auto& each) { return each.name == in_drawing; });
    // An unknown drawing gives -1, which empties the slot and still returns true.
    int drawing = found == drawings.end() ? -1 : static_cast<int>(found - drawings.begin());
    // worn_ goes into each later pose; pose_ is changed too, so that the drawing shows before the
    // next advance().
    worn_[static_cast<size_t>(slot)] = pose_.drawings[static_cast<size_t>(slot)] = drawing;
    repaint();
    return true;
}

bool skeleton::set_skin(std::string_view in_name) {
    int found = data_ ? data_->find_skin(in_name) : -1;
    // An unknown name keeps the present skin, while an empty one that isn't found removes it.
    if (found < 0 && !in_name.empty()) return false;
    skin_ = found;
    repaint();
    return true;
}

vec2 skeleton::bone_position(int in_bone) const {
    bool is_known = in_bone >= 0 && in_bone < static_cast<int>(bones_.size());
    return is_known ? body().to_world(bones_[static_cast<size_t>(in_bone)].origin) : body().world_position();
}

void skeleton::advance() {
    former_.clear();
    event_update.raise(*this);
    // state_ is tested again, since code run during its advance() may have taken the figure away.
    if (!state_ || !state_->advance(clocks::frame_time()) || !state_) return;
    state_->pose(worn_, pose_);
    lay_bones();
}

void skeleton::lay_bones() {
    repaint();
    bones_.clear();
    if (!data_) return;
    const rectangle* rect = body().rect();
    float size = rect ? 1 : 1 / CANVAS_UNITS_OF_WORLD;
    vec2 floor = rect ? vec2{rect->local_area().center().x, rect->local_area().y} : vec2{};
    transform top{{is_flipped_ ? -size : size, 0}, {0, size}, floor};
    const float* value = pose_.values.data();
    // Parents must come before their children in the data, as a child reads its parent's finished
    // transform.
    for (auto& each : data_->bones()) {
        constexpr float TO_RADIANS = 3.14159265f / 180;
        // A bone has an offset from its place, an angle in degrees, and a scale for each axis. At
        // 90 degrees with scales 2 and 3, the axes become (0, 2) and (-3, 0).
        float turned_x = std::cos(value[2] * TO_RADIANS), turned_y = std::sin(value[2] * TO_RADIANS);
        transform own{{turned_x * value[3], turned_y * value[3]},
                      {-turned_y * value[4], turned_x * value[4]},
                      each.place + vec2{value[0], value[1]}};
        bones_.push_back((each.parent < 0 ? top : bones_[static_cast<size_t>(each.parent)]) * own);
        value += skeleton_data::BONE_VALUES;
    }
    // Clips can change the draw order of slots.
    auto order_of = [&](int in_slot) { return value[in_slot * skeleton_data::SLOT_VALUES + 4]; };
    // value now points past the bones to the numbers of the slots, where the fifth is a shift in
    // draw order. Slot 1 shifted by 2 ties with an unshifted slot 3; the smaller shift lies below,
    // so slot 1 is painted over slot 3.
    auto lies_below = [&](int a, int b) {
        float high_a = order_of(a) + static_cast<float>(a), high_b = order_of(b) + static_cast<float>(b);
        return high_a < high_b || (high_a == high_b && order_of(a) < order_of(b));
    };
    // order_ keeps the previous order, so it needs sorting only after a change.
    if (!std::is_sorted(order_.begin(), order_.end(), lies_below))
        std::sort(order_.begin(), order_.end(), lies_below);
}

const skeleton_data::drawing* skeleton::shown(size_t in_slot) const {
    int place = pose_.drawings[in_slot];
    if (place < 0) return nullptr;
    const auto& found = data_->slots()[in_slot].drawings[static_cast<size_t>(place)];
    if (skin_ < 0) return &found;
    // A skin replaces drawings by slot and name; a drawing that it doesn't list stays as it is.
    for (auto& each : data_->skins()[static_cast<size_t>(skin_)].changes) {
        if (each.slot == static_cast<int>(in_slot) && each.other.name == found.name) return &each.other;
    }
    return &found;
}

void skeleton::paint(painter& p) {
    if (!data_) return;
    // The numbers of the slots follow those of all bones: four for the color, then the draw order.
    const float* colors = pose_.values.data() + data_->bones().size() * skeleton_data::BONE_VALUES;
    for (int slot : order_) {
        auto place = static_cast<size_t>(slot);
        const auto* drawing = shown(place);
        const sprite* picture = drawing ? drawing->picture() : nullptr;
        const float* c = colors + slot * skeleton_data::SLOT_VALUES;
        if (!picture || c[3] <= 0) continue;
        p.picture(*picture, drawing->box(), {c[0], c[1], c[2], c[3]},
                  bones_[static_cast<size_t>(data_->slots()[place].bone)]);
    }
}

bool skeleton::contains(vec2 in_world) const {
    // A node or bone scaled to nothing has no inverse, so it can't be hit.
    if (!data_ || body().world().determinant() == 0) return false;
    vec2 here = body().to_local(in_world);
    for (size_t slot = 0; slot < order_.size(); ++slot) {
        const auto* drawing = shown(slot);
        const sprite* picture = drawing ? drawing->picture() : nullptr;
        const transform& bone = bones_[static_cast<size_t>(data_->slots()[slot].bone)];
        if (picture && bone.determinant() != 0 &&
            picture->place_in(drawing->box()).contains(bone.inverse()(here)))
            return true;
    }
    return false;
}
