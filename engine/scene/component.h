#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/owner.h"
#include "engine/base/vec.h"

class binder;
class node;

// The arguments of an action. An action may also take none.
struct action_call {
    node* sender = nullptr;
    float number = 0;       // a slider's value, a tab's position, a number in an animation's event
    std::string_view text;  // what was typed; the text of an animation's event
    vec2 place;             // of a touch, in the world
};

// The base of all node behaviour. The engine calls these hooks in this order; none needs to call its base
// unless it says so:
//
//     bind(b)            binds its template's parts and attributes; calls its base's bind first
//     init()             once, during instantiation, children first, also on hidden nodes
//     listen()           once, right after: subscribes to events, received while it is active
//     became_active()    every time
//     started()          once, before its first frame
//     update()           every frame while active
//     late_update()      the same, after motion and layouts
//     became_inactive()  every time; its routines have ended by then
//     destroyed()        once
class component : public owner {
  public:
    ~component() override;

    node& body() const { return *body_; }
    bool is_enabled() const { return is_enabled_; }
    void set_enabled(bool in_is_enabled);
    // Removes only this component.
    void destroy();

    virtual void bind(binder&) {}
    virtual void init() {}
    virtual void listen() {}
    virtual void became_active() {}
    virtual void started() {}
    virtual void update();
    virtual void late_update();
    virtual void became_inactive() {}
    virtual void destroyed() {}

    virtual void resized() {}           // its rectangle's size changed
    virtual void children_changed() {}  // added, removed, shown, hidden or reordered
    virtual void measure_changed() {}   // a preferred size or a child's size changed

    // What a player reads from it: a label's text, a slider's number, "on" or "off". Tests and play files
    // check it.
    virtual std::string readable_text() const { return {}; }

    // Makes a method callable from templates by name; normally done through binder::action.
    void offer_action(std::string_view in_name, std::function<void(const action_call&)> in_call);
    bool act(std::string_view in_name, const action_call& in_call);

    // A tag for the renderer's tree walk, which is faster than dynamic_cast.
    enum class role : uint8_t { OTHER, DRAWABLE, CANVAS, GROUP, MASK };
    role part_in_drawing() const { return role_; }

  protected:
    explicit component(role in_role = role::OTHER) : owner(false), role_(in_role) {}

  private:
    friend class node;
    friend class prefab;
    friend class scenes;

    struct action {
        std::string_view name;  // a literal
        std::function<void(const action_call&)> call;
    };

    void set_up();  // init and listen, once
    void refresh_active();

    node* body_ = nullptr;
    std::vector<action> actions_;
    role role_;
    bool is_enabled_ = true;
    bool is_set_up_ = false;
    bool is_started_ = false;
    bool has_update_ = true;  // cleared when the default update() runs
    bool has_late_update_ = true;
    bool is_in_updates_ = false;
    bool is_in_late_updates_ = false;
};
