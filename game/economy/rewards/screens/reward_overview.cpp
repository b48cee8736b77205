/*
 * A popup that explains one reward: its name as the title, a description with the owned amount
 * below it, and a tile. set_info does all the work from the first argument and returns false for a
 * reward of type NONE. The class is defined and registered here without a header, so other code
 * reaches it through its registration.
 */
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/ui/popups/popup.h"

namespace ns_reward::overview {

// What a reward is, and how much of it the player owns. Opened with the reward_data.
class reward_overview : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("reward", list_reward_);
        b.part("title", txt_title_);
        b.part("txt_desc", txt_desc_);
    }

    bool set_info(const args& in_args) override {
        const auto reward = convert_to_type<reward_data>(in_args, 0);
        if (reward.type() == reward_enum::type::NONE) return false;

        const auto& rewards = reward_mgr::instance();
        const auto& goods = ns_goods::goods_mgr::instance();
        std::string desc = rewards.str_desc(reward.type(), reward.index());
        // A negative amount leaves the owned line out; an amount of 0 still gets one.
        if (goods.get_value(reward.type(), reward.index()) >= 0) {
            const std::string owned = format_text(lang_mgr::instance().get_text("INGREDIENT_HAVE"),
                                                  goods.str_value(reward.type(), reward.index()));
            // With a description, the owned line follows after an empty line; without one, it
            // stands alone.
            desc = desc.empty() ? owned : format_text("{0}\n\n{1}", desc, owned);
        }
        set_text(txt_title_, rewards.str_reward(reward.type(), reward.index()));
        set_text(txt_desc_, desc);
        // A tile that cannot show the reward is hidden, and the popup still opens with its texts.
        set_visible_obj(list_reward_, list_reward_ && list_reward_->set_info(reward, {.show_value = false}));
        return true;
    }

  private:
    ref<list_reward> list_reward_;
    ref<label> txt_title_, txt_desc_;
};

}  // namespace ns_reward::overview

REGISTER_COMPONENT(ns_reward::overview::reward_overview);
