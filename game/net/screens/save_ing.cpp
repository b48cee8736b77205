/*
 * Covers the screen from the start of a manual save until the server has it. set_info shows the
 * waiting text and locks the popup; event_save_to_server_succ then calls onSaved, which swaps the
 * text and unlocks it.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/pointers.h"
#include "game/app/game_event_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_network {

// Blocks the screen during a manual save.
class save_ing : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("message", txt_desc_);
        b.part("yes", btn_confirm_);
    }
    void listen() override { on(game_event_mgr::instance().event_save_to_server_succ, &save_ing::onSaved); }

    bool set_info(const args&) override {
        auto& lang = lang_mgr::instance();
        set_text(txt_desc_, format_text("{}\n{}", lang.get_text("SAVE_ING"), lang.get_text("WAIT_NOTICE")));
        // Needed on each opening, since a popup used before would still be unlocked from the last
        // save.
        set_done(false);
        return true;
    }

  private:
    void onSaved() {
        const auto& lang = lang_mgr::instance();
        // A copy, so that appending the dungeon line can't change the text held by the language
        // table.
        std::string text = lang.get_text("SAVE_SUCC");
        if (ns_scene::scene_mgr::instance().is_current_scene_dungeon_mimic())  // whose run isn't saved
            text += "\n" + lang.get_text("DUNGEON_MIMIC_SAVED");
        set_text(txt_desc_, text);
        set_done(true);
        pointers::content_changed();  // an impatient tap doesn't close it unread
    }
    // Switches the dark layer, the back button and the confirm button together, so that none of
    // them closes the popup while the save is running.
    void set_done(bool in_is) {
        set_is_hide_when_click_dark_layer(in_is);
        set_is_hide_using_back_btn(in_is);
        set_visible_obj(btn_confirm_, in_is);
    }

    ref<label> txt_desc_;
    ref<node> btn_confirm_;
};

REGISTER_COMPONENT(ns_network::save_ing);

}  // namespace ns_network
