/*
 * Shows the player's own profile: nickname, league, a short record and a row for each visible
 * package effect. set_info fills the texts, builds the rows and then asks for purchases and the
 * league. Later events from the game, stage, soldier and arena managers all lead to the same
 * refresh, which writes the texts again. The rows look after themselves, as each
 * list_package_effect listens for purchase events and reads its state from package_effect_mgr.
 */
#include "engine/base/format_text.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/commerce/offers/package_effect_mgr.h"
#include "game/commerce/purchases/iap_connect_mgr.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/modes/arena/pvp_connect_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/net/session/session.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_team_ui {

using ns_iap::package_effect_mgr;

// One lasting benefit of a package: whether the player has it, and a button that leads to it.
class list_package_effect : public component {
  public:
    static constexpr color COLOR_APPLIED = color::from_bytes(0xffd640);
    static constexpr color COLOR_NOT_APPLIED = color::from_bytes(0xaaaaaa);

    void bind(binder& b) override {
        b.part("txt_name", txt_name_);
        b.part("txt_state", txt_state_);
        b.part("img_icon", img_icon_);
        b.part("btn", btn_);
        b.part("btn_buy_complete", btn_buy_complete_);
        b.part("applied", game_obj_bg_on_);
        b.action("onClick", &list_package_effect::onClick);
    }

    void listen() override {
        // Both events read the state anew, so an effect that starts to apply while the popup is
        // open changes its colours and button without a new row.
        on(ns_iap::iap_mgr::instance().event_refresh, &list_package_effect::refresh);
        on(ns_iap::iap_mgr::instance().event_buy_succ, &list_package_effect::refresh);
    }

    // The type must be stored before refresh, which looks up the name, state, icon and button text
    // by it.
    void set_info(package_effect_mgr::type in_type) {
        type_ = in_type;
        refresh();
    }

  private:
    void refresh() {
        const auto& effects = package_effect_mgr::instance();
        const ns_iap::package_effect_state state = effects.get_state(type_);
        set_text(txt_name_, effects.str_name(type_));
        set_visible_obj(game_obj_bg_on_, state.is_applied());
        set_text(txt_state_, package_effect_mgr::str_state(state));
        txt_state_->set_text_color(state.is_applied() ? COLOR_APPLIED : COLOR_NOT_APPLIED);
        set_img(img_icon_, effects.get_icon(type_));
        // One of the two buttons is visible at a time, and the text goes to that one:
        // btn_buy_complete_ for an applied effect, btn_ for another.
        set_visible_obj(btn_, !state.is_applied());
        set_visible_obj(btn_buy_complete_, state.is_applied());
        (state.is_applied() ? btn_buy_complete_ : btn_)->set_text(effects.str_btn(type_, state));
        // An effect that is not applied may have no action open to the player; its button then
        // stays in place but grey.
        btn_->set_gray(!state.is_action_enable());
    }

    void onClick() { package_effect_mgr::instance().on_click(type_); }

    ref<label> txt_name_, txt_state_;
    ref<picture> img_icon_;
    ref<button> btn_, btn_buy_complete_;
    ref<node> game_obj_bg_on_;
    package_effect_mgr::type type_ = package_effect_mgr::type::NONE;
};

namespace info {

// The player's own profile: picture, nickname, league, a short record and the package effects.
class team_info_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_nickname", txt_nickname_);
        b.part("txt_pvp_tier", txt_pvp_tier_);
        b.part("txt_stage_max", txt_stage_max_);
        b.part("txt_play_time", txt_play_time_);
        b.part("txt_soldier_s", txt_soldier_s_);
        b.part("packages", game_obj_package_group_);
        b.rows("package", template_list_package_effect_);
        b.action("onPicClick", &team_info_popup::onPicClick);
        b.action("onNicknameChangeClick", &team_info_popup::onNicknameChangeClick);
        b.action("onOptionClick", &team_info_popup::onOptionClick);
    }

    void listen() override {
        auto& events = game_event_mgr::instance();
        // All these events share one refresh, which reads the current values from the managers, so
        // the order in which they arrive does not matter.
        on(events.event_nickname_refresh, &team_info_popup::refresh);
        on(events.event_record_refresh, &team_info_popup::refresh);
        on(events.event_play_time_refresh, &team_info_popup::refresh);
        on(ns_stage::stage_mgr::instance().event_stage_last_refresh, &team_info_popup::refresh);
        on(ns_unit::soldier::soldier_mgr::instance().event_refresh, &team_info_popup::refresh);
        on(ns_pvp::pvp_mgr::instance().event_my_info_refresh, &team_info_popup::refresh);
    }

    bool set_info(const args&) override {
        // The texts appear at once with what the managers already hold, before any answer arrives.
        // The league is asked for below even when one is known, while refresh_tier asks only when
        // it is missing.
        refresh();
        make_package_items();
        ns_iap::iap_connect_mgr::instance().purchase_info_get(false);
        request_league();
        return true;
    }

  private:
    static void request_league() {
        ns_pvp::pvp_connect_mgr::instance().user_record_get(game_info_mgr::instance().uid());
    }

    void refresh() {
        using namespace ns_unit::soldier;
        set_text(txt_nickname_, game_info_mgr::instance().nickname_view());
        refresh_tier();
        const auto& stages = ns_stage::stage_mgr::instance();
        set_text(txt_stage_max_, stages.str_chapter_stage(stages.get_stage_last_playable(), 0));
        set_text(txt_play_time_,
                 ns_time::time_mgr::str_time(ns_time::time_enum::type::RECORD,
                                             ns_record::record_info_mgr::instance().play_time(),
                                             {.use_color = false}));
        set_text(txt_soldier_s_,
                 str_num(soldier_info_mgr_my::instance().get_count_by_grade(soldier_enum::grade::S)));
    }

    // The play time refreshes it every second, which also repeats a lost request for the league.
    void refresh_tier() {
        const auto& arena = ns_pvp::pvp_mgr::instance();
        // A league of 0 or less counts as not known yet, so each refresh asks again until one
        // arrives.
        if (arena.my_league() <= 0) request_league();
        // The league is shown only if the arena is unlocked and the league is known. Otherwise the
        // string stays empty and the whole label is hidden, so TIER_MY is never seen with a blank
        // in it.
        const bool has_league = arena.check_unlock(false) && arena.my_league() > 0;
        const std::string league = has_league ? arena.str_league(arena.my_league(), false) : std::string();
        set_text(txt_pvp_tier_, format_text(lang_mgr::instance().get_text("TIER_MY"), league));
        set_visible_obj(txt_pvp_tier_, !league.empty());
    }

    void make_package_items() {
        // The old rows go first, so a second set_info does not list each effect twice. An effect
        // that becomes visible later has no row until set_info runs again.
        dispose_game_obj_list(package_items_);
        for (const auto type : package_effect_mgr::instance().visible_type_list())
            package_items_.emplace_back(template_list_package_effect_.make<list_package_effect>())
                ->set_info(type);
        // With no visible effect the whole group is hidden, not left standing empty.
        set_visible_obj(game_obj_package_group_, !package_items_.empty());
    }

    void onPicClick() { ns_profile::profile_mgr::instance().show_pic_select(); }
    void onNicknameChangeClick() { ns_network::session::instance().show_nickname_change_popup(); }
    // The options replace this popup. The picture and nickname popups are opened without hiding
    // it, and event_nickname_refresh then updates the name shown.
    void onOptionClick() {
        ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::OPTION);
        hide();
    }

    ref<label> txt_nickname_, txt_pvp_tier_, txt_stage_max_, txt_play_time_, txt_soldier_s_;
    ref<node> game_obj_package_group_;
    row_maker template_list_package_effect_;
    std::vector<ref<list_package_effect>> package_items_;
};

}  // namespace info

}  // namespace ns_team_ui

REGISTER_COMPONENT(ns_team_ui::list_package_effect);
REGISTER_COMPONENT(ns_team_ui::info::team_info_popup);
