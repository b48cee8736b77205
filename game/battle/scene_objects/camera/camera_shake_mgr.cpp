/*
 * Runs at most one shake per node and keeps each in items_. A request passes the checks in shake,
 * ends the node's earlier shake and adds an entry; shake_internal then starts the tween, at once
 * or when the delay routine resumes. An entry outlives its finished tween and goes when its node
 * is shaken again, stopped or found gone.
 */
#include "game/battle/scene_objects/camera/camera_shake_mgr.h"

#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_camera::camera_shake_mgr)

namespace ns_camera {

namespace {

constexpr float SHAKE_STRENGTH_MAX = 2;
constexpr int SHAKE_VIBRATO_MIN = 10, SHAKE_VIBRATO_MAX = 500;
constexpr float SHAKE_RANDOMNESS_DEGREES = 90;
constexpr float BOSS_IDLE_AMOUNT_PER_POWER = 0.07f;
constexpr float BOSS_IDLE_AMOUNT_MAX = 0.045f;  // more would make the screen flicker during a story
constexpr int BOSS_IDLE_VIBRATO = 30;

}  // namespace

bool camera_shake_mgr::shake(node* in_node, const options& in_options) {
    if (!in_node || in_options.amount <= 0 || in_options.time <= 0) return false;
    if (ns_battle::battle_info_mgr::instance().is_battle_skip_ing()) return false;
    if (!in_options.is_force && ns_popup::popup_mgr::instance().is_show_anything()) return false;

    stop_shake(in_node);
    std::erase_if(items_, [](const shaken& in_item) { return !in_item.target; });
    // The entry must exist before shake_internal runs, which looks it up by node and does nothing
    // without it.
    items_.push_back({.target = in_node});
    if (in_options.delay > 0)
        items_.back().pending = start(shake_after_delay(in_node, in_options));
    else
        shake_internal(in_node, in_options);
    return true;
}

bool camera_shake_mgr::shake_main(const options& in_options) {
    return shake(camera_mgr::instance().obj_camera_parent_shake(), in_options);
}

bool camera_shake_mgr::shake_parent(const options& in_options) {
    return shake(camera_mgr::instance().obj_camera_parent(), in_options);
}

bool camera_shake_mgr::shake_boss_idle(float in_power, float in_time) {
    // Power 0.5 gives 0.035, while power 1 would give 0.07 and is held at 0.045.
    return shake_parent({.amount = std::min(in_power * BOSS_IDLE_AMOUNT_PER_POWER, BOSS_IDLE_AMOUNT_MAX),
                         .time = in_time,
                         .vibrato = BOSS_IDLE_VIBRATO,
                         .is_force = true});
}

// Takes both arguments by value, as the caller's options may be gone when the wait ends; the ref
// shows whether the node still exists.
routine camera_shake_mgr::shake_after_delay(ref<node> in_node, options in_options) {
    co_await real_seconds(in_options.delay);
    if (in_node) shake_internal(in_node.get(), in_options);
}

void camera_shake_mgr::shake_internal(const node* in_node, const options& in_options) {
    auto item =
        std::ranges::find_if(items_, [&](const shaken& in_item) { return in_item.target == in_node; });
    if (item == items_.end()) return;
    // Weaker in a close-up, whose large shapes would make half of the screen flicker.
    const float zoom = std::min(camera_mgr::instance().orthographic_size_scale(), 1.0f);
    // The cap comes before the zoom: an amount of 3 becomes 2, and at scale 0.5 that leaves 2 *
    // 0.25 = 0.5. The scale is read when the shake starts, not when it was requested.
    const float strength = std::min(in_options.amount * amount_multiply_, SHAKE_STRENGTH_MAX) * zoom * zoom;
    const int vibrato = std::clamp(in_options.vibrato, SHAKE_VIBRATO_MIN, SHAKE_VIBRATO_MAX);
    item->running = tween::shake(item->target, strength, in_options.time)
                        .vibrato(static_cast<float>(vibrato))
                        .randomness(SHAKE_RANDOMNESS_DEGREES);
}

bool camera_shake_mgr::stop_shake(const node* in_node) {
    auto item =
        std::ranges::find_if(items_, [&](const shaken& in_item) { return in_item.target == in_node; });
    if (!in_node || item == items_.end()) return false;
    // A shake still waiting is cancelled too, or it would start after the stop.
    stop(item->pending);
    item->running.complete();  // which leaves the node at rest
    items_.erase(item);
    return true;
}

// Ends whatever shakes the outer parent, including a shake_parent call, because both use the same
// node.
bool camera_shake_mgr::stop_shake_boss_idle() {
    return stop_shake(camera_mgr::instance().obj_camera_parent());
}

bool camera_shake_mgr::stop_shake_all() {
    // Entries of finished shakes count as well, so true doesn't prove that something was still
    // moving.
    const bool had_any = !items_.empty();
    for (auto& each : items_) {
        stop(each.pending);
        each.running.complete();
    }
    items_.clear();
    return had_any;
}

}  // namespace ns_camera
