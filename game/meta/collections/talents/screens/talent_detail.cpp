/*
 * Shows one owned talent at a time. Opening and both arrows go through refresh, which loads a
 * talent by id and remembers the id in cur_id_; the arrows look that id up in the player's list
 * and step to its neighbour.
 */
#include <algorithm>

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/core/containers/args.h"
#include "game/core/text/number_texts.h"
#include "game/meta/collections/talents/screens/list_ability_card.h"
#include "game/meta/collections/talents/talent_info_mgr.h"
#include "game/meta/collections/talents/talent_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_talent::detail {

// One owned talent with its copies and its ability; two arrows step through the others. Opened with its id.
class talent_detail : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("card", list_card_);
        b.part("txt_count", txt_count_);
        b.part("txt_ability", txt_ability_);
        b.action("onArrowPrevClick", &talent_detail::onArrowPrevClick);
        b.action("onArrowNextClick", &talent_detail::onArrowNextClick);
    }

    bool set_info(const args& in_args) override { return refresh(convert_to_type(in_args, 0, -1)); }

  private:
    bool refresh(int in_id) {
        // Stored before the checks, so after a talent that cannot be shown, the next arrow tap
        // goes on from that id if the list has it.
        cur_id_ = in_id;
        const talent_info* owned = talent_info_mgr_my::instance().get_item(in_id);
        const auto gauge = owned ? util_star::make_star_data(owned->count, owned->star_max()) : std::nullopt;
        if (!gauge) return false;

        list_card_->set_info(*owned->data());
        // Counts the copies within the current star and not the total, for example 1/3.
        set_text(txt_count_, str_num(gauge->current_exp_from_current_lv()) + "/" +
                                 str_num(gauge->next_exp_from_current_lv()));
        const auto ability = owned->ability_stat_data();
        // The empty string clears the text of the talent shown before.
        set_text(txt_ability_, ability ? ns_ability::util_str::str_ability(*ability) : std::string());
        return true;
    }

    void onArrowPrevClick() { move_arrow(-1); }
    void onArrowNextClick() { move_arrow(1); }

    void move_arrow(int in_step) {
        const std::vector<int>& ids = talent_info_mgr_my::instance().index_list();
        const auto current = std::ranges::find(ids, cur_id_);
        // Adding the size keeps the index from going negative: of 5 ids, a step back from 0 gives
        // (0 - 1 + 5) % 5 = 4, and a step forward from 4 gives 0. An empty list finds nothing, so
        // the remainder is not taken with zero.
        if (current != ids.end())
            refresh(ids[(current - ids.begin() + in_step + std::ssize(ids)) % std::ssize(ids)]);
    }

    ref<list_ability_card> list_card_;
    ref<label> txt_count_, txt_ability_;
    int cur_id_ = -1;
};

}  // namespace ns_talent::detail

REGISTER_COMPONENT(ns_talent::detail::talent_detail);
