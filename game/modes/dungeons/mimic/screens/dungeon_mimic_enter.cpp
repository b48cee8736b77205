#include "engine/scene/binder.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/dungeons/hub/screens/dungeon_popups.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/dungeons/mimic/util_attribute.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_dungeon_mimic::enter {

// Starts a run, after a warning when the lineup earns no bonus.
class dungeon_mimic_enter : public ns_dungeon::enter_abstract {
    void onStartClick() override {
        if (did_click()) return;
        const auto& lang = lang_mgr::instance();
        auto& popups = ns_popup::popup_mgr::instance();
        if (party_count() < 1) {
            popups.show_common_popup(lang.get_text("WARNING"),
                                     lang.get_text("STAGE_START_FAIL_SOLDIER_EMPTY"), *this,
                                     [this] { edit_lineup(); });
        } else if (util_attribute::calc_bonus_ratio() <= 0) {
            popups.show_common_confirm_popup(lang.get_text("WARNING"), lang.get_text("WARNING_BONUS_ZERO"),
                                             *this, do_enter, {}, lang.get_text("ENTER"));
        } else {
            do_enter();
        }
    }

    // The scene closes this popup when the run starts.
    static void do_enter() {
        dungeon_mimic_mgr::instance().enter_game(dungeon_mimic_info_mgr::instance().stage());
    }
};

REGISTER_COMPONENT(ns_dungeon_mimic::enter::dungeon_mimic_enter);

}  // namespace ns_dungeon_mimic::enter
