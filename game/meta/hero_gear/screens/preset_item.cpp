// A button that chooses one jewel preset, and is marked while that one is in use.
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/scenes/scene_index.h"
#include "game/core/node_helpers.h"
#include "game/meta/hero_gear/sockets/jewel_preset_mgr.h"

namespace ns_jewel_preset {

// A click only stores the choice and draws nothing. The mark is set in refresh, on event_select
// and on activation, where each button compares its own number with the current preset.
class preset_item : public component {
  public:
    void bind(binder& b) override {
        b.value("preset", preset_);
        b.part("txt_num", txt_num_);
        b.part("selected", game_obj_select_);
        b.action("onPresetClick", &preset_item::onClick);
    }
    // Presets count from 0 but are labelled from 1, so preset 0 shows "1".
    void init() override { set_text(txt_num_, std::to_string(preset_ + 1)); }
    void listen() override { on(jewel_preset_mgr::instance().event_select, &preset_item::refresh); }
    void became_active() override { refresh(); }

  private:
    // Reading and storing the choice must name the same scene, or the mark could follow a
    // different choice.
    static constexpr auto SCENE = ns_scene::scene_enum::index::GAME;

    void refresh() {
        set_visible_obj(game_obj_select_,
                        preset_ == jewel_preset_info_mgr_my::instance().get_current_preset(SCENE));
    }
    void onClick() { jewel_preset_info_mgr_my::instance().set_current_preset(SCENE, preset_, true); }

    int preset_ = 0;
    ref<label> txt_num_;
    ref<node> game_obj_select_;
};
REGISTER_COMPONENT(ns_jewel_preset::preset_item);

}  // namespace ns_jewel_preset
