#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/ref.h"
#include "engine/base/transform.h"

class component;
class rectangle;
struct action_call;

// A node of the scene graph: a parent, a transform and components.
//
// Its parent owns it. A destroyed node leaves the tree and clears its refs at once, but is freed at the end
// of the frame, so a handler may destroy the node that called it.
class node final : public referable {
  public:
    node* add_child(std::string in_name = {});  // the new child is the last and is drawn over the others

    const std::string& name() const { return name_; }
    void set_name(std::string in_name) { name_ = std::move(in_name); }
    const std::string& tag() const { return tag_; }
    void set_tag(std::string in_tag);

    // ---- the tree
    node* parent() const { return parent_; }
    // The live list: iterate a copy if callbacks may change it.
    const std::vector<node*>& children() const { return children_; }
    node* child(std::string_view in_path) const;  // "list/row"; null for none
    bool is_below(const node& in_other) const;    // also true for itself
    enum class keep : int { LOCAL, WORLD };
    void set_parent(node& in_parent, keep in_keep = keep::LOCAL);
    int order() const;             // its position among its siblings
    void set_order(int in_order);  // clamped
    void move_first() { set_order(0); }
    void move_last();

    // ---- life
    bool is_active() const { return is_active_; }  // true if it and all of its ancestors are active
    bool is_active_self() const { return is_active_self_; }
    void set_active(bool in_is_active);
    void destroy();
    void destroy_after(float in_seconds);  // of game time

    // ---- local transform
    vec2 position() const { return position_; }
    void set_position(vec2 in_position);
    float depth() const { return depth_; }  // smaller is nearer, within one layer and order
    void set_depth(float in_depth);
    vec3 angles() const { return angles_; }  // degrees, not wrapped at 360
    void set_angles(vec3 in_angles);
    void set_angle(float in_degrees) { set_angles({angles_.x, angles_.y, in_degrees}); }
    vec2 scale() const { return scale_; }
    void set_scale(vec2 in_scale);
    void set_scale(float in_scale) { set_scale(vec2{in_scale, in_scale}); }

    // ---- world transform
    const transform& world() const;
    vec2 world_position() const { return world().origin; }
    void set_world_position(vec2 in_position);
    vec2 to_world(vec2 in_local) const { return world()(in_local); }
    vec2 to_local(vec2 in_world) const { return world().inverse()(in_world); }
    // A version counter that grows whenever its world transform or rectangle may have changed.
    uint32_t moves() const { return moves_; }

    // ---- components
    template <class T>
    T& add();
    component& add(component* in_made);  // takes ownership
    template <class T>
    T* get() const;  // by its class or any base; null for none
    const std::vector<component*>& components() const { return components_; }
    template <class T>
    T* find_below() const;  // the first in tree order, including itself and inactive nodes
    template <class T>
    T* find_above() const;  // the nearest, itself included
    template <class T>
    std::vector<T*> all_below() const;
    rectangle* rect() const { return rect_; }  // null for world-space nodes
    // Called by a `measured` component whose preferred size changed; notifies the layouts that depend on it.
    void notify_measure_changed();

    // Calls the named action on the nearest component, here or above, that has it.
    bool act(std::string_view in_action, const action_call& in_call);

  private:
    friend class component;
    friend class rectangle;
    friend class scenes;
    friend class prefab;

    explicit node(std::string in_name) : name_(std::move(in_name)) {}
    ~node();

    void refresh_active();
    void mark_moved();
    void join(node& in_parent);
    void arrive();
    void drop_child(node& in_child);
    void notify_children_changed();
    void leave_world();
    void place_by_rect(vec2 in_position);

    std::string name_;
    std::string tag_;
    node* parent_ = nullptr;
    rectangle* rect_ = nullptr;
    std::vector<node*> children_;         // owned
    std::vector<component*> components_;  // owned

    vec2 position_;
    vec2 scale_{1, 1};
    vec3 angles_;
    float depth_ = 0;
    mutable transform world_;
    uint32_t moves_ = 1;
    mutable bool is_world_known_ = false;
    bool is_active_self_ = true;
    bool is_active_ = false;
    bool is_leaving_ = false;
};

#include "engine/scene/node_search.h"
