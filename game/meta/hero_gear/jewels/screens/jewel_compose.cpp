// The popup that lists what can be composed, and composes all of it with one button.
#include "engine/motion/animator.h"
#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/hero_gear/jewels/screens/list_jewel.h"
#include "game/meta/hero_gear/jewels/util_compose.h"
#include "game/meta/hero_gear/sockets/jewel_equip_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup.h"

namespace ns_jewel::compose {

// One group: the jewels that go in, and how many of the next tier come out.
class list_jewel_combine : public component {
  public:
    void bind(binder& b) override {
        b.part("material", material_);
        b.part("result", result_);
    }

    void set_info(const jewel_info_combine& in_group) {
        // Whole sets only: if COMPOSE_COUNT were 3, a group of 7 would show 6 going in and 2
        // coming out, and the seventh jewel would stay. compose_group divides the same way, so the
        // tiles match what the button does.
        const int made_count = in_group.count() / jewel_enum::COMPOSE_COUNT;
        material_->set_info(in_group.first(), made_count * jewel_enum::COMPOSE_COUNT);
        // The tile shows the first jewel's emblem, which would be wrong for a group of several
        // kinds. Hiding it has to follow set_info, which sets the emblem again.
        const bool is_mixed = std::ranges::any_of(
            in_group.items, [&](const jewel_info& each) { return each.id != in_group.first().id; });
        if (is_mixed) material_->hide_kind();
        // The result gets no id, because its kind is drawn only when compose_group runs.
        result_->set_info({.type = in_group.first().type, .tier = in_group.first().next_tier()}, made_count);
    }

    void play_effect() { body().get<animator>()->play("fuse"); }

  private:
    ref<list_jewel> material_, result_;
};
REGISTER_COMPONENT(ns_jewel::compose::list_jewel_combine);

class jewel_compose : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.rows("group", group_);
        b.action("onHelpClick", &jewel_compose::onHelpClick);
        b.action("onComposeClick", &jewel_compose::onComposeClick);
    }

    // The brief overview of a group's tile can lock its kind and socket the jewel.
    void listen() override {
        auto& sockets = ns_jewel_equip::jewel_equip_mgr::instance();
        // Socketing a jewel or taking it out can change what is_material lets through, so those
        // events rebuild the list just as an inventory refresh does.
        on(jewel_mgr::instance().event_refresh, &jewel_compose::onJewelRefresh);
        on(sockets.event_equip_succ, &jewel_compose::onJewelRefresh);
        on(sockets.event_unequip_succ, &jewel_compose::onJewelRefresh);
    }

    bool set_info(const args&) override {
        return make_items() || ns_notice::refuse("JEWEL_COMPOSE_FAIL_EMPTY");
    }

  private:
    static constexpr float EFFECT_SEC = 0.7f;

    // Rebuilds the rows from the current inventory instead of patching them. False means that no
    // group is large enough: set_info then refuses, and onJewelRefresh closes the popup.
    bool make_items() {
        dispose_game_obj_list(items_);
        for (const jewel_info_combine& group : util_compose::make_combine_list()) {
            items_.push_back(group_.make<list_jewel_combine>());
            items_.back()->set_info(group);
        }
        return !items_.empty();
    }

    void onJewelRefresh() {
        // While a compose runs the rows stay, so a refresh can neither cut off their effect nor
        // hide the popup ahead of compose_after_effect.
        if (!did_click() && !make_items()) hide();
    }

    void onHelpClick(const action_call& in_call) {
        ns_notice::notice_mgr::instance().show_tooltip(in_call.sender,
                                                       lang_mgr::instance().get_text("JEWEL_COMPOSE_HELP"));
    }

    void onComposeClick() {
        // The flag stays set through the effect, so a second tap can't start a second routine.
        if (!did_click()) start(compose_after_effect());
    }

    // Runs as a coroutine: it blocks further taps, plays sound and effects, waits, and only then
    // touches the inventory.
    routine compose_after_effect() {
        set_did_click(true);
        ns_sound::sound_helper::instance().play_effect(ns_sound::sound_enum::effect_type::JEWEL_COMPOSE);
        for (const auto& item : items_) item->play_effect();
        co_await real_seconds(EFFECT_SEC);
        // The popup may have been closed during the wait; in that case nothing is composed.
        if (state() == ns_popup::popup_enum::state::HIDING) co_return;
        // do_compose makes its own list, so it works on the inventory as it is now, not on the
        // rows built earlier.
        if (util_compose::do_compose()) {
            hide();
        } else {
            // The flag is cleared first, because onJewelRefresh doesn't rebuild while it is set.
            set_did_click(false);
            onJewelRefresh();
        }
    }

    row_maker group_;
    std::vector<ref<list_jewel_combine>> items_;
};
REGISTER_COMPONENT(ns_jewel::compose::jewel_compose);

}  // namespace ns_jewel::compose
