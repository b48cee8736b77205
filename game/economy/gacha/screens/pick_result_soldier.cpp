/*
 * Shows the results of a draw as a row of cells that appear one by one, after which the duplicates
 * flip and the popup becomes closable. set_info builds the cells and starts play(), which waits,
 * reveals, flips and ends in complete(). A skip stops that routine, puts the cells in their final
 * state and goes to complete() directly. While the popup is open it holds the shared pick state at
 * RESULT, and end_draw gives it back as IDLE.
 */
#include "engine/scene/binder.h"
#include "engine/ui/pointers.h"
#include "game/app/scenes/loading_helper.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/gacha/screens/pick_result_item.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_type.h"
#include "game/economy/rewards/screens/fit_scroll.h"
#include "game/ui/popups/popup.h"

namespace ns_pick::result_soldier {

// Lays out a committed soldier or jewel draw and its mileage, then flips the duplicates to their pieces.
// Opened with the pick_draw. Closing it ends the draw.
class pick_result_soldier : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.rows("item", prefab_item_);
        b.part("gate", gate_);
        b.part("cave", cave_);
        b.part("scroll", scroll_);
        b.part("btn_skip", game_obj_btn_skip_);
        b.part("close_msg", game_obj_close_msg_);
        b.action("onSkipClick", &pick_result_soldier::onSkipClick);
    }

    bool set_info(const args& in_args) override {
        const auto draw = convert_to_type<pick_draw>(in_args, 0);
        if (!draw.is_valid()) return false;
        make_items(draw);
        // The first result decides the backdrop for the whole draw: the cave for jewels, the gate
        // for anything else.
        const bool is_jewels = draw.results.items().front().type() == ns_reward::reward_enum::type::JEWEL;
        set_visible_obj(gate_, !is_jewels);
        set_visible_obj(cave_, is_jewels);
        // Tapping outside can't close the popup until complete() turns this on again.
        set_is_hide_when_click_dark_layer(false);
        set_visible_obj(game_obj_close_msg_, false);
        set_visible_obj(game_obj_btn_skip_, true);

        // Set together with the RESULT state, so that end_draw knows there is a state to give
        // back.
        holds_draw_state_ = true;
        pick_mgr::instance().set_current_pick_state(pick_enum::pick_state::RESULT);
        // The popup can be filled again while it is still open, so the routine of the previous
        // draw has to stop before a new one walks the new cells.
        stop_all();
        start(play());
        return true;
    }

    bool hide(bool in_use_tween, bool in_use_esc) override {
        stop_all();
        // Comes before the event, so that its listeners find the draw already ended.
        end_draw();
        pick_mgr::instance().event_result_hide_succ.raise();
        return popup::hide(in_use_tween, in_use_esc);
    }

    void destroyed() override {
        if (pick_mgr::exists()) end_draw();  // a scene change closes it without hide()
    }

  private:
    static constexpr float SCROLL_HEIGHT_MAX = 700;
    // Real seconds.
    static constexpr float CELL_DELAY = 0.1f;
    static constexpr float PIECE_START_DELAY = 0.1f, PIECE_STAGGER = 0.06f, PIECE_STAGGER_TOTAL_MAX = 1;

    void make_items(const pick_draw& in_draw) {
        using goods = ns_goods::goods_enum::goods_type;
        // The mileage cell is added to a clone, which leaves the draw's own results as they were
        // rolled.
        ns_reward::reward_data_list shown = in_draw.results.clone();
        // The mileage shown is one per draw. A request without a count falls back to the number of
        // results, so 10 results show 10 mileage.
        shown.add_item(
            {is_pickup_page(in_draw.request.page) ? goods::MILEAGE_SUMMON_PICKUP : goods::MILEAGE_SUMMON,
             in_draw.request.count > 0 ? in_draw.request.count : in_draw.results.count()},
            true);

        // Cells of an earlier draw must go first, or the new results would be appended to them.
        dispose_game_obj_list(items_);
        for (const auto& reward : shown.items()) {
            if (auto* cell = prefab_item_.make<item>()) {
                cell->set_info(reward);
                items_.push_back(cell);
            }
        }
        if (scroll_) ns_reward::fit_scroll(*scroll_, SCROLL_HEIGHT_MAX);
    }

    // A draw that a killed game left shows its result while the lobby is still covered.
    routine play() {
        co_await until([] { return !ns_loading::loading_helper::instance().is_any_visible(); });
        ns_sound::sound_helper::instance().play_effect_pick_base();
        for (size_t i = 0; i < items_.size(); ++i) {
            items_[i]->show();
            co_await real_seconds(CELL_DELAY);
        }
        // A negative value means that nothing flips, so both the sound and the wait are left out.
        if (const float flip_sec = ani_piece(); flip_sec >= 0) {
            ns_sound::sound_helper::instance().play_effect_equipment_rotation();
            co_await real_seconds(flip_sec + pick_enum::PICK_RESULT_ANI_PIECE_DELAY);
        }
        co_await complete();
    }

    // Starts the flips. Returns the seconds until the last has landed, or -1 without duplicates.
    float ani_piece() {
        const auto count =
            std::ranges::count_if(items_, [](const ref<item>& in) { return in->is_piece_pending(); });
        if (count == 0) return -1;
        // Keeps the whole stagger within about one second. With 10 duplicates 1 / 10 is 0.1, so
        // the usual 0.06 applies; with 40 it drops to 1 / 40 = 0.025. The caller has already
        // returned for a count of 0, which would divide by zero here.
        const float stagger = std::min(PIECE_STAGGER, PIECE_STAGGER_TOTAL_MAX / count);
        int started = 0;
        for (const auto& cell : items_) {
            if (cell->is_piece_pending()) cell->ani_piece(PIECE_START_DELAY + stagger * started++);
        }
        // The last flip starts started - 1 staggers after the first. Three duplicates give 0.1 +
        // 0.06 * 2 + 0.52 = 0.74 seconds.
        return PIECE_START_DELAY + stagger * (started - 1) + item::PIECE_DURATION;
    }

    // Both the full play and the skip end here. The skip button goes first, and closing is allowed
    // after a delay, so a tap meant for the skip doesn't close the result at once.
    routine complete() {
        set_visible_obj(game_obj_btn_skip_, false);
        co_await real_seconds(pick_enum::PICK_RESULT_CLOSE_DELAY);
        set_is_hide_when_click_dark_layer(true);
        set_visible_obj(game_obj_close_msg_, true);
        pointers::content_changed();  // it shows the whole result now, and any tap closes it
    }

    void onSkipClick() {
        if (did_click()) return;
        // This also stops play() before it could reach complete(), which is why complete() is
        // started again below. Cells that were not revealed yet are shown, and flips that are
        // waiting or running jump to their end.
        stop_all();
        for (const auto& cell : items_) {
            cell->show();
            cell->skip_ani_piece();
        }
        start(complete());
    }

    void end_draw() {
        // Both hide() and destroyed() come here. The exchange lets the first call reset the state,
        // so a late destroyed() can't set a newer draw to IDLE.
        if (std::exchange(holds_draw_state_, false))
            pick_mgr::instance().set_current_pick_state(pick_enum::pick_state::IDLE);
    }

    row_maker prefab_item_;
    std::vector<ref<item>> items_;
    ref<scroll_view> scroll_;
    ref<node> gate_, cave_, game_obj_btn_skip_, game_obj_close_msg_;
    bool holds_draw_state_ = false;
};

}  // namespace ns_pick::result_soldier

REGISTER_COMPONENT(ns_pick::result_soldier::pick_result_soldier);
