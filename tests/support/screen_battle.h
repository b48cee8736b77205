#pragma once
#include <string_view>

#include "game/app/scenes/scene_index.h"
#include "game/battle/scene_objects/backgrounds/bg_enum.h"
#include "tests/support/headless_battle.h"

// A headless_battle with the battle scene's views: camera, background, monsters, cards and boss bars.
class screen_battle : public headless_battle {
  public:
    explicit screen_battle(world& inout_world, scene_index in_scene = scene_index::GAME);
    ~screen_battle() override;

    // Replaces a content file until the test ends. Skeletons and clips are cached by path, so name them
    // apart.
    static void put(std::string in_path, std::string in_text);

    // Builds the scene, in place of the last one, with these extra widgets on its HUD.
    void show(std::string_view in_widgets = {},
              ns_bg::bg_enum::index in_bg = ns_bg::bg_enum::index::STAGE_CH_1);
    void leave();                                             // as a scene change does
    void meet(const std::vector<monster>& in_monsters = {});  // makes the teams and waits for the reveal
    void meet_chapter_boss(int in_chapter);                   // in its own room; calls show()

    void add_hp_to_all();  // enough to outlast a test, and little enough for every hit to show

    // Plays frames until the condition holds; false after the given real seconds.
    bool play_until(const std::function<bool()>& in_condition, float in_limit_sec = 30);

  private:
    ref<node> scene_;
};
