/*
 * Runs the card tab, from the tier tabs down to the pick button. The first refresh opens the tier
 * in progress; later ones keep the tab that is open. Both end in refresh_internal, which asks for
 * the current generation anew, fills the cards from that and the open tab's tier, and then updates
 * the generation summary and the button. Manager events bring the tab back here after a pick or a
 * merge. While active, the tab also answers the manager's question of where a given card stands on
 * the screen.
 */
#include <algorithm>

#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/ui/gauge.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/items/util_str.h"
#include "game/core/node_helpers.h"
#include "game/core/numbers/amounts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/meta/collections/backpack_cards/screens/list_backpack_card.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/tabs/part_base.h"

namespace ns_collection::page::backpack_card {

using ns_backpack_card::backpack_card_enum;
using ns_backpack_card::backpack_card_info_mgr;
using ns_backpack_card::backpack_card_mgr;
using ns_backpack_card::list_backpack_card;

namespace {

// The generation counts from 0 but is shown from 1: generation 1 gives the number 2 and the second
// name. Any value other than 0 takes the second name, so a third generation would need its own
// case here.
std::string str_title(int in_generation) {
    const auto& lang = lang_mgr::instance();
    const std::string& name = in_generation == 0 ? lang.get_text("BACKPACK_CARD_GENERATION_NAME_1")
                                                 : lang.get_text("BACKPACK_CARD_GENERATION_NAME_2");
    return format_text(lang.get_text("BACKPACK_CARD_GENERATION_TITLE"), in_generation + 1, name);
}

}  // namespace

// A generation's name, its stars so far, and what completing it brings.
class obj_info_generation : public component {
  public:
    void bind(binder& b) override {
        b.part("txt_title", txt_title_);
        b.part("stars", gauge_);
        b.part("txt_bonus", txt_bonus_);
    }

    void refresh(int in_generation) {
        const auto& lang = lang_mgr::instance();
        set_text(txt_title_, str_title(in_generation));

        const bool is_value_bonus = backpack_card_mgr::get_graduate_bonus_type(in_generation) ==
                                    backpack_card_mgr::bonus_type::VALUE_ADD;
        const std::string& bonus = is_value_bonus ? lang.get_text("BACKPACK_CARD_GRADUATE_BONUS_VALUE")
                                                  : lang.get_text("BACKPACK_CARD_GRADUATE_BONUS_COOLTIME");
        // The cast drops the fraction instead of rounding, so a ratio of 12.7 would be shown as
        // 12.
        set_text(
            txt_bonus_,
            format_text(bonus, static_cast<int>(backpack_card_mgr::get_graduate_bonus_ratio(in_generation))));

        const int held = backpack_card_info_mgr::instance().get_star_total(in_generation);
        // The goal is full stars for each type in each tier. With 5 stars, 4 tiers and 10 types,
        // for example, it would be 5 * 4 * 10 = 200.
        const int needed = backpack_card_enum::STAR_MAX * backpack_card_enum::TIER_COUNT *
                           static_cast<int>(ns_backpack_card::proper_types().size());
        gauge_->set_text(format_text("{} / {}", held, needed));
        const float fill = calc_ratio_gauge(held, needed);
        // The exchange stands first so that the flag is set on every call. The first refresh sets
        // the gauge at once, and later ones glide only upwards: from 0.4 to 0.5 it glides, but
        // from 1.0 to 0.1, as when a new generation begins, it jumps.
        if (std::exchange(did_show_, true) && fill >= gauge_->value())
            gauge_->glide_to(fill);
        else
            gauge_->set_value(fill);
    }

  private:
    ref<label> txt_title_, txt_bonus_;
    ref<gauge> gauge_;
    bool did_show_ = false;
};

// The collection's card tab: the current generation's cards, one tier at a time, and the pick button.
class part_backpack_card : public part_abstract {
  public:
    void bind(binder& b) override {
        b.part("tier_tabs", transform_tab_list_);
        b.part("generation", obj_info_generation_);
        b.rows("card", template_item_);
        b.part("btn_pick", btn_pick_);
        b.part("lv_max", game_obj_lv_max_);
        b.action("onPickClick", &part_backpack_card::onPickClick);
    }

    void init() override {
        for (int tier = 0; tier < backpack_card_enum::TIER_COUNT; ++tier) {
            // The tab's key is the tier itself, from 0, while its node name counts from 1: tier 0
            // sits on "tab1". The callback holds its own copy of the tier, so each tab keeps its
            // own value after the loop moves on.
            tabs_.add_tab(
                tier, transform_tab_list_.get(), format_text("tab{}", tier + 1), *this,
                [=, this] { set_part(tier); }, ns_equipment::util_str::str_tier(tier, false));
            tabs_.set_tab_color(tier, make_tab_color(tier));
        }
    }

    void listen() override {
        auto& cards = backpack_card_mgr::instance();
        on(cards.event_refresh, &part_backpack_card::force_refresh);
        on(cards.event_pick_result_hide, &part_backpack_card::onBackpackCardPickResultHide);
        on(cards.event_card_merge, &part_backpack_card::onBackpackCardMerge);
        on(ns_goods::goods_mgr::instance().event_goods_refresh, &part_backpack_card::refresh_btn_pick);
    }

    // Hands the manager a way to find a card's rectangle on this page. It stays installed when the
    // page goes inactive, which is why the callback tests both the reference and the active state
    // on each call and answers null otherwise.
    void became_active() override {
        backpack_card_mgr::instance().func_find_card_transform =
            [self = ref<part_backpack_card>(this)](const auto& in_card) {
                list_backpack_card* item =
                    self && self->body().is_active() ? self->find_item(in_card.type) : nullptr;
                // find_item matches the type alone, so the whole card is compared here. A card of
                // another tier or generation than the one on show gives null, not the rectangle of
                // its namesake.
                return item && item->card() == in_card ? item->body().rect() : nullptr;
            };
    }

    void became_inactive() override {
        // The page may go inactive when the manager no longer exists, and then there is no pick
        // state to reset.
        if (!backpack_card_mgr::exists()) return;
        backpack_card_mgr::instance().event_page_leave.raise();
        backpack_card_mgr::instance().reset_pick_ing();
    }

  private:
    // The tier colours are made for dark ground, and the tabs are light.
    static color make_tab_color(int in_tier) {
        constexpr color INK{0.17f, 0.12f, 0.21f};
        const auto tier_color = ns_equipment::util_str::get_color_str_tier(in_tier);
        // The even mix pulls each channel halfway to the ink: a red of 0.97 becomes (0.97 + 0.17)
        // / 2 = 0.57.
        return convert_color_using_string(tier_color, INK).mixed(INK, 0.5f);
    }

    static int generation_current() { return ns_equipment::equipment_mgr::instance().generation_current(); }

    // The lowest tier that still lacks stars.
    static int tier_ing() {
        int tier = 0;
        // The bound stops at the last tier, so the result is a valid tab even when every tier is
        // complete. With tiers 0 and 1 complete and 2 not, the result is 2.
        while (tier < backpack_card_enum::TIER_COUNT - 1 &&
               backpack_card_mgr::instance().is_graduated(generation_current(), tier))
            ++tier;
        return tier;
    }

    void refresh_contents(const args&) override {
        // Only the first refresh chooses a tab. Choosing again later would pull the player away
        // from the tier being viewed.
        if (!is_first_refresh()) return refresh_internal();
        set_part(tier_ing());
        backpack_card_mgr::instance().show_pick_select();  // resumes a pick that is already paid
    }

    void set_part(int in_tier) {
        // The type must be set before the refresh, which reads the tier back from tabs_.
        tabs_.set_type(in_tier);
        refresh_internal();
    }

    void refresh_internal() {
        const int generation = generation_current();
        for (size_t i = 0; const auto type : ns_backpack_card::proper_types()) {
            // Rows are made on demand and then reused: the index equals the size only when this
            // type has no row yet. Item i therefore belongs to the i-th proper type in every tier,
            // and a tab change only refills it.
            if (i == items_.size()) items_.emplace_back(template_item_.make<list_backpack_card>());
            items_[i++]->set_info({generation, type, tabs_.current_type()});
        }
        obj_info_generation_->refresh(generation);
        refresh_btn_pick();
    }

    // Runs at the end of each full refresh, and alone when goods change, so that a new balance
    // does not refill all the cards.
    void refresh_btn_pick() {
        const bool is_complete = backpack_card_mgr::instance().is_graduated_all();
        set_visible_obj(btn_pick_, !is_complete);
        set_visible_obj(game_obj_lv_max_, is_complete);
        btn_pick_->set_info(backpack_card_mgr::instance().calc_pick_cost());
    }

    // One row per type makes the type enough as a key. Before the first refresh the list is empty
    // and the result is null.
    list_backpack_card* find_item(ns_backpack_card::item_type in_type) const {
        const auto found = std::ranges::find_if(
            items_, [=](const auto& in_item) { return in_item->card().type == in_type; });
        return found == items_.end() ? nullptr : found->get();
    }

    void onBackpackCardPickResultHide(const ns_backpack_card::backpack_card& in_card) {
        if (!body().is_active()) return;
        // After the first generation's last copy the list goes on with the second.
        set_part(in_card.generation == generation_current() ? in_card.tier : tier_ing());
        // Asks about the picked card's generation, not the current one, which may already be the
        // next and incomplete.
        if (!backpack_card_mgr::instance().is_graduated(in_card.generation)) return;
        for (const auto& item : items_) item->ani_levelup();
        ns_sound::sound_helper::instance().play_effect_constellation_levelup();
        ns_notice::notice_mgr::instance().show_notice_reward(
            str_title(in_card.generation), lang_mgr::instance().get_text("COLLECTION_COMPLETE"));
    }

    void onBackpackCardMerge(ns_backpack_card::item_type in_type) {
        list_backpack_card* item = find_item(in_type);
        // A type without a row gets neither the animation nor the sound.
        if (!item) return;
        item->ani_levelup();
        ns_sound::sound_helper::instance().play_effect_equipment_merge();
    }

    void onPickClick() { backpack_card_mgr::instance().do_pick(); }

    ref<node> transform_tab_list_, game_obj_lv_max_;
    ref<obj_info_generation> obj_info_generation_;
    row_maker template_item_;
    std::vector<ref<list_backpack_card>> items_;
    ref<btn_buy> btn_pick_;
    // Holds the tier on show, which is stored nowhere else; set_part is the place that changes it.
    part_base<int> tabs_;
};

}  // namespace ns_collection::page::backpack_card

REGISTER_COMPONENT(ns_collection::page::backpack_card::obj_info_generation);
REGISTER_COMPONENT(ns_collection::page::backpack_card::part_backpack_card);
