#include "engine/scene/binder.h"
#include "engine/ui/button.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/dungeons/hub/screens/dungeon_popups.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/modes/dungeons/tower/util_result.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_dungeon_vell::enter {

// Starts a try, or a sweep once the top floor is cleared. Both need four soldiers, and warn that they use
// them up.
class dungeon_vell_enter : public ns_dungeon::enter_abstract {
  public:
    bool set_info(const args& in_args) override {
        is_sweep_ = util_sweep::is_sweep_mode();
        set_text(btn_start_, lang_mgr::instance().get_text(is_sweep_ ? "SWEEP2" : "CHALLENGE_DO"));
        return enter_abstract::set_info(in_args);
    }

  private:
    void onStartClick() override {
        if (did_click()) return;
        if (party_count() < dungeon_vell_enum::PARTY_COUNT) {
            ns_notice::notice_mgr::instance().show_error_notice("DUNGEON_VELL_PARTY_NEED_MORE");
            return edit_lineup();
        }
        const auto& lang = lang_mgr::instance();
        const std::string& title = lang.get_text(is_sweep_ ? "SWEEP" : "ENTER");
        ns_popup::popup_mgr::instance().show_common_confirm_popup(
            title, lang.get_text(is_sweep_ ? "DUNGEON_VELL_SWEEP_WARNING" : "DUNGEON_VELL_ENTER_WARNING"),
            *this, [this] { onConfirm(); }, title);
    }

    void onConfirm() {
        if (is_sweep_)
            do_sweep();
        else
            do_enter();
    }

    // The scene closes this popup in the next frame.
    void do_enter() {
        if (dungeon_vell_mgr::instance().enter_game(dungeon_vell_info_mgr::instance().floor()))
            set_did_click(true);
    }

    void do_sweep() {
        if (util_sweep::do_sweep())
            ns_popup::popup_mgr::instance().hide_all(
                {ns_popup::popup_enum::index::DUNGEON_VELL_LOBBY, popup_index()});
        else
            set_info({});  // a new season may have begun meanwhile
    }

    bool is_sweep_ = false;
};

REGISTER_COMPONENT(ns_dungeon_vell::enter::dungeon_vell_enter);

}  // namespace ns_dungeon_vell::enter
