/*
 * Handles the popup in front of a run. A click on start has to pass the play check and the check
 * for an empty party; a lineup without a bonus then needs a confirmed warning before do_enter
 * starts the run.
 */
#include "engine/scene/binder.h"
#include "engine/ui/button.h"
#include "game/modes/dungeons/hub/screens/dungeon_popups.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/dungeons/mimic/util_attribute.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_dungeon_mimic::enter {

// Starts a run, after a warning when the lineup earns no bonus.
class dungeon_mimic_enter : public ns_dungeon::enter_abstract {
  public:
    bool set_info(const args& in_args) override {
        // A click is still handled when every floor is cleared: is_play_enable then refuses it
        // with the DUNGEON_CLEAR_ALL notice.
        btn_start_->set_gray(dungeon_mimic_info_mgr::instance().is_stage_max());
        return enter_abstract::set_info(in_args);
    }

  private:
    void onStartClick() override {
        const int stage = dungeon_mimic_info_mgr::instance().stage();
        if (did_click() || !dungeon_mimic_mgr::instance().is_play_enable(stage, true)) return;
        if (!check_party_not_empty()) return;
        if (util_attribute::calc_bonus_ratio() > 0) return do_enter();
        ns_popup::popup_mgr::instance().show_common_confirm_popup("@WARNING", "@WARNING_BONUS_ZERO", *this,
                                                                  do_enter, "@ENTER");
    }

    // The scene closes this popup when the run starts.
    static void do_enter() {
        // The warning may have been open for a while, so the floor is read afresh, and enter_game
        // repeats the play check.
        dungeon_mimic_mgr::instance().enter_game(dungeon_mimic_info_mgr::instance().stage());
    }
};

REGISTER_COMPONENT(ns_dungeon_mimic::enter::dungeon_mimic_enter);

}  // namespace ns_dungeon_mimic::enter
