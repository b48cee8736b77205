/*
 * Fills the mimic dungeon's small display parts: the day's faction with its bonus, a preview of
 * the floor's rewards, an auto-equip button and the count of what a run has taken. The bonus and
 * the count redraw themselves on manager events. The reward preview subscribes to nothing, so a
 * new lineup or day shows there only after its refresh is called again. All amounts and ratios
 * come from util_attribute and util_reward, which keep the preview in line with what a result
 * pays.
 */
#include "game/modes/dungeons/mimic/screens/mimic_widgets.h"

#include "engine/base/format_text.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/core/time/day_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/party/screens/party_buttons.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/dungeons/mimic/util_attribute.h"
#include "game/modes/dungeons/mimic/util_reward.h"
#include "game/modes/stage/screens/minimap/navigation_panel.h"

namespace ns_dungeon_mimic {

void obj_bonus::bind(binder& b) {
    b.part("img_pic", img_pic_);
    b.part("txt_bonus", txt_bonus_);
    // Optional, since a layout may show the faction alone.
    b.optional_part("txt_ratio", txt_ratio_);
}

void obj_bonus::listen() {
    // refresh can switch the body off, and the events must still arrive then, or a later day
    // refresh couldn't bring it back.
    listen_while_inactive();
    on(ns_day::day_mgr::instance().event_day_refresh, &obj_bonus::refresh);
    auto& party = ns_party::party_mgr::instance();
    on(party.event_refresh, &obj_bonus::refresh);
    on(party.event_save_succ, &obj_bonus::refresh);
    on(party.event_party_set_mode_refresh, &obj_bonus::refresh);
    on(party.event_drag_power_preview_refresh, &obj_bonus::refresh);
}

void obj_bonus::refresh() {
    using util_attribute::faction;
    const faction today = util_attribute::bonus_today();
    // Set before the early return, so that a day without a faction hides the body and leaves its
    // old texts untouched.
    body().set_active(today != faction::NONE);
    if (today == faction::NONE) return;

    const auto& lang = lang_mgr::instance();
    const bool is_all = today == faction::ALL;
    // On the day of all factions there is no single picture to show, so the image gets none and
    // the text says it instead.
    set_img(img_pic_, is_all ? nullptr : ns_unit::unit_mgr::get_pic_faction(today));
    set_text(txt_bonus_,
             format_text(lang.get_text("BONUS_FACTION"),
                         is_all ? lang.get_text("FACTION_ALL") : ns_unit::unit_mgr::str_faction(today)));
    // Uses the lineup being edited, not the saved one, so the player sees the effect of a change
    // before saving it. A ratio of 0.2 arrives here as 20.
    const int percent =
        util_attribute::calc_bonus_percent(ns_party::party_mgr::instance().make_party_info_edit());
    set_text(txt_ratio_, str_emphasis("+" + str_percent_symbol(str_num(percent))));
}

void obj_reward_info::bind(binder& b) {
    b.part("txt_reward_title", txt_title_);
    b.part("reward_chest", reward_chest_);
    b.part("reward_mimic", reward_mimic_);
}

void obj_reward_info::refresh() {
    const auto show = [](const ref<ns_reward::list_reward>& in_tile,
                         const util_reward::reward_with_bonus& in_find) {
        // set_info decides whether the tile shows, so a reward it turns down leaves no empty tile
        // behind.
        set_visible_obj(in_tile, in_tile->set_info(in_find.reward, {.bonus = in_find.bonus}));
    };
    const int stage = dungeon_mimic_info_mgr::instance().stage_using_max();
    // The saved lineup's ratio, read once for both tiles. The title's percent below comes from the
    // same lineup, so the two agree.
    const float ratio = util_attribute::calc_bonus_ratio();
    show(reward_chest_, util_reward::make_reward_gold(stage, 1, ratio, false));
    show(reward_mimic_, util_reward::make_reward_blueprint(stage, 1, ratio, false));

    const auto& lang = lang_mgr::instance();
    std::string title = lang.get_text("REWARD_TAKE_ENABLE");
    // Without a bonus the title stays plain instead of naming 0 percent.
    if (const int percent = util_attribute::calc_bonus_percent(); percent > 0)
        title += " " + str_bracket(str_emphasis(format_text(lang.get_text("BONUS_PERCENT"), percent)));
    set_text(txt_title_, title);
}

class btn_party_auto : public ns_party::btn_party_auto_abstract {
    bool do_party_equip_auto() override { return dungeon_mimic_mgr::instance().do_party_equip_auto(); }
};

// Counts the chests and mimics of the run, in the place of the stage run's minimap.
class reward_board : public ns_maze::navigation_panel {
  public:
    void bind(binder& b) override {
        b.part("txt_count_chest", txt_count_chest_);
        b.part("txt_count_mimic", txt_count_mimic_);
    }

    void listen() override {
        navigation_panel::listen();
        on(dungeon_mimic_mgr::instance().event_take_count_refresh, &reward_board::refresh);
    }

    // Redraws on activation, so the board starts with the current counts and needn't wait for the
    // next event.
    void became_active() override { refresh(); }

  private:
    // Shows the ordinary cells only: the top cell is counted apart, in chest_boss and mimic_boss,
    // and isn't added here. Three chests read as "x3".
    void refresh() {
        const take_counts& taken = dungeon_mimic_info_mgr::instance().take_count();
        set_text(txt_count_chest_, format_text("x{}", taken.chest));
        set_text(txt_count_mimic_, format_text("x{}", taken.mimic));
    }

    ref<label> txt_count_chest_, txt_count_mimic_;
};

}  // namespace ns_dungeon_mimic

REGISTER_COMPONENT(ns_dungeon_mimic::obj_bonus);
REGISTER_COMPONENT(ns_dungeon_mimic::obj_reward_info);
REGISTER_COMPONENT(ns_dungeon_mimic::btn_party_auto);
REGISTER_COMPONENT(ns_dungeon_mimic::reward_board);
