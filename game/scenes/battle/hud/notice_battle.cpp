// The typed notices of a maze. Only the template battle/notices names these classes.
#include "engine/base/clocks.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/rows.h"
#include "engine/text/label.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"
#include "game/modes/stage/maze/maze_enum.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/tutorial/screens/talk_typing.h"

namespace ns_scene_ingame {

// One line. It appears when its typing starts, and removes itself a moment after its time_typing_end.
class txt_dungeon_notice : public component {
  public:
    void bind(binder& b) override {
        b.part("txt", txt_);
        b.part("plate", plate_);
    }

    void set_info(std::string_view in_text, float in_delay_typing) {
        set_text(txt_, in_text);
        typing_.emplace(*this, txt_);
        time_typing_end = clocks::game_time() + in_delay_typing + typing_->calc_duration();
        start(run(in_delay_typing));
    }

    double time_typing_end = 0;  // game time

  private:
    routine run(float in_delay_typing) {
        set_visible_obj(plate_, false);
        if (in_delay_typing > 0) co_await seconds(in_delay_typing);
        set_visible_obj(plate_, true);
        typing_->play();
        while (clocks::game_time() < time_typing_end) co_await next_frame();
        co_await seconds(ns_maze::maze_enum::DELAY_BATTLE_NOTICE_HIDE);
        body().destroy();
    }

    ref<label> txt_;
    ref<node> plate_;
    std::optional<ns_tutorial::talk_typing> typing_;
};

// Stacks the lines. Those of one burst are typed one after the other and leave together, at the latest with
// their room or when a boss's bars take their place.
class notice_battle : public component {
  public:
    void bind(binder& b) override { b.rows("line", template_item_); }

    void listen() override {
        auto& maze = ns_maze::maze_mgr::instance();
        on(maze.event_battle_notice, &notice_battle::onMazeBattleNotice);
        on(maze.event_battle_notice_reset, &notice_battle::reset);
        on(maze.event_maze_move_ani, &notice_battle::reset);
        on(ns_battle::battle_event_mgr::instance().event_battle_start, [this] {
            const auto foes = ns_team::util_team_enemy::instance().get_unit_list();
            if (std::ranges::any_of(foes, &ns_unit::unit::is_boss_hp_enable)) reset();
        });
    }

    void became_active() override { reset(); }

  private:
    void reset() { dispose_game_obj_list(items_); }

    void onMazeBattleNotice(const std::string& in_text, bool in_is_add) {
        if (in_text.empty()) return;
        if (!in_is_add) reset();
        std::erase(items_, ref<txt_dungeon_notice>());

        double delay = 0;
        for (const auto& each : items_) delay = std::max(delay, each->time_typing_end - clocks::game_time());
        auto* line = template_item_.make<txt_dungeon_notice>();
        if (!line) return;
        line->set_info(in_text, static_cast<float>(delay));
        if (delay > 0) {
            for (const auto& each : items_) each->time_typing_end = line->time_typing_end;
        }
        items_.push_back(line);
    }

    row_maker template_item_;
    std::vector<ref<txt_dungeon_notice>> items_;
};

}  // namespace ns_scene_ingame

REGISTER_COMPONENT(ns_scene_ingame::txt_dungeon_notice);
REGISTER_COMPONENT(ns_scene_ingame::notice_battle);
