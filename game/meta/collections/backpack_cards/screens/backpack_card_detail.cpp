/*
 * Fills a popup from the stored copies of one card and refills it when an arrow is pressed.
 * Opening and stepping both go through refresh, and the card on show is kept only in list_card_,
 * from which move_type reads it back before changing its type.
 */
#include <algorithm>

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/gauge.h"
#include "game/core/containers/args.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/meta/collections/backpack_cards/screens/list_backpack_card.h"
#include "game/ui/popups/popup.h"

namespace ns_backpack_card::detail {

// One card in large, with its progress and what a star does; two arrows step through the item types. Opened
// with the type, the generation and the tier.
class backpack_card_detail : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("card", list_card_);
        b.part("progress", gauge_);
        b.part("txt_help", txt_help_);
        b.action("onArrowPrevClick", &backpack_card_detail::onArrowPrevClick);
        b.action("onArrowNextClick", &backpack_card_detail::onArrowNextClick);
    }

    bool set_info(const args& in_args) override {
        set_text(txt_help_, backpack_card_mgr::str_star_help());
        // The arguments arrive as type, generation, tier, which isn't the order of the fields. The
        // fallback -1 is no valid generation or tier.
        return refresh({.generation = convert_to_type(in_args, 1, -1),
                        .type = convert_to_type(in_args, 0, item_type::SWORD_SHORT),
                        .tier = convert_to_type(in_args, 2, -1)});
    }

  private:
    bool refresh(const backpack_card& in_card) {
        // The card goes first: if it refuses, the gauge keeps its values and the popup's set_info
        // returns false.
        if (!list_card_->set_info(in_card)) return false;
        const level_data progress =
            util_star::make_star_data(backpack_card_info_mgr::instance().get_count(in_card));
        // A full card may hold more than 25 copies, so its gauge is set to 1 instead of using the
        // ratio.
        gauge_->set_value(progress.is_lv_max() ? 1 : progress.progress_ratio());
        gauge_->set_text(backpack_card_mgr::str_count(progress));
        return true;
    }

    void onArrowPrevClick() { move_type(-1); }
    void onArrowNextClick() { move_type(1); }

    void move_type(int in_step) {
        const std::vector<item_type> types = proper_types();
        backpack_card card = list_card_->card();
        const auto position = std::ranges::find(types, card.type) - types.begin();
        // Adding the size keeps the left side from going negative: with 10 types, stepping back
        // from position 0 gives (0 - 1 + 10) % 10 = 9.
        card.type = types[(position + in_step + std::ssize(types)) % std::ssize(types)];
        refresh(card);
    }

    ref<list_backpack_card> list_card_;
    ref<gauge> gauge_;
    ref<label> txt_help_;
};

}  // namespace ns_backpack_card::detail

REGISTER_COMPONENT(ns_backpack_card::detail::backpack_card_detail);
