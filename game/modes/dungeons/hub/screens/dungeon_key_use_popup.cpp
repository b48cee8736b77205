/*
 * Lets the player choose how many mimic dungeon keys to spend on a sweep. Opening checks the scene
 * and the number of keys owned, then fills the slider. A click on the use button raises
 * event_sweep_start with the chosen amount; no key is spent here, so that is left to the event's
 * listeners.
 */
#include "engine/scene/binder.h"
#include "game/app/scenes/scene_index.h"
#include "game/core/containers/args.h"
#include "game/economy/rewards/screens/amount_slider.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/modes/dungeons/hub/dungeon_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup.h"

namespace ns_dungeon::key_use {

// Asks how many keys a sweep spends. It is opened with the scene index; only the mimic dungeon has such a
// sweep.
class dungeon_key_use_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("key", list_reward_);
        b.part("amount", amount_slider_);
        b.action("onUseClick", &dungeon_key_use_popup::onUseClick);
    }

    bool set_info(const args& in_args) override {
        if (convert_to_type(in_args, 0, dungeon_mgr::scene_index::NONE) != SCENE_INDEX) return false;
        const auto key = dungeon_mgr::goods_type_key(SCENE_INDEX);
        const auto owned = static_cast<int>(ns_user::user_info_mgr::instance().get_goods(key));
        // Without a key there is no amount to choose, so the popup refuses before it fills
        // anything.
        if (owned < 1) return ns_notice::refuse("ERROR_KEY_SHORTAGE");
        // A single key with its value hidden serves as the picture, while the amount is the
        // slider's concern.
        list_reward_->set_info({key, 1}, {.show_value = false});
        return amount_slider_->set_info(owned);
    }

  private:
    static constexpr auto SCENE_INDEX = dungeon_mgr::scene_index::DUNGEON_MIMIC;

    void onUseClick() {
        // Keeps a repeated click from raising the sweep event a second time.
        if (did_click()) return;
        dungeon_mgr::instance().event_sweep_start.raise(SCENE_INDEX, amount_slider_->value_current());
        hide();
    }

    ref<ns_reward::list_reward> list_reward_;
    ref<ns_item::amount_slider> amount_slider_;
};

REGISTER_COMPONENT(ns_dungeon::key_use::dungeon_key_use_popup);

}  // namespace ns_dungeon::key_use
