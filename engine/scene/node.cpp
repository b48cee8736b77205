/*
 * Keeps the scene tree: who is whose child, which nodes are active and where they are. A node
 * enters through join() and leaves for good through destroy(); both run hooks that may change the
 * tree again, so state is checked again after them. Active state is pushed down from the parent,
 * while world transforms are only marked as unknown down the tree and computed when asked for.
 * Changes are counted in scenes::changes_ and scenes::moves_.
 */
#include "engine/scene/node.h"

#include <algorithm>

#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"

node::~node() {
    for (component* each : components_) delete each;
    for (node* each : children_) delete each;
}

// ---- the tree

node* node::add_child(std::string in_name) {
    auto* made = new node(std::move(in_name));
    made->join(*this);
    return made;
}

void node::join(node& in_parent) {
    parent_ = &in_parent;
    in_parent.children_.push_back(this);
    arrive();
}

void node::arrive() {
    node& parent = *parent_;  // a hook may reparent this node
    // The node stays in the leaving parent's list, so it is freed with that parent.
    if (parent.is_leaving_) return leave_world();
    // Comes before the hooks in refresh_active(), which would otherwise read the old world
    // transform.
    mark_moved();
    refresh_active();
    if (rect_) rect_->follow_parent();
    parent.notify_children_changed();
}

void node::drop_child(node& in_child) {
    std::erase(children_, &in_child);
    in_child.parent_ = nullptr;
    notify_children_changed();
}

void node::notify_children_changed() {
    ++scenes::changes_;
    for (size_t i = 0; i < components_.size(); ++i) components_[i]->children_changed();
}

void node::notify_measure_changed() {
    for (node* each = this; each && each->rect_; each = each->parent_) {
        const rectangle& own = *each->rect_;  // a hook may remove it
        for (size_t i = 0; i < each->components_.size(); ++i) each->components_[i]->measure_changed();
        // A node with its own width and height is still told, but the walk ends there.
        if (own.has_own_width() && own.has_own_height()) return;
    }
}

void node::set_tag(std::string in_tag) {
    tag_ = std::move(in_tag);
    ++scenes::changes_;  // invalidates cached tag lookups
}

node* node::child(std::string_view in_path) const {
    size_t end = std::min(in_path.find('/'), in_path.size());
    for (node* each : children_) {
        // "list/row" tries the children called "list" in turn, so a second one is searched when
        // the first has no "row".
        if (each->name_ != in_path.substr(0, end)) continue;
        if (end == in_path.size()) return each;
        if (node* found = each->child(in_path.substr(end + 1))) return found;
    }
    return nullptr;
}

bool node::is_below(const node& in_other) const {
    for (const node* each = this; each; each = each->parent_) {
        if (each == &in_other) return true;
    }
    return false;
}

void node::set_parent(node& in_parent, keep in_keep) {
    // Moving a node below itself would make a cycle; is_below() also covers the node itself.
    if (is_leaving_ || in_parent.is_leaving_ || in_parent.is_below(*this)) return;
    transform before = world();
    node* former = parent_;
    if (former) std::erase(former->children_, this);
    if (in_keep == keep::WORLD) {
        // Keeps rotation about z and scale; shear is lost.
        transform kept = in_parent.world().inverse() * before;
        scale_ = kept.scale();
        // The angle comes from the x axis, so a mirrored transform is expressed by the sign of the
        // y scale.
        if (kept.determinant() < 0) scale_.y = -scale_.y;
        angles_ = {0, 0, std::atan2(kept.x_axis.y, kept.x_axis.x) * 57.29577951f};
        position_ = kept.origin;
    }
    join(in_parent);
    // Set again, because the hooks and follow_parent() in join() may have moved the node.
    if (in_keep == keep::WORLD) set_world_position(before.origin);
    if (former) former->notify_children_changed();
}

int node::order() const {
    if (!parent_) return 0;
    auto& siblings = parent_->children_;
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void node::set_order(int in_order) {
    if (!parent_) return;
    auto& siblings = parent_->children_;
    int now = order();
    int then = std::clamp(in_order, 0, static_cast<int>(siblings.size()) - 1);
    if (now == then) return;
    siblings.erase(siblings.begin() + now);
    // The index counts without the removed node: in a b c d, moving a to 2 gives b c a d.
    siblings.insert(siblings.begin() + then, this);
    parent_->notify_children_changed();
}

void node::move_last() {
    if (parent_) set_order(static_cast<int>(parent_->children_.size()) - 1);
}

// ---- life

void node::set_active(bool in_is_active) {
    if (is_active_self_ == in_is_active || is_leaving_) return;
    is_active_self_ = in_is_active;
    refresh_active();
    if (parent_) parent_->notify_children_changed();
}

void node::refresh_active() {
    bool is_to_be = is_active_self_ && parent_ && parent_->is_active_;
    if (is_to_be == is_active_) return;
    // Stored before the hooks run, since components read it through is_active().
    is_active_ = is_to_be;
    // A hook may activate, hide or rebuild anything, including this node. So each re-checks its state, and a
    // list that changed is restarted.
    auto refresh_all = [](const auto& in_list) {
        for (size_t i = 0; i < in_list.size();) {
            auto* each = in_list[i];
            each->refresh_active();
            // If a hook removed an item before this one, another stands at i and the walk restarts
            // at 0. Items done already return at once, as their state matches.
            i = i < in_list.size() && in_list[i] == each ? i + 1 : 0;
        }
    };
    refresh_all(components_);
    refresh_all(children_);
}

void node::destroy() {
    if (is_leaving_ || !parent_) return;
    is_active_self_ = false;
    refresh_active();
    if (is_leaving_) return;  // a hook already changed it
    // Marked as leaving before the parent's hooks run in drop_child(), so a hook that destroys or
    // moves it again has no effect.
    leave_world();
    parent_->drop_child(*this);
    scenes::queue_free(*this);
}

void node::leave_world() {
    is_leaving_ = true;
    for (component* each : components_) each->forget();
    // The children stay in the list and are freed by this node's destructor.
    for (node* each : children_) each->leave_world();
    forget();
}

void node::destroy_after(float in_seconds) {
    if (in_seconds <= 0)
        destroy();
    else
        scenes::destroy_later(*this, in_seconds);
}

// ---- places

void node::mark_moved() {
    // world() computes the parents first, so below an unknown node nothing is known and the walk
    // can stop. A new node, with moves_ still 1, goes through once to be counted.
    if (!is_world_known_ && moves_ > 1) return;  // then its descendants are dirty already
    is_world_known_ = false;
    ++moves_;
    ++scenes::moves_;
    for (node* each : children_) each->mark_moved();
}

const transform& node::world() const {
    if (!is_world_known_) {
        world_ = transform::made(position_, angles_, scale_);
        if (parent_) world_ = parent_->world() * world_;
        is_world_known_ = true;
    }
    return world_;
}

void node::set_position(vec2 in_position) {
    if (in_position == position_) return;
    position_ = in_position;
    mark_moved();
    if (rect_) rect_->follow_node();
}

// Like set_position(), but without calling follow_node(), so a rectangle can place its node
// without being called back.
void node::place_by_rect(vec2 in_position) {
    if (in_position == position_) return;
    position_ = in_position;
    mark_moved();
}

void node::set_depth(float in_depth) {
    if (in_depth == depth_) return;
    depth_ = in_depth;
    ++scenes::changes_;
    mark_moved();
}

void node::set_angles(vec3 in_angles) {
    if (in_angles == angles_) return;
    angles_ = in_angles;
    mark_moved();
}

void node::set_scale(vec2 in_scale) {
    if (in_scale == scale_) return;
    scale_ = in_scale;
    mark_moved();
}

void node::set_world_position(vec2 in_position) {
    set_position(parent_ ? parent_->to_local(in_position) : in_position);
}

// ---- components

component& node::add(component* in_made) {
    // The order matters: init() may use body() and rect(), and a component wakes only after
    // set-up.
    in_made->body_ = this;
    components_.push_back(in_made);
    if (auto* found = dynamic_cast<rectangle*>(in_made)) rect_ = found;
    in_made->set_up();
    in_made->refresh_active();
    return *in_made;
}

bool node::act(std::string_view in_action, const action_call& in_call) {
    for (node* each = this; each; each = each->parent_) {
        // On one node, the component added first wins.
        for (size_t i = 0; i < each->components_.size(); ++i) {
            if (each->components_[i]->act(in_action, in_call)) return true;
        }
    }
    return false;
}
