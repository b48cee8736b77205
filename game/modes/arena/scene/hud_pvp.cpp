// The arena's battle HUD and its widgets. Only templates name these classes.
#include <cmath>

#include "engine/base/format_text.h"
#include "engine/motion/tween.h"
#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/text/label.h"
#include "engine/ui/slider.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/enrage/enrage_mgr.h"
#include "game/battle/flow/enrage/exhaustion_mgr.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/core/time/time_mgr.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/arena/screens/league_badges.h"
#include "game/scenes/battle/hud/hud_abstract.h"
#include "game/ui/effects/tween_mgr.h"

namespace ns_scene_pvp {

using ns_battle::battle_event_mgr;
using ns_team::team_enum;

// Shows and hides the arena's parts of the battle HUD. The top bar and the versus part stay hidden
// until the battle starts, and the rage and burnout effects until their events fire.
class hud_pvp : public ns_scene_ingame::hud_abstract {
  public:
    void bind(binder& b) override {
        hud_abstract::bind(b);
        b.part("top", game_obj_top_);
        b.part("versus", game_obj_versus_);
        b.parts("effect_rage", items_effect_rage_);
        b.parts("effect_burnout", items_effect_burnout_);
    }

    void init() override {
        set_visible_obj(game_obj_top_, false);
        set_visible_obj(game_obj_versus_, false);
        hide_effects();
    }

    void listen() override {
        hud_abstract::listen();
        // Both kinds of effect share one restart routine and differ only in the event and the list
        // of nodes.
        on(ns_battle::enrage_mgr::instance().event_start, [this] { restart_effects(items_effect_rage_); });
        on(ns_battle::exhaustion_mgr::instance().event_start,
           [this] { restart_effects(items_effect_burnout_); });
    }

  private:
    void set_battle_start() override {
        set_visible_obj(game_obj_top_, true);
        set_visible_obj(game_obj_versus_, true);
    }

    void reset() override {
        hud_abstract::reset();
        set_visible_obj(game_obj_top_, false);
    }

    void onResetIngameInfo(bool in_is_battle_end) override {
        hud_abstract::onResetIngameInfo(in_is_battle_end);
        // Other resets of the battle info leave running effects alone.
        if (in_is_battle_end) hide_effects();
    }

    void hide_effects() {
        for (const auto* effects : {&items_effect_rage_, &items_effect_burnout_}) {
            for (const auto& each : *effects) set_visible_obj(each, false);
        }
    }

    // Ignores an event that comes outside a battle, where nothing would be there to hide the
    // effects again at its end.
    static void restart_effects(const std::vector<ref<node>>& in_effects) {
        if (!ns_battle::battle_info_mgr::instance().is_battle_ing()) return;
        for (const auto& each : in_effects) {
            // Switching a node off and on again makes it active anew, so an effect that is already
            // visible starts over. Showing it alone would change nothing.
            set_visible_obj(each, false);
            set_visible_obj(each, true);
        }
    }

    ref<node> game_obj_top_, game_obj_versus_;  // the latter holds both names and the health bar
    std::vector<ref<node>> items_effect_rage_, items_effect_burnout_;
};

// One side's name and league.
class obj_user_info : public component {
  public:
    void bind(binder& b) override {
        // The template sets this value, so one class serves both sides.
        b.value("is_enemy", is_enemy_);
        b.part("txt_name", txt_name_);
        b.part("league", obj_league_);
    }

    // Reads the user when the node becomes active. The names sit in the versus part, which the HUD
    // keeps hidden until the battle starts, so the enemy isn't read while the fight is still being
    // prepared. Later changes don't show until the next activation.
    void became_active() override {
        const auto& arena = ns_pvp::pvp_mgr::instance();
        const ns_pvp::pvp_user_info& user = is_enemy_ ? arena.user_info_enemy : arena.user_info_my;
        set_text(txt_name_, user.name);
        if (obj_league_) obj_league_->set_info(user.league);
    }

  private:
    bool is_enemy_ = false;
    ref<label> txt_name_;
    ref<ns_pvp::obj_league_with_text> obj_league_;
};

// One bar for both sides. Each side's HP counts against what it began with, so every battle starts at 50:50.
// Effects that follow the boundary are children of the slider's handle.
class hp_gauge_pvp : public component {
  public:
    void bind(binder& b) override {
        b.value("ani_sec", ani_sec_);
        b.part("slider", slider_);
        b.part("txt_hp_my", txt_hp_my_);
        b.part("txt_hp_enemy", txt_hp_enemy_);
    }

    void listen() override {
        // A change of HP slides the bar, while a reset, a battle start or an activation sets it at
        // once.
        on(ns_unit_obj::unit_obj_mgr::instance().event_hp_gauge_refresh,
           [this](ns_unit::unit&, auto) { refresh(true); });
        on(game_event_mgr::instance().event_reset_ingame_info, [this](bool) { refresh(false); });
        on(battle_event_mgr::instance().event_battle_start, &hp_gauge_pvp::onBattleStart);
    }

    void became_active() override { refresh(false); }

  private:
    // The maxima must be taken before the refresh, which divides by them. With both sides at full
    // HP each ratio is 1, and the share is 0.5.
    void onBattleStart() {
        hp_my_max_ = ns_team::util_team_my::instance().sum_hp();
        hp_enemy_max_ = ns_team::util_team_enemy::instance().sum_hp();
        refresh(false);
    }

    // Compares how much each side has left of its own start, so a team with more HP gains no
    // advantage on the bar. With 500 of 1000 against 300 of 300, the ratios are 0.5 and 1, and the
    // share is 0.5 / 1.5, about 0.33.
    float calc_my_share() const {
        const BBNumber mine = ns_team::util_team_my::instance().sum_hp(),
                       theirs = ns_team::util_team_enemy::instance().sum_hp();
        // The player's side is tested first, so if both are at zero the bar goes wholly to the
        // enemy.
        if (mine.IsZeroOrBelow()) return 0;
        if (theirs.IsZeroOrBelow()) return 1;
        const float my_ratio = ns_unit::unit_mgr::calc_hp_ratio(mine, hp_my_max_);
        const float both = my_ratio + ns_unit::unit_mgr::calc_hp_ratio(theirs, hp_enemy_max_);
        // Two ratios of zero would mean dividing by zero, so the bar stays in the middle.
        return both > 0 ? my_ratio / both : 0.5f;
    }

    void refresh(bool in_is_animated) {
        if (!slider_) return;
        const float share = calc_my_share();
        // A slide still running would go on writing its own values over the new one, so it is
        // stopped in both cases.
        tween::stop(this);
        if (!in_is_animated) return show(share);
        // Starts from where the slider stands now. Hits in quick succession therefore bend the
        // movement towards the new share without a jump.
        ns_tween_lib::tween_mgr::value_tween(*this, slider_->value(), share, ani_sec_,
                                             [this](float in_share) { show(in_share); })
            .ease(ease::IN_OUT_CUBIC);
    }

    // Called for each step of a slide too, so the numbers move with the bar. The enemy's is the
    // remainder: a share of 0.625 leaves 0.375.
    void show(float in_share) {
        set_value(slider_, in_share);
        set_text(txt_hp_my_, str_percent_after_convert(in_share, {.decimals = 1}));
        set_text(txt_hp_enemy_, str_percent_after_convert(1 - in_share, {.decimals = 1}));
    }

    // The length of a slide in seconds, with a default for when the template gives none.
    float ani_sec_ = 0.3f;
    ref<slider> slider_;
    ref<label> txt_hp_my_, txt_hp_enemy_;
    BBNumber hp_my_max_, hp_enemy_max_;  // 0 until the battle starts
};

// On a label: the seconds that the battle has lasted.
class obj_battle_time : public component {
  public:
    void listen() override {
        on(battle_event_mgr::instance().event_battle_time_refresh,
           [this](float in_remain_sec, float in_total_sec) {
               // The event carries the time that remains, so the time passed is the difference: 60
               // left of 90 shows 30 seconds.
               set_text(ref<label>(body().get<label>()),
                        ns_time::time_mgr::str_fight_clock(in_total_sec - in_remain_sec));
           });
    }
};

// On a label: the run's round.
class obj_round : public component {
  public:
    // The round is read on activation only; a label that stays active keeps its old text.
    void became_active() override {
        set_text(ref<label>(body().get<label>()),
                 ns_pvp::pvp_mgr::str_round(ns_pvp::pvp_info_mgr::instance().round()));
    }
};

// Switches between the speeds 2 and 4. It shows only during a battle, and only with the arena pass.
class btn_game_speed_pvp : public component {
  public:
    void bind(binder& b) override {
        b.part("txt_speed", txt_speed_);
        b.action("onClick", &btn_game_speed_pvp::onClick);
    }
    void init() override { refresh(); }
    void listen() override {
        // refresh switches off this button's own node outside a battle. Without listening while
        // inactive, it would miss the event that should bring it back.
        listen_while_inactive();
        on(game_event_mgr::instance().event_game_speed_refresh, &btn_game_speed_pvp::refresh);
        on(battle_event_mgr::instance().event_battle_mode_refresh, &btn_game_speed_pvp::refresh);
    }

  private:
    // Sets text and visibility together. It runs on a change of speed or of battle mode, so a pass
    // gained in between shows at the next of these.
    void refresh() {
        const auto& game = game_info_mgr::instance();
        // The cast drops any fraction, so the label reads "x2" or "x4".
        set_text(txt_speed_, format_text("x{0}", static_cast<int>(game.game_speed_battle_pvp())));
        body().set_active(ns_battle::battle_info_mgr::instance().is_battle_ing() && game.has_pass_pvp());
    }

    void onClick() {
        auto& game = game_info_mgr::instance();
        // Any speed other than the pass speed counts as slow, so the first press goes to the fast
        // one.
        const bool is_fast = game.game_speed_battle_pvp() == game_enum::GAME_SPEED_PVP_PASS;
        game.set_game_speed_battle_pvp(is_fast ? game_enum::GAME_SPEED_PVP_DEFAULT
                                               : game_enum::GAME_SPEED_PVP_PASS);
        // The label isn't touched here. It follows through event_game_speed_refresh, like a change
        // made elsewhere.
        game.game_speed_refresh();
    }

    ref<label> txt_speed_;
};

REGISTER_COMPONENT(ns_scene_pvp::hud_pvp);
REGISTER_COMPONENT(ns_scene_pvp::obj_user_info);
REGISTER_COMPONENT(ns_scene_pvp::hp_gauge_pvp);
REGISTER_COMPONENT(ns_scene_pvp::obj_battle_time);
REGISTER_COMPONENT(ns_scene_pvp::obj_round);
REGISTER_COMPONENT(ns_scene_pvp::btn_game_speed_pvp);

}  // namespace ns_scene_pvp
