/*
 * Shows a shrine's stored offers as cards and carries the player's choice to the shrine manager
 * and back. A tap raises event_select_do, the popup answers it with do_select, and
 * event_select_result then plays the outcome on the chosen card. Replacements take a similar round
 * trip: do_make changes the offers on the cell, and event_make_succ rebuilds the cards from there.
 * The popup therefore holds no offers of its own, just the flag that a gift was taken.
 */
#include "engine/scene/binder.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/maze_events/cards/offer_popup.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/modes/maze_events/shrines/shrine_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_maze_obj {

// One gift of a shrine, in the colour of its tier. Chosen, it spins once as it pops.
class item_card_shrine : public item_card_ani_abstract {
  public:
    void set_info(const shrine::shrine_data& in_row) {
        const auto& shrines = shrine::shrine_mgr::instance();
        // Keeps the address of the row, not a copy, so the row must outlive the card.
        // onSelectResult finds the chosen card by this address.
        shrine_data_ = &in_row;
        // The special tier is 99, which is no background index, so it is mapped to 4; other tiers
        // are used as the index directly.
        set_bg(in_row.tier == shrine::shrine_enum::TIER_SPECIAL ? BG_INDEX_SPECIAL : in_row.tier);
        set_frame_color(shrines.get_color_tier(in_row.tier));
        set_face(shrines.get_pic(in_row.id), in_row.name(),
                 shrines.str_ability_with_condition_preview(in_row));
    }

    const shrine::shrine_data* shrine_data() const { return shrine_data_; }

    void appear(float in_delay_sec) override {
        item_card_ani_abstract::appear(in_delay_sec);
        // Takes the same delay as the card's own appearance, so the glow stays in step when cards
        // appear one after another.
        flash(graphic_glow_, APPEAR_GLOW_ALPHA, APPEAR_GLOW_DURATION_IN, APPEAR_GLOW_DURATION_OUT,
              in_delay_sec);
    }

    void select(vec2 in_center) override {
        // The flip and the white fade are handed over as a callback, so play_select decides when
        // they run, while light_up is called straight away.
        play_select(in_center, {.fly_duration = 0.4f, .pop_delay = 0.08f}, [this] {
            flip(SELECT_FLIP_DURATION);
            fade_out(graphic_whiten_, FLIP_WHITEN_ALPHA, FLIP_WHITEN_DURATION);
        });
        light_up();
    }

  private:
    static constexpr int BG_INDEX_SPECIAL = 4;
    // Durations are seconds.
    static constexpr float APPEAR_GLOW_ALPHA = 0.45f, APPEAR_GLOW_DURATION_IN = 0.1f,
                           APPEAR_GLOW_DURATION_OUT = 0.25f;
    static constexpr float SELECT_FLIP_DURATION = 0.3f, FLIP_WHITEN_ALPHA = 0.35f,
                           FLIP_WHITEN_DURATION = 0.2f;

    void onClick() override {
        punch_click();
        // The card just reports the tap. Whether it counts is decided in onSelectDo, which knows
        // if a gift was already taken.
        if (shrine_data_) shrine::shrine_mgr::instance().event_select_do.raise(shrine_data_);
    }

    const shrine::shrine_data* shrine_data_ = nullptr;
};

namespace shrine::select {

// Offers the three gifts of the shrine, with the run's free replacement and then the one for an ad. It cannot
// be closed until a gift is taken, unless there is none to take.
class shrine_select : public offer_popup {
  public:
    void bind(binder& b) override {
        offer_popup::bind(b);
        b.part("btn_refresh_free", btn_refresh_free_);
        b.part("btn_refresh_ad", btn_refresh_ad_);
        b.part("btn_list", game_obj_btn_list_);
        b.action("onRefreshFreeClick", &shrine_select::onRefreshFreeClick);
        b.action("onRefreshAdClick", &shrine_select::onRefreshAdClick);
        b.action("onBagClick", &shrine_select::onBagClick);
    }

    void listen() override {
        auto& shrines = shrine_mgr::instance();
        on(shrines.event_make_succ, &shrine_select::make_list);
        on(shrines.event_select_do, &shrine_select::onSelectDo);
        on(shrines.event_select_result, &shrine_select::onSelectResult);
        on(ns_inventory::inventory_mgr::instance().event_hided, &shrine_select::refresh_cards);
        // Whether an ad can be started may change while the popup is open, and the ad button
        // depends on it.
        on(ns_ad::ad_mgr::instance().event_refresh, &shrine_select::refresh_replacements);
    }

    bool set_info(const args&) override {
        const auto* cell = find_open_cell<ns_maze::maze_obj_info_shrine>();
        if (!cell) return false;

        // Has to be cleared on opening, as a gift taken earlier leaves it true and onSelectDo
        // would then ignore the taps.
        did_select_ = false;
        // After a restart the party may have walked on, and found a revival elsewhere.
        const bool is_revival_in_vain = std::ranges::count(cell->obj_id_list, shrine_enum::ID_REVIVAL) > 0 &&
                                        !ns_team::util_team_my::instance().get_dead_unit();
        // Stored offers are kept if they still fit, so reopening does not give new ones. With
        // offers 1, 7 and 9 and nobody dead, the revival (id 1) is useless and the whole set is
        // made again.
        if (!cell->is_valid_obj_id_list() || is_revival_in_vain)
            shrine_mgr::instance().do_make(shrine_enum::refresh_type::FORCE);
        // Called directly because kept offers raise no event_make_succ.
        make_list();
        lock_popup_input(*this);
        return true;
    }

  private:
    static constexpr auto PLACEMENT = ns_ad::ad_enum::index::SHRINE_SELECT_REFRESH;

    void make_list() {
        const auto* cell = find_open_cell<ns_maze::maze_obj_info_shrine>();
        if (!cell) return;
        clear_cards();
        for (const int id : cell->obj_id_list) {
            const shrine_data* row = shrine_mgr::instance().get_data(id);
            // An id without a table row gets no card, so there can be fewer cards than stored ids.
            if (auto* card = row ? add_card<item_card_shrine>() : nullptr) card->set_info(*row);
        }
        refresh_replacements();
        set_choosing(!cards().empty());
    }

    void refresh_replacements() {
        const auto& run = ns_stage::stage_info_mgr::instance();
        const bool is_free = run.is_use_enable_ability_refresh_free();
        set_visible_obj(btn_refresh_free_, is_free);
        // The ad replacement appears once the free one is used up, and then just while the run
        // still allows it and an ad can start. The two buttons are never visible together.
        set_visible_obj(btn_refresh_ad_, !is_free && run.is_use_enable_ability_refresh_ad() &&
                                             ns_ad::ad_mgr::instance().can_start_watch(PLACEMENT));
    }

    // The cards say whether the backpack meets their conditions, and it may have been repacked from here.
    void refresh_cards() {
        for (const auto& each : cards()) {
            auto& card = static_cast<item_card_shrine&>(*each);
            // Gives the card its own row again, which rewrites the text. The pointer is set, as
            // make_list fills a card right after adding it.
            card.set_info(*card.shrine_data());
        }
    }

    void set_choosing(bool in_is) {
        set_visible_obj(game_obj_btn_list_, in_is);
        set_close_enable(!in_is);
    }

    void onRefreshFreeClick() { shrine_mgr::instance().do_make(shrine_enum::refresh_type::FREE); }

    // The ad's reward makes the new offers.
    void onRefreshAdClick() { ns_ad::ad_mgr::instance().check_show_ad(PLACEMENT, -1, -1, false); }

    void onBagClick() { ns_inventory::inventory_mgr::instance().show_inven(); }

    void onSelectDo(const shrine_data* in_row) {
        // The flag blocks a second tap from taking another gift. If do_select fails it stays
        // false, and the player can tap again.
        if (!did_select_) did_select_ = shrine_mgr::instance().do_select(*in_row);
    }

    void onSelectResult(const shrine_data* in_row) {
        const auto chosen = std::ranges::find_if(cards(), [=](const auto& card) {
            return card && static_cast<item_card_shrine&>(*card).shrine_data() == in_row;
        });
        // play_result takes the position of the card, so the iterator is turned into an index.
        play_result(static_cast<int>(chosen - cards().begin()));
        ns_sound::sound_helper::instance().play_effect_reward();
        // The gift is taken, so replacing is over and the popup may be closed.
        set_choosing(false);
    }

    ref<node> btn_refresh_free_, btn_refresh_ad_;
    ref<node> game_obj_btn_list_;  // the replacements, the backpack and the relics
    bool did_select_ = false;
};

}  // namespace shrine::select

}  // namespace ns_maze_obj

REGISTER_COMPONENT(ns_maze_obj::item_card_shrine);
REGISTER_COMPONENT(ns_maze_obj::shrine::select::shrine_select);
