/*
 * Offers the one tap that acts on the maze cell the party stands on. Maze, monster, shop and popup
 * events lead to refresh(), which reads the cell and either hides the button or notes what it is
 * shown for and locks it; unlock_later() then opens it and picks the caption. A tap goes through
 * onClick(), which hides the button and then raises the battle event or hands the cell's object to
 * do_action(). The lock is a flag kept in maze_mgr and not here, so every path that shows or hides
 * the button has to keep that flag in step.
 */
#include "engine/base/routine.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/maze_events/shrines/shrine_mgr.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/maze/maze_obj_info.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/popups/popup_mgr.h"

using ns_maze::maze_common_mgr;
using ns_maze::maze_mgr;

namespace ns_scene_ingame {

// The one action button of a maze. It appears when the current cell offers a battle or an action, and stays
// locked for a moment so that a tap meant for an arrow does not trigger it.
class btn_action : public component {
  public:
    void bind(binder& b) override {
        b.part("text_battle", game_obj_text_battle_);
        b.part("text_next_floor", game_obj_text_next_floor_);
        b.part("text_inven_shop_open", game_obj_text_inven_shop_open_);
        b.part("text_object", txt_object_);
        b.part("icon_touch", game_obj_icon_touch_);
        b.part("object", game_obj_object_);
        b.part("ahead", game_obj_ahead_);
        b.action("onClick", &btn_action::onClick);
    }

    // Goes through hide() so that the click flag in maze_mgr starts out false as well.
    void init() override { hide(); }

    void listen() override {
        // hide() switches the button's own node off, and the events below are what brings it back,
        // so they must arrive while it is inactive.
        listen_while_inactive();
        auto refresh_locked = [this] { refresh(LOCK_SEC); };
        // A boss story starts the battle and releases the clear by itself.
        auto refresh_unless_story = [this] {
            if (!ns_tutorial::tutorial_mgr::instance().is_playing_anything()) refresh(LOCK_SEC);
        };
        auto& maze = maze_mgr::instance();
        // This event brings its own lock duration; the other refreshes use LOCK_SEC.
        on(maze.event_btn_action_refresh, &btn_action::refresh);
        on(maze.event_btn_action_hide, &btn_action::hide);
        on(maze.event_stage_clear, refresh_unless_story);
        on(maze.event_maze_refresh, refresh_locked);
        on(maze.event_maze_obj_appear_inven_shop, [this] {
            if (!maze_common_mgr::instance().did_use_shop()) refresh(LOCK_SEC);
        });
        on(ns_unit::monster::monster_mgr::instance().event_obj_make_succ, refresh_unless_story);
        on(ns_shop_equipment::shop_equipment_mgr::instance().event_shop_hide, refresh_locked);
        auto& game = game_event_mgr::instance();
        on(game.event_reward_take_popup_hide_succ, refresh_locked);
        // A tap that only led to a question doesn't use it up.
        on(game.event_check_popup_show, [this] {
            // onClick() has hidden the button before the question came up, so it is brought back
            // here, but not while popup_mgr still shows something.
            const bool is_last = !ns_popup::popup_mgr::instance().is_show_anything();
            if (is_last && maze_common_mgr::instance().may_act()) refresh(LOCK_SEC);
        });
    }

    // Also after the whole HUD was hidden, which ends a running unlock wait.
    void became_active() override {
        // With the wait ended, nothing would set the click flag again, and the button would stay
        // visible but dead. If the flag is already true, the wait was over and nothing needs to
        // restart.
        if (action_key_ && !maze_mgr::instance().is_action_click_enable()) lock();
    }

  private:
    using obj_type = ns_maze::maze_enum::maze_obj_type;
    using action_key = std::pair<obj_type, row_col_data>;  // what the button is shown for

    static constexpr float LOCK_SEC = 0.3f;

    void refresh(float in_lock_duration) {
        const auto& cell = maze_common_mgr::instance();
        const auto* obj = cell.current_pos_maze_obj();
        if (!obj || !cell.is_current_pos_action_enable()) return hide();
        if (is_battle_mimic(*obj)) {  // a mimic attacks without being asked
            ns_battle::battle_event_mgr::instance().event_battle_ready.raise();
            return hide();
        }
        auto& maze = maze_mgr::instance();
        if (maze.is_reward_battle_showing() || maze.is_rest_ing()) return hide();

        const action_key key{obj->type(), obj->pos()};
        // An open button that is refreshed for the same object only gets its caption anew, so
        // repeated events don't lock it again. A different type or position, or a lock that still
        // runs, starts a full lock.
        if (action_key_ == key && maze.is_action_click_enable()) return refresh_game_obj_text();
        // Key and duration are stored before the node is activated, because became_active() tests
        // the key and its lock() waits for lock_duration_.
        action_key_ = key;
        lock_duration_ = in_lock_duration;
        body().set_active(true);
        lock();
    }

    // An EXIT counts as a mimic in the mimic dungeon. Without an enabled battle the result is
    // false, and the object can get the button like others do.
    static bool is_battle_mimic(const ns_maze::maze_obj_info& in_obj) {
        const bool is_dungeon_boss = in_obj.type() == obj_type::EXIT &&
                                     ns_scene::scene_mgr::instance().is_current_scene_dungeon_mimic();
        return in_obj.is_battle_enable() && (in_obj.type() == obj_type::MIMIC || is_dungeon_boss);
    }

    // Starts the wait from zero. stop_all() ends an earlier wait, which would otherwise open the
    // button too soon: with 0.3 s and a second lock after 0.2 s, it opens at 0.5 s, not at 0.3 s.
    void lock() {
        maze_mgr::instance().set_is_action_click_enable(false);
        show_caption(nullptr);
        stop_all();
        start(unlock_later());
    }

    routine unlock_later() {
        co_await seconds(lock_duration_);
        maze_mgr::instance().set_is_action_click_enable(true);
        // The caption is chosen after the wait, so it fits the cell as it is now and not as it was
        // at the refresh.
        refresh_game_obj_text();
    }

    // Dropping the key makes the next refresh() lock again, even for the same object. A running
    // unlock_later() isn't stopped by name; it ends because the node goes inactive.
    void hide() {
        maze_mgr::instance().set_is_action_click_enable(false);
        action_key_.reset();
        body().set_active(false);
    }

    void refresh_game_obj_text() {
        const auto* obj = maze_common_mgr::instance().current_pos_maze_obj();
        // The text may be empty here. find_caption() picks this label only if the key isn't empty,
        // so an empty one stays hidden.
        set_text(txt_object_, get_object_key(obj));
        const ref<node> caption = find_caption();
        show_caption(caption);
        const bool is_object_tapped = caption != game_obj_text_battle_;  // a monster shows its stats
        set_visible_obj(game_obj_object_, is_object_tapped);
        // A SHRINE shows both parts, a MIMIC that can be opened only the first, and the battle
        // caption neither.
        set_visible_obj(game_obj_ahead_, is_object_tapped && obj && hides_way_ahead(obj->type()));
    }

    // At the very first chest it is the arrow over the chest that does.
    static bool hides_way_ahead(obj_type in_type) {
        return in_type == obj_type::SHRINE || in_type == obj_type::EXIT ||
               (in_type == obj_type::CHEST &&
                ns_stage::stage_mgr::instance().is_stage_1_tuto_ing_1f_current());
    }

    // The first match wins, so the order is the priority. A chapter boss is kept out of the battle
    // caption and falls through to the later cases, though onClick() still starts its battle.
    ref<node> find_caption() const {
        const auto& cell = maze_common_mgr::instance();
        if (cell.is_current_pos_battle_enable() && !cell.is_current_pos_chapter_boss())
            return game_obj_text_battle_;
        if (cell.is_current_pos_next_floor_enable() &&
            ns_scene::scene_mgr::instance().is_current_scene_game())
            return game_obj_text_next_floor_;
        if (cell.is_current_pos_enter()) return game_obj_text_inven_shop_open_;
        const bool has_key = !get_object_key(cell.current_pos_maze_obj()).empty();
        return has_key ? ref<node>(&txt_object_->body()) : game_obj_icon_touch_;
    }

    // A null object counts as NONE. Nothing follows the switch to return a value, so a new
    // maze_obj_type needs its own case here.
    static std::string_view get_object_key(const ns_maze::maze_obj_info* in_obj) {
        switch (in_obj ? in_obj->type() : obj_type::NONE) {
            case obj_type::CHEST:
            case obj_type::MIMIC: return "@ACTION_OPEN";
            case obj_type::SHRINE: return "@ACTION_SHRINE";
            case obj_type::EXIT:
                return maze_common_mgr::instance().is_current_pos_exit_reward_enable() ? "@ACTION_OPEN"
                                                                                       : std::string_view();
            case obj_type::NONE:
            case obj_type::ENTER:
            case obj_type::MONSTER:
            case obj_type::MERCHANT:
            case obj_type::BLESSING:
            case obj_type::DESTINY:
            case obj_type::TRAP_THORN:
            case obj_type::TRAP_POISON: return {};
        }
    }

    // Shows one caption and hides the others in the same pass. lock() passes nullptr, which
    // matches no bound caption, so a locked button shows none.
    void show_caption(const ref<node>& in_caption) {
        set_visible_obj(txt_object_, txt_object_ && in_caption == &txt_object_->body());
        for (const auto& each : {game_obj_text_battle_, game_obj_text_next_floor_,
                                 game_obj_text_inven_shop_open_, game_obj_icon_touch_})
            set_visible_obj(each, each == in_caption);
    }

    void onClick() {
        auto& game = game_mgr::instance();
        if (!maze_mgr::instance().is_action_click_enable()) return;
        // A repeated tap ends here and only renews the time of the last input; it never reaches
        // btn_click().
        if (game.is_input_repeat_ing(game_enum::INPUT_REPEAT_DURATION)) return game.refresh_input_time_last();
        if (!game.btn_click(false)) return;

        // Hiding comes before the action, because the action may raise events that show the button
        // again, and a later hide() would undo that. It also clears the click flag, so a second
        // tap is refused.
        hide();
        auto& cell = maze_common_mgr::instance();
        // A battle takes precedence over an action on the same cell. The object is tested for null
        // in the second case because do_action() takes a reference.
        if (cell.is_current_pos_battle_enable())
            ns_battle::battle_event_mgr::instance().event_battle_ready.raise();
        else if (cell.is_current_pos_action_enable() && cell.current_pos_maze_obj())
            do_action(*cell.current_pos_maze_obj());
    }

    static void do_action(ns_maze::maze_obj_info& inout_obj) {
        // Played before the action, so the choice of sound goes by the cell as it was when tapped.
        play_sound(inout_obj.type());
        switch (inout_obj.type()) {
            case obj_type::ENTER:  // logs the tap; the shop logs its offers when it has opened
                ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::SHOP_OPEN);
                ns_shop_equipment::shop_equipment_mgr::instance().show_shop();
                break;
            case obj_type::CHEST: maze_common_mgr::instance().do_take_chest(&inout_obj); break;
            // The cast isn't checked at run time: an object whose type() is MIMIC has to be a
            // maze_obj_info_mimic.
            case obj_type::MIMIC: open_mimic(static_cast<ns_maze::maze_obj_info_mimic&>(inout_obj)); break;
            case obj_type::SHRINE: ns_maze_obj::shrine::shrine_mgr::instance().show_select(); break;
            case obj_type::EXIT: maze_common_mgr::instance().do_action_exit_after_battle(); break;
            case obj_type::NONE:
            case obj_type::MONSTER:
            case obj_type::MERCHANT:
            case obj_type::BLESSING:
            case obj_type::DESTINY:
            case obj_type::TRAP_THORN:
            case obj_type::TRAP_POISON: break;
        }
    }

    static void play_sound(obj_type in_type) {
        using effect = ns_sound::sound_enum::effect_type;
        const bool is_chest = in_type == obj_type::CHEST || in_type == obj_type::MIMIC ||
                              maze_common_mgr::instance().is_current_pos_exit_reward_enable();
        ns_sound::sound_helper::instance().play_effect(is_chest ? effect::PICK_KEY : effect::EQUIP);
    }

    // Before the mimic is cleared, a tap makes it appear. Afterwards a tap only opens the item
    // selection if that is still pending, and otherwise does nothing.
    static void open_mimic(ns_maze::maze_obj_info_mimic& inout_mimic) {
        if (inout_mimic.did_clear()) {
            if (inout_mimic.is_adventure_item_select_pending())
                ns_maze_obj::adventure_item::adventure_item_mgr::instance().show_select_popup();
            return;
        }
        // Set before the event and the save, so that listeners and save() find the mimic already
        // marked.
        inout_mimic.did_appear = true;
        maze_mgr::instance().event_mimic_show.raise();
        if (ns_scene::scene_mgr::instance().is_current_scene_game())
            ns_stage::stage_info_mgr::instance().save();
    }

    ref<node> game_obj_text_battle_, game_obj_text_next_floor_, game_obj_text_inven_shop_open_;
    ref<label> txt_object_;                       // what the tap does with the room's object
    ref<node> game_obj_icon_touch_;               // shown when no caption applies
    ref<node> game_obj_object_, game_obj_ahead_;  // more places to tap: what the button is about
    std::optional<action_key> action_key_;
    // Kept so that a lock() from became_active() waits as long as the last refresh() asked for.
    float lock_duration_ = LOCK_SEC;
};

}  // namespace ns_scene_ingame

REGISTER_COMPONENT(ns_scene_ingame::btn_action);
