/*
 * Implements the buttons around a soldier: level-up, transcendence, awakening, unlocking and
 * story, plus piece sale, piece shop and sorting. For the soldier buttons, set_info stores the
 * index and asks is_offered, and show_cost runs only if the answer is yes. They keep no soldier
 * data but look it up through owned() each time, so an answer reflects the present state. The
 * other three buttons need no soldier; btn_sort announces its new order through soldier_mgr's
 * event.
 */
#include "game/meta/soldiers/screens/manage/soldier_buttons.h"

#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/ui/button.h"
#include "game/battle/abilities/formula/formula_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/soldiers/screens/growth/soldier_alarm_checkers.h"
#include "game/roster/soldiers/growth/util_levelup.h"
#include "game/roster/soldiers/growth/util_unlock.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/util_str.h"
#include "game/ui/buttons/obj_cost.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_soldier_ui {

using namespace ns_unit::soldier;

void btn_soldier::bind(binder& b) { b.action("onClick", &btn_soldier::onClick); }

void btn_soldier::set_info(int in_soldier_index) {
    // Must come first: is_offered and show_cost both find the soldier through this index.
    soldier_index_ = in_soldier_index;
    alarm_checker_soldier::set_all_below(body(), in_soldier_index);
    body().set_active(is_offered());
    if (is_offered()) show_cost();
}

// An entry alone does not mean that the soldier is unlocked, so one that is not alive gives null
// as well. Callers must test the result, and should ask again rather than keep it.
soldier_info* btn_soldier::owned() const {
    soldier_info* info = soldier_info_mgr_my::instance().get_item(soldier_index_);
    return info && info->is_alive() ? info : nullptr;
}

class btn_levelup : public btn_soldier {
    // Used for both the price and the action, so the cost shown is for the same number of levels
    // that a click asks for.
    static constexpr int LV_ADD = 1;

    void bind(binder& b) override {
        // The base connects the click; without this call the button would show its costs but not
        // react.
        btn_soldier::bind(b);
        b.part("costs", game_obj_costs_);
        b.parts("cost", obj_cost_list_);
    }
    void listen() override {
        // A change of goods can make the level-up affordable or not without a new set_info, so the
        // costs and the gray state are redrawn here.
        on(ns_goods::goods_mgr::instance().event_goods_refresh, &btn_levelup::show_cost);
    }
    bool is_offered() const override { return owned(); }
    void onClick() override {
        if (owned()) util_levelup::do_levelup(*owned(), LV_ADD);
    }

    void show_cost() override {
        // The goods event can arrive while the button has no unlocked soldier, even before the
        // first set_info, so the test in set_info is not enough.
        if (!owned()) return;
        const bool is_max = owned()->is_lv_max();
        body().get<button>()->set_gray(!util_levelup::is_enable_levelup(*owned()));
        set_visible_obj(game_obj_costs_, !is_max);
        const auto costs = util_levelup::calc_cost(owned()->lv(), LV_ADD);
        // Walks the widgets, not the costs. With one cost and two widgets, the first is filled and
        // the second finds null and is hidden. A widget is also hidden when its own set_info
        // returns false.
        for (int position = 0; auto& widget : obj_cost_list_) {
            const auto* cost = costs.get_item(position++);
            set_visible_obj(widget, cost && widget->set_info(*cost));
        }
    }

    ref<node> game_obj_costs_;
    std::vector<ref<obj_cost>> obj_cost_list_;
};
REGISTER_COMPONENT(ns_soldier_ui::btn_levelup);

class btn_transcendence : public btn_soldier {
    bool is_offered() const override { return owned() && !owned()->is_transcendence_max(); }
    void onClick() override { soldier_mgr::instance().show_transcendence(soldier_index()); }
};
REGISTER_COMPONENT(ns_soldier_ui::btn_transcendence);

class btn_awakening : public btn_soldier {
    // Takes over where btn_transcendence stops: while transcendence is below its maximum only that
    // button shows, at the maximum only this one, and after the last awakening neither.
    bool is_offered() const override {
        return owned() && owned()->is_transcendence_max() && !owned()->is_awakening_max();
    }
    void onClick() override { soldier_mgr::instance().show_awakening(soldier_index()); }
};
REGISTER_COMPONENT(ns_soldier_ui::btn_awakening);

// Unlocks a soldier from its pieces, after asking.
class btn_take : public btn_soldier {
    static constexpr int COST = ns_formula::formula_mgr::soldier_stone_for_unlock();

    void bind(binder& b) override {
        btn_soldier::bind(b);
        b.part("cost", obj_cost_);
    }
    // The exact opposite of btn_levelup's rule, so for a given soldier one of the two is offered
    // and never both.
    bool is_offered() const override { return !owned(); }
    int count_have() const { return soldier_info_mgr_my::instance().get_count(soldier_index()); }

    void show_cost() override {
        // Having exactly COST pieces is enough; one fewer turns the button gray.
        body().get<button>()->set_gray(count_have() < COST);
        obj_cost_->set_pic(ns_reward::reward_enum::type::SOLDIER_PIECE, soldier_index());
        obj_cost_->set_info(COST, count_have(), true);
    }

    void onClick() override {
        const auto& lang = lang_mgr::instance();
        const std::string question =
            format_text(lang.get_text("SOLDIER_UNLOCK_CONFIRM"),
                        str_emphasis(soldier_mgr::instance().str_name(soldier_index())));
        // The callback holds a copy of the index, so the answer unlocks the soldier named in the
        // question even if the button has been given another one meanwhile.
        ns_popup::popup_mgr::instance().show_common_confirm_popup(
            lang.get_text("SOLDIER"),
            format_text("{0}\n\n{1}\n{2}/{3}", question, lang.get_text("SOLDIER_STONE_NEED"),
                        str_num(count_have()), str_num(COST)),
            *this, [soldier = soldier_index()] { util_unlock::do_unlock(soldier); },
            lang.get_text("TAKE_TITLE"));
    }

    ref<obj_cost> obj_cost_;
};
REGISTER_COMPONENT(ns_soldier_ui::btn_take);

class btn_story : public btn_soldier {
    // owned() is tested before it is dereferenced, so the story of a soldier that is still locked
    // is not offered.
    bool is_offered() const override { return owned() && util_str::has_story(*owned()->soldier_data()); }
    void onClick() override {
        ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::SOLDIER_STORY, {soldier_index()});
    }
};
REGISTER_COMPONENT(ns_soldier_ui::btn_story);

// Not a btn_soldier, since selling pieces is not tied to the selected soldier: no index, no
// set_info and no visibility rule.
class btn_piece_sell : public component {
    void bind(binder& b) override { b.action("onClick", &btn_piece_sell::onClick); }
    void onClick() { soldier_mgr::instance().show_piece_sell(); }
};
REGISTER_COMPONENT(ns_soldier_ui::btn_piece_sell);

class btn_piece_shop : public component {
    void bind(binder& b) override { b.action("onClick", &btn_piece_shop::onClick); }
    void onClick() {
        ns_shop::shop_mgr::instance().show_shop_all(ns_shop::shop_enum::category::SOLDIER_SHOP);
    }
};
REGISTER_COMPONENT(ns_soldier_ui::btn_piece_shop);

REGISTER_COMPONENT(ns_soldier_ui::btn_sort);

void btn_sort::bind(binder& b) { b.action("onClick", &btn_sort::onClick); }

// Changes the stored order and the caption together but tells nobody, so the order can be set from
// outside without a new sort being triggered.
void btn_sort::set_type(sort_type in_type) {
    type_ = in_type;
    set_text(ref<button>(body().get<button>()), type_ == sort_type::GRADE ? "@SORT_TYPE_GRADE" : "@HAVE");
}

void btn_sort::onClick() {
    // From HAVE it goes to GRADE, and from anything else, NONE included, to HAVE. The type is set
    // before the event is raised, so listeners receive the new order and the caption already
    // matches it.
    set_type(type_ == sort_type::HAVE ? sort_type::GRADE : sort_type::HAVE);
    soldier_mgr::instance().event_sort.raise(type_);
}

}  // namespace ns_soldier_ui
