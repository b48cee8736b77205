// The HUD's list of lasting trap debuffs, and the popup that announces a trap.
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rows.h"
#include "engine/text/label.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/maze_events/cards/take_popup.h"
#include "game/modes/maze_events/traps/trap_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_maze_obj::trap {

// One debuff with its remaining moves; a tap explains it.
class trap_item : public component {
  public:
    void bind(binder& b) override {
        b.part("img_pic", img_pic_);
        b.part("txt_turn", txt_turn_);
        b.action("onClick", &trap_item::onClick);
    }

    void set_info(const trap_info& in_trap) {
        // Kept by value, so a later tap does not depend on an entry of the run's list that may
        // have moved or gone.
        trap_ = in_trap;
        set_img(img_pic_, trap_mgr::instance().get_pic(in_trap.id));
        // The number is written once here; a new count shows when the list is rebuilt.
        set_text(txt_turn_, std::to_string(in_trap.turn_remain));
    }

  private:
    void onClick() {
        // A trap without an ability shows no tooltip.
        if (const auto ability = trap_.ability_stat_data())
            ns_notice::notice_mgr::instance().show_tooltip(this, ns_ability::util_str::str_ability(*ability));
    }

    ref<picture> img_pic_;
    ref<label> txt_turn_;
    trap_info trap_;
};

// Mirrors the run's held traps, one row each. It keeps no link between a row and its trap, but
// rebuilds all rows on every refresh.
class trap_list : public component {
  public:
    void bind(binder& b) override { b.rows("trap", item_rows_); }
    void listen() override { on(trap_mgr::instance().event_refresh, &trap_list::make_items); }
    // Fills the list on activation as well, so it does not have to wait for the next
    // event_refresh.
    void became_active() override { make_items(); }

  private:
    void make_items() {
        // The old rows go first, otherwise each refresh would add the held traps once more. It
        // also restarts the names at trap_0.
        dispose_game_obj_list(items_);
        for (const trap_info& held : ns_stage::stage_info_mgr::instance().items_trap()) {
            auto* item = item_rows_.make<trap_item>();
            // If a row cannot be made, those made so far stay and the remaining traps are not
            // shown.
            if (!item) return;
            // The size is read before the item is added, so it equals the item's own index.
            item->body().set_name(format_text("trap_{0}", items_.size()));
            item->set_info(held);
            items_.emplace_back(item);
        }
    }

    row_maker item_rows_;
    std::vector<ref<trap_item>> items_;
};

namespace take {

// Opened with {trap id}.
class trap_take_popup : public take_popup {
  public:
    bool set_info(const args& in_args) override {
        // A missing argument becomes -1. An id without a row makes set_info fail before anything
        // is shown.
        const trap_data* row = trap_mgr::instance().get_data(convert_to_type(in_args, 0, -1));
        if (!row) return false;
        std::string text = ns_ability::util_str::str_ability(*row->ability_stat_data);
        // Just a trap whose effect is not direct gets the second line, with its number of moves
        // put into the text: a turn of 5 fills in 5.
        if (!row->is_effect_direct())
            text += "\n" + format_text(lang_mgr::instance().get_text("TRAP_LASTS_MOVES"), row->turn);
        set_face(trap_mgr::instance().get_pic(row->id), row->name(), text);
        return true;
    }
};

}  // namespace take

}  // namespace ns_maze_obj::trap

REGISTER_COMPONENT(ns_maze_obj::trap::trap_item);
REGISTER_COMPONENT(ns_maze_obj::trap::trap_list);
REGISTER_COMPONENT(ns_maze_obj::trap::take::trap_take_popup);
