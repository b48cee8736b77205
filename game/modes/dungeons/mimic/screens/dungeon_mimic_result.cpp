/*
 * Fills the popup that ends a run or a sweep, and picks the scene that follows. set_info takes the
 * record apart, and leave_scene later acts on the one flag kept from it.
 */
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/modes/dungeons/hub/screens/dungeon_popups.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/dungeons/mimic/util_result.h"

namespace ns_dungeon_mimic::result {

// Opened with a dungeon_mimic_data_result. Closing it returns to the dungeon's lobby, or to the main lobby
// after a give-up.
class dungeon_mimic_result : public ns_dungeon::result_abstract {
  public:
    void bind(binder& b) override {
        result_abstract::bind(b);
        b.part("txt_sweep_count", txt_sweep_count_);
        b.part("boss_not_help", game_obj_boss_not_help_);
    }

    bool set_info(const args& in_args) override {
        using enum ns_battle::battle_enum::result;
        const auto data = convert_to_type<dungeon_mimic_data_result>(in_args, 0);
        // Kept as a member because leave_scene gets no arguments, and taken from the record
        // because the manager's own flag is cleared by every result.
        is_giveup_ = data.is_giveup;
        // A sweep of 3 shows x3. Other results get an empty text, which also removes what an
        // earlier sweep left.
        set_text(txt_sweep_count_, data.result == SWEEP ? format_text("x{}", data.play_count) : "");
        // The hint is for a run that was cleared without its boss; failed runs and sweeps hide it.
        set_visible_obj(game_obj_boss_not_help_, data.result == CLEAR && !data.is_clear_boss);
        return show_result(data.result, data.stage, data.reward_data_list);
    }

  private:
    void leave_scene() const override {
        auto& battle = ns_battle::battle_mgr::instance();
        if (is_giveup_)
            battle.go_lobby();
        else
            battle.next_battle_scene(dungeon_mimic_mgr::SCENE_INDEX);
    }

    ref<label> txt_sweep_count_;
    ref<node> game_obj_boss_not_help_;
    bool is_giveup_ = false;
};

REGISTER_COMPONENT(ns_dungeon_mimic::result::dungeon_mimic_result);

}  // namespace ns_dungeon_mimic::result
