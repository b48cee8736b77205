#pragma once
#include <string>
#include <vector>

#include "engine/scene/component.h"

class label;

namespace ns_scene_login {

class platform_login_controller;

// One title picture with its tap-to-start label and login buttons. The picture of a chapter boss shakes now
// and then; whatever should shake with it is a child of the part "bg".
class title : public component {
  public:
    static constexpr float SHAKE_IDLE_AMOUNT = 6, SHAKE_IDLE_VIBRATO = 30, SHAKE_IDLE_RANDOMNESS = 90;

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_active() override;
    void became_inactive() override;

    bool is_chapter_boss() const { return chapter_boss_ > 0; }

  private:
    routine shake_idle();
    void onSkipClick();

    int chapter_boss_ = -1;
    vec2 shake_idle_power_{0.6f, 1.2f};     // ranges
    vec2 shake_idle_duration_{0.7f, 1.6f};  // seconds
    vec2 shake_idle_rest_{1.2f, 2.5f};
    ref<node> bg_;
    ref<label> txt_touch_;
    ref<platform_login_controller> platform_login_controller_;
};

// Picks and builds the title as soon as the player's chapter is known, once for each visit of the scene.
//
//     titles="dusk lord_gloam:1"      templates in ui/title/; a number marks the boss title of that chapter
class title_controller : public component {
  public:
    static constexpr float PROB_BOSS = 0.5f;

    struct prefab_info {
        std::string name;
        int chapter_boss = -1;
    };

    void bind(binder& b) override;
    void listen() override;
    void became_active() override;

    static std::string find_name(const std::vector<prefab_info>& in_titles, int in_chapter);

  private:
    bool make_title();

    std::vector<prefab_info> prefab_info_list_;
    ref<title> title_;
};

}  // namespace ns_scene_login
