// The two popups that are open together during the opponent search. Only templates name these classes.
#include "engine/motion/tween.h"
#include "engine/render/picture.h"
#include "engine/render/sprite.h"
#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/app/scenes/scene_index.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/arena/screens/league_badges.h"
#include "game/ui/popups/popup.h"

namespace ns_pvp {
namespace matching {

// The round, and "searching" until the opponent's card replaces it.
class pvp_matching : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_round", txt_round_);
        b.part("txt_matching", txt_matching_);
        b.part("enemy", obj_enemy_find_);
        b.part("img_pic", img_pic_);
        b.part("txt_name", txt_name_);
        b.part("league", obj_league_);
    }

    void init() override {
        // Neither the back button nor a tap on the dark layer closes this popup, so it stays up
        // for as long as the search lasts.
        set_is_hide_using_back_btn(false);
        set_is_hide_when_click_dark_layer(false);
    }

    void listen() override {
        on(pvp_mgr::instance().event_enemy_find_succ, &pvp_matching::onPvpEnemyFindSucc);
    }
    // The handle is kept so that onPvpEnemyFindSucc can stop this one routine.
    void became_active() override { dots_ = start(animate_dots()); }

    // Puts the popup into its searching state. The opponent's card stays hidden until
    // onPvpEnemyFindSucc fills it, and the arguments are not used.
    bool set_info(const args&) override {
        set_visible_obj(obj_enemy_find_, false);
        set_text(txt_round_, pvp_mgr::str_round(pvp_info_mgr::instance().round()));
        return true;
    }

  private:
    routine animate_dots() {
        constexpr float MATCHING_REFRESH_INTERVAL = 1;
        constexpr int MATCHING_DOT_MAX = 3;
        // Runs through 0, 1, 2, 3 dots and back to 0, since (3 + 1) % 4 is 0. The loop has no end
        // of its own and lasts until the routine is stopped.
        for (int dots = 0;; dots = (dots + 1) % (MATCHING_DOT_MAX + 1)) {
            set_text(txt_matching_, lang_mgr::instance().get_text("PVP_MATCHING") + std::string(dots, '.'));
            co_await real_seconds(MATCHING_REFRESH_INTERVAL);
        }
    }

    void onPvpEnemyFindSucc() {
        // The event carries no data, so user_info_enemy has to be filled before it is raised.
        const pvp_user_info& enemy = pvp_mgr::instance().user_info_enemy;
        // Without this the endless routine would go on writing to a label that is hidden on the
        // next line.
        stop(dots_);
        set_visible_obj(txt_matching_, false);
        set_visible_obj(obj_enemy_find_, true);
        // For an npc the profile is not looked up; the dummy picture stands in for it.
        set_img(img_pic_,
                enemy.is_npc ? npc_pic() : ns_profile::profile_mgr::instance().get_pic(enemy.profile));
        set_text(txt_name_, enemy.name);
        if (obj_league_) obj_league_->set_info(enemy.league);
        ns_sound::sound_helper::instance().play_effect_select_relic();
    }

    static const sprite* npc_pic() { return sprite::find("arena/dummy"); }

    ref<label> txt_round_, txt_matching_, txt_name_;
    ref<node> obj_enemy_find_;
    ref<picture> img_pic_;
    ref<obj_league_with_text> obj_league_;
    routine_handle dots_;
};

}  // namespace matching

namespace wait_match {

// One team's lineup as a row of figures, which slide sideways from and to their places in the template.
class soldier_list_match : public component {
  public:
    void bind(binder& b) override { b.parts("figure", items_); }
    void init() override {
        // Taken before any slide moves a figure, because both slides aim relative to these places.
        // The indexes match those of items_.
        for (const auto& each : items_) pos_home_.push_back(each->body().rect()->anchored_position());
    }

    int count_made() const { return count_made_; }

    // The figures stay invisible until they slide in. False without a lineup.
    bool make_items(ns_team::team_enum::team_type in_team) {
        count_made_ = 0;
        // Covers every figure, also those that an earlier and longer lineup used. ani_slide_in
        // sets the scale back to 1.
        for (const auto& each : items_) each->body().set_scale(0);
        const auto* lineup = ns_party::party_info_mgr::get_item(in_team, ns_scene::scene_enum::index::PVP);
        if (!lineup) return false;
        // A slot with -1 is empty and leaves no gap in the row: soldiers 7, -1, 9 go to figures 0
        // and 1, and count_made_ becomes 2. Soldiers beyond the number of figures are left out.
        for (const auto& [slot, soldier] : lineup->items()) {
            if (soldier != -1 && count_made_ < std::ssize(items_))
                items_[count_made_++]->set_info_soldier(soldier, 1, ns_unit::unit_enum::model_type::NORMAL);
        }
        return true;
    }

    // The index has to be below count_made(), as the callers' loops ensure; it is not checked
    // here. The sign of in_distance picks the side from which the figure comes.
    void ani_slide_in(int in_index, float in_distance, float in_seconds) {
        constexpr float OVERSHOOT = 1.4f;
        node& item = items_[in_index]->body();
        item.set_scale(1);
        item.rect()->set_anchored_position(pos_home_[in_index] + vec2{in_distance, 0});
        // OUT_BACK carries the figure a little past its place before it settles there.
        tween::move_anchored(item, pos_home_[in_index], in_seconds)
            .ease(ease::OUT_BACK, OVERSHOOT)
            .real_time();
    }

    void ani_slide_out(int in_index, float in_distance, float in_seconds) {
        // The sweep in pvp_wait_match counts up to the longer row, so for the shorter one it
        // passes indexes outside the row and relies on this check.
        if (in_index < 0 || in_index >= count_made_) return;
        tween::move_anchored(items_[in_index], pos_home_[in_index] + vec2{in_distance, 0}, in_seconds)
            .ease(ease::IN_BACK, 1)
            .real_time();
    }

  private:
    std::vector<ref<ns_unit_ui::obj_unit>> items_;
    std::vector<vec2> pos_home_;
    int count_made_ = 0;
};

// Once the opponent is known both lineups slide in from their sides, then sweep out across each other.
class pvp_wait_match : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("list_my", list_my_);
        b.part("list_enemy", list_enemy_);
        b.part("versus", game_obj_versus_);
        b.value("delay_profile", delay_profile_);
        b.value("delay_hide", delay_hide_);
    }

    void init() override {
        set_is_hide_using_back_btn(false);
        set_is_hide_when_click_dark_layer(false);
    }

    void listen() override {
        on(pvp_mgr::instance().event_enemy_find_succ, &pvp_wait_match::onPvpEnemyFindSucc);
    }

    bool set_info(const args&) override {
        // Ends routines left from an earlier showing, which could otherwise move the figures or
        // hide the popup in the middle of this one.
        stop_all();
        set_visible_obj(game_obj_versus_, false);
        // Only the player's own row is made here, because the enemy's lineup is read when the
        // opponent is found. Both lists are tested first, as the routines use them without a
        // check.
        return list_my_ && list_enemy_ && list_my_->make_items(ns_team::team_enum::team_type::MY_TEAM);
    }

  private:
    // Canvas units and real seconds.
    static constexpr float DISTANCE_APPEAR = 110, DURATION_APPEAR = 0.16f, INTERVAL_APPEAR = 0.07f,
                           DELAY_ENEMY = 0.12f;
    static constexpr float DISTANCE_HIDE = 900, DURATION_HIDE = 0.2f, INTERVAL_HIDE = 0.04f;

    void onPvpEnemyFindSucc() {
        // If the event comes again, the show starts over instead of running twice at once.
        stop_all();
        // The result can be ignored: without a lineup count_made() is 0, so no enemy figure slides
        // in and the popup still hides at the end.
        list_enemy_->make_items(ns_team::team_enum::team_type::ENEMY_TEAM);
        set_visible_obj(game_obj_versus_, true);
        start(show_my_row());
        start(show_enemy_row_then_hide());
    }

    routine show_my_row() {
        for (int i = 0; i < list_my_->count_made(); ++i) {
            // Figure i starts at delay_profile_ + i * INTERVAL_APPEAR, which with the default
            // delay is 0.35, 0.42, 0.49 and so on.
            co_await real_seconds(i == 0 ? delay_profile_ : INTERVAL_APPEAR);
            list_my_->ani_slide_in(i, -DISTANCE_APPEAR, DURATION_APPEAR);
        }
    }

    routine show_enemy_row_then_hide() {
        const int mine = list_my_->count_made(), theirs = list_enemy_->count_made();
        // The enemy row runs beside show_my_row and starts DELAY_ENEMY after it, by default at
        // 0.47.
        co_await real_seconds(delay_profile_ + DELAY_ENEMY);
        for (int i = 0; i < theirs; ++i) {
            if (i > 0) co_await real_seconds(INTERVAL_APPEAR);
            // Goes from the last figure to the first: with three figures the order is 2, 1, 0.
            list_enemy_->ani_slide_in(theirs - 1 - i, DISTANCE_APPEAR, DURATION_APPEAR);
        }
        // Lets the last enemy figure arrive and then holds the picture. With five enemies and the
        // default delays that figure starts at 0.75, and the sweep begins at 1.06.
        co_await real_seconds(DURATION_APPEAR + delay_hide_);
        for (int i = 0; i < std::max(mine, theirs); ++i) {
            if (i > 0) co_await real_seconds(INTERVAL_HIDE);
            // My row leaves from its last figure, the enemy's from its first. With 3 against 5, i
            // = 3 gives my row the index -1, which ani_slide_out ignores.
            list_my_->ani_slide_out(mine - 1 - i, DISTANCE_HIDE, DURATION_HIDE);
            list_enemy_->ani_slide_out(i, -DISTANCE_HIDE, DURATION_HIDE);
        }
        // The loop ends when the last slide has only begun, so hiding at once would cut it off.
        co_await real_seconds(DURATION_HIDE);
        hide();
    }

    ref<soldier_list_match> list_my_, list_enemy_;
    ref<node> game_obj_versus_;
    // Defaults; bind ties both to values of the template.
    float delay_profile_ = 0.35f, delay_hide_ = 0.15f;
};

}  // namespace wait_match

REGISTER_COMPONENT(ns_pvp::matching::pvp_matching);
REGISTER_COMPONENT(ns_pvp::wait_match::soldier_list_match);
REGISTER_COMPONENT(ns_pvp::wait_match::pvp_wait_match);

}  // namespace ns_pvp
