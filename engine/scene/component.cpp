/*
 * Takes a component through its life on a node: one set-up, then waking and sleeping, then
 * removal. refresh_active() compares the wanted state with the current one and runs the hooks only
 * on a difference, so the other methods change a flag and call it. Set-up has to come first, since
 * a component that isn't set up doesn't wake.
 */
#include "engine/scene/component.h"

#include <algorithm>

#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"

component::~component() = default;

void component::update() { has_update_ = false; }
void component::late_update() { has_late_update_ = false; }

void component::set_enabled(bool in_is_enabled) {
    is_enabled_ = in_is_enabled;
    refresh_active();
}

void component::set_up() {
    if (is_set_up_ || is_gone()) return;
    is_set_up_ = true;
    init();
    if (!is_gone()) listen();
}

void component::refresh_active() {
    bool is_to_wake = is_set_up_ && is_enabled_ && body_->is_active() && !is_gone();
    if (is_to_wake == is_awake()) return;
    ++scenes::changes_;
    if (is_to_wake) {
        wake();
        scenes::join_frames(*this);
        became_active();
    } else {
        sleep();
        became_inactive();
    }
}

void component::destroy() {
    if (is_gone() || body_->is_leaving_) return;
    // Sleeping first lets became_inactive() run while the component is still attached to its node.
    is_enabled_ = false;
    refresh_active();
    if (is_gone()) return;  // a hook already changed it
    if (body_->rect_ == this) body_->rect_ = nullptr;
    std::erase(body_->components_, this);
    forget();
    scenes::queue_free(*this);
}

void component::offer_action(std::string_view in_name, std::function<void(const action_call&)> in_call) {
    actions_.push_back({in_name, std::move(in_call)});
}

bool component::act(std::string_view in_name, const action_call& in_call) {
    for (size_t i = 0; i < actions_.size(); ++i) {
        if (actions_[i].name != in_name) continue;
        actions_[i].call(in_call);
        return true;
    }
    return false;
}
