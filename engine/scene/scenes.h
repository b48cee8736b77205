#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

class component;
class node;

// The live tree: the scene that is shown, and beside it what survives every change of scene.
class scenes {
  public:
    static node& root();     // of the current scene; new nodes of the world go here or below
    static node& forever();  // survives

    // Loads scenes/<name>.xml over the next frames; then it replaces the current scene. A second call
    // replaces a load under way.
    static void load(std::string in_name);
    static bool is_loading();
    static float progress();  // 0 to 1
    static const std::string& current();

    static node* find_by_tag(std::string_view in_tag);  // active ones only, the current scene first
    static node* find_by_name(std::string_view in_name);

    // Grow with every change of the live tree's shape, and of a place in it, for who keeps what it made of
    // them.
    static uint32_t changes() { return changes_; }
    static uint32_t moves() { return moves_; }

    // Called by the frame loop.
    static void update();       // starts what is new, then every component's update
    static void late_update();  // after motion and layouts
    static void end_frame();    // frees what this frame destroyed, and changes the scene

    // Ends everything, survivors too.
    static void clear();

  private:
    friend class component;
    friend class node;

    struct state;
    static state& all();
    static void join_frames(component& in_component);
    static void bury(node& in_node);
    static void bury(component& in_component);
    static void destroy_later(node& in_node, float in_seconds);
    static void free_buried();

    static inline uint32_t changes_ = 1;
    static inline uint32_t moves_ = 1;
};
