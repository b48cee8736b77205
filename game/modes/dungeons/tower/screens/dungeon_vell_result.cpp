/*
 * Shows how a try ended: the party, the monster's hp before and after, a hint after a failure, and
 * the rewards. dungeon_vell_mgr::show_result passes one dungeon_vell_data_result as the first
 * argument, and set_info spreads it over the parts before the base class shows the outcome. The
 * portraits appear in normal colours and turn gray one after another. Nothing is booked here; the
 * popup only reads, and leaving it asks battle_mgr for the tower's next battle scene.
 */
#include "engine/base/format_text.h"
#include "engine/base/numbers.h"
#include "engine/motion/tween.h"
#include "engine/scene/binder.h"
#include "engine/scene/rows.h"
#include "engine/text/label.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/modes/dungeons/hub/screens/dungeon_popups.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/modes/dungeons/tower/util_result.h"
#include "game/roster/monsters/monster_mgr.h"

namespace ns_dungeon_vell::result {

// A soldier's portrait, which turns gray to show that the soldier is used up.
class result_soldier_item : public component {
  public:
    void bind(binder& b) override {
        b.part("obj_unit", obj_unit_);
        b.part("img_block", img_block_);
    }

    // Returns false when the portrait can't be filled, and the caller then throws the item away.
    bool set_info(int in_soldier_index, float in_disable_delay_sec) {
        if (!obj_unit_->set_info_soldier(in_soldier_index, SCALE, ns_unit::unit_enum::model_type::FRAME))
            return false;
        // Starts in normal colours with the frame animation running, so that the change to gray
        // can be seen.
        obj_unit_->set_material_default();
        obj_unit_->ani_frame();
        // Runs in real time, so a changed game speed doesn't stretch or shorten it. Gray and the
        // stopped animation are tied to the start of the fade, not to the creation of the item.
        tween::alpha(img_block_, ANI_DISABLE_ALPHA, ANI_DISABLE_SEC)
            .ease(ease::LINEAR)
            .delay(in_disable_delay_sec)
            .real_time()
            .on_start(*this, [this] {
                obj_unit_->set_material_gray();
                obj_unit_->ani_stop();
            });
        return true;
    }

  private:
    static constexpr float SCALE = 0.9f, ANI_DISABLE_ALPHA = 0.6f, ANI_DISABLE_SEC = 0.3f;

    ref<ns_unit_ui::obj_unit> obj_unit_;
    ref<node> img_block_;
};

// Opened with a dungeon_vell_data_result. Closing it reloads the scene for the next try.
class dungeon_vell_result : public ns_dungeon::result_abstract {
  public:
    void bind(binder& b) override {
        result_abstract::bind(b);
        b.part("txt_monster_hp", txt_monster_hp_);
        b.part("trick", txt_trick_);
        b.rows("soldier", soldier_row_);
    }

    bool set_info(const args& in_args) override {
        const auto data = convert_to_type<dungeon_vell_data_result>(in_args, 0);
        make_soldiers(data.party_list);
        set_monster_hp(data.monster_hp_ratio_before, data.monster_hp_ratio_after);
        show_trick(data.result == ns_battle::battle_enum::result::FAIL);
        return show_result(data.result, data.floor, data.reward_data_list);
    }

  private:
    static constexpr float ANI_DISABLE_DELAY_SEC = 0.5f, ANI_DISABLE_INTERVAL_SEC = 0.15f;

    void make_soldiers(const std::vector<int>& in_party) {
        // Clears the portraits of an earlier call first. The delays below count the entries of
        // this list, so leftovers would push them back.
        dispose_game_obj_list(soldiers_);
        for (const int soldier : in_party) {
            auto* item = soldier_row_.make<result_soldier_item>();
            // The delay grows with the portraits kept so far: 0.5, 0.65, 0.8 and 0.95 seconds for
            // a party of four. A soldier whose item fails isn't counted and leaves no gap in the
            // rhythm.
            if (item &&
                item->set_info(soldier, ANI_DISABLE_DELAY_SEC + ANI_DISABLE_INTERVAL_SEC * soldiers_.size()))
                soldiers_.emplace_back(item);
            else
                dispose(ref<component>(item));
        }
    }

    void set_monster_hp(float in_ratio_before, float in_ratio_after) {
        // A monster that stands has 1% at least.
        const auto percent = [](float in_ratio) {
            // A ratio of 0.004 rounds to 0 and is raised to 1, while exactly 0 stays 0. A negative
            // ratio also gives 0, but the line is hidden then.
            return std::max(static_cast<int>(rounded_even(in_ratio * 100)), in_ratio > 0 ? 1 : 0);
        };
        set_text(txt_monster_hp_, format_text(lang_mgr::instance().get_text("DUNGEON_VELL_RESULT_MONSTER_HP"),
                                              percent(in_ratio_before), percent(in_ratio_after)));
        // A ratio of -1 means that no battle start was recorded, so there is nothing to compare.
        set_visible_obj(txt_monster_hp_, in_ratio_before >= 0 && in_ratio_after >= 0);
    }

    // The same monster waits for the next try.
    void show_trick(bool in_did_fail) {
        // The lookup may find no monster, for instance when none is saved. Both the visibility and
        // the text below depend on that, not on the failure alone.
        const auto* monster = ns_unit::monster::monster_mgr::instance().get_data(
            dungeon_vell_info_mgr::instance().monster_index());
        set_visible_obj(txt_trick_, in_did_fail && monster);
        if (monster) set_text(txt_trick_, monster->trick());
    }

    void leave_scene() const override {
        ns_battle::battle_mgr::instance().next_battle_scene(dungeon_vell_mgr::SCENE_INDEX);
    }

    ref<label> txt_monster_hp_, txt_trick_;
    row_maker soldier_row_;
    std::vector<ref<result_soldier_item>> soldiers_;
};

}  // namespace ns_dungeon_vell::result

REGISTER_COMPONENT(ns_dungeon_vell::result::result_soldier_item);
REGISTER_COMPONENT(ns_dungeon_vell::result::dungeon_vell_result);
