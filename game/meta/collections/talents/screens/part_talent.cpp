/*
 * Fills a scroll list with one card for each valid talent row, and keeps the cards and the pick
 * button current. The cards are made at the first refresh and reused afterwards. The tab also
 * gives talent_mgr a function that finds a card by id: the pick result calls it to get a landing
 * place, which scrolls the list there, and raises the merge event when its card has arrived.
 */
#include <algorithm>

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/scroll_view.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/meta/collections/talents/screens/list_ability_card.h"
#include "game/meta/collections/talents/talent_data.h"
#include "game/meta/collections/talents/talent_mgr.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/tabs/part_abstract.h"

namespace ns_collection::page::talent {

using ns_talent::list_ability_card;
using ns_talent::talent_mgr;

// The collection's talent tab: every talent's card, and the pick button until all are at their maximum.
class part_talent : public part_abstract {
  public:
    static constexpr float SCROLL_MARGIN = 12;
    static constexpr float SCROLL_DURATION = 0.4f;

    void bind(binder& b) override {
        b.part("list", scroll_);
        b.rows("talent", template_item_);
        b.part("btn_pick", btn_pick_);
        b.part("lv_max", game_obj_lv_max_);
        b.action("onPickClick", &part_talent::onPickClick);
    }

    void listen() override {
        on(talent_mgr::instance().event_refresh, &part_talent::force_refresh);
        on(talent_mgr::instance().event_card_merge, &part_talent::onTalentCardMerge);
        // Goods affect the button but not the cards, so the cards are not refreshed for them.
        on(ns_goods::goods_mgr::instance().event_goods_refresh, &part_talent::refresh_btn_pick);
    }

    void became_active() override {
        // talent_mgr keeps this function beyond the call, so it holds a ref and tests it. It gives
        // null when the tab is gone or inactive, and the pick result then closes without a flight.
        talent_mgr::instance().func_find_card_transform = [self = ref<part_talent>(this)](int in_id) {
            return self && self->body().is_active() ? self->onFindCardTransform(in_id) : nullptr;
        };
    }

  private:
    void refresh_contents(const args&) override {
        if (is_first_refresh()) make_items();
        for (const auto& card : items_) card->refresh();
        refresh_btn_pick();
    }

    void make_items() {
        for (const ns_talent::talent_data* row : ns_talent::local_data::instance().valid_rows())
            items_.emplace_back(template_item_.make()->find_below<list_ability_card>())->set_info(*row);
    }

    void refresh_btn_pick() {
        // The button and the maximum sign exclude each other: one of them is visible at a time.
        const bool is_complete = ns_talent::util_star::is_star_max_all();
        set_visible_obj(btn_pick_, !is_complete);
        set_visible_obj(game_obj_lv_max_, is_complete);
        btn_pick_->set_info(*talent_mgr::instance().calc_pick_cost());
    }

    list_ability_card* find_item(int in_id) const {
        const auto found =
            std::ranges::find_if(items_, [=](const auto& in_card) { return in_card->id() == in_id; });
        return found == items_.end() ? nullptr : found->get();
    }

    rectangle* onFindCardTransform(int in_id) {
        list_ability_card* card = find_item(in_id);
        if (!card) return nullptr;
        // The scroll has only begun when the rectangle is returned. That is enough, because the
        // card flight reads the target's centre anew at each step.
        scroll_to_item(*card->body().rect());
        return card->body().rect();
    }

    // Moves the content by the least distance that brings the card into the viewport, less a
    // margin. A card that is already inside gives a shift of 0.
    void scroll_to_item(const rectangle& in_card) {
        rectangle* content = scroll_->content();
        const rectangle& viewport = *scroll_->viewport();
        const area view = viewport.local_area().grown(-SCROLL_MARGIN);
        const auto corners = in_card.world_corners();
        const float bottom = viewport.body().to_local(corners[0]).y,
                    top = viewport.body().to_local(corners[2]).y;
        // For a view from -188 to 188, a card top at 230 gives a shift of -42, and a card bottom
        // at -300 gives 112. The top is tested first, so a card that sticks out at both ends is
        // aligned by its top.
        const float shift = top > view.top() ? view.top() - top : std::max(0.0f, view.y - bottom);

        // The scroll view's own motion and an earlier move are stopped before the position is
        // read, so that neither works against the new tween.
        scroll_->stop();
        tween::stop(content);
        vec2 target = content->anchored_position();
        // Content of 900 in a viewport of 400 can scroll from 0 to 500, so 480 with a shift of 112
        // ends at 500. The inner max keeps the upper bound from falling below 0 for short content,
        // as std::clamp needs ordered bounds.
        target.y = std::clamp(target.y + shift, 0.0f, std::max(0.0f, content->size().y - viewport.size().y));
        tween::move_anchored(content, target, SCROLL_DURATION).ease(ease::IN_OUT_QUAD);
    }

    void onTalentCardMerge(int in_id) {
        list_ability_card* card = find_item(in_id);
        // An id that has no card in the list plays neither the effect nor the sound.
        if (!card) return;
        card->play_merge();
        ns_sound::sound_helper::instance().play_effect_equipment_merge();
    }

    void onPickClick() { talent_mgr::instance().do_pick(); }

    ref<scroll_view> scroll_;
    row_maker template_item_;
    std::vector<ref<list_ability_card>> items_;
    ref<btn_buy> btn_pick_;
    ref<node> game_obj_lv_max_;
};

}  // namespace ns_collection::page::talent

REGISTER_COMPONENT(ns_collection::page::talent::part_talent);
