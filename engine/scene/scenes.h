#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

class component;
class node;

// The scene graph: the current scene, and a second root that survives scene changes.
class scenes {
  public:
    static node& root();     // of the current scene
    static node& forever();  // survives

    // Loads scenes/<name>.xml over the next frames and then replaces the current scene. A second call
    // replaces a pending load, and an empty name cancels it.
    static void load(std::string in_name);
    static bool is_loading();
    static float progress();  // 0 to 1
    static const std::string& current();

    static node* find_by_tag(std::string_view in_tag);  // active ones only, the current scene first
    static node* find_by_name(std::string_view in_name);

    // Version counters of the tree's structure and of its transforms, for caches.
    static uint32_t changes() { return changes_; }
    static uint32_t moves() { return moves_; }

    // Called by the frame loop.
    static void update();       // calls started() on new components, then update() on all
    static void late_update();  // after motion and layouts
    static void end_frame();    // frees what this frame destroyed, and changes the scene

    // Destroys both roots.
    static void clear();

  private:
    friend class component;
    friend class node;

    struct state;
    static state& all();
    static void join_frames(component& in_component);
    static void queue_free(node& in_node);
    static void queue_free(component& in_component);
    static void destroy_later(node& in_node, float in_seconds);
    static void free_queued();

    static inline uint32_t changes_ = 1;
    static inline uint32_t moves_ = 1;
};
