// The gacha's reasons for a red dot. With page="N" a checker looks at one draw page, otherwise at all.
#include "engine/scene/binder.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/gacha/pickup_soldier_mgr.h"
#include "game/economy/gacha/util_pick_count_reward.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/alarms/alarm_checker_abstract.h"

namespace ns_pick {

// Gives its checkers one shared way to turn a reason into an alarm: reward_if puts an unlock test
// in front of whatever alarm_type found.
class alarm_checker_gacha : public ns_alarm::alarm_checker_abstract {
  protected:
    using content = ns_contents_unlock::contents_unlock_enum::index;

    // A locked content yields NONE even when the reason holds, so the dot can't draw the player to
    // something that isn't open yet.
    static ns_alarm::alarm_enum::type reward_if(content in_gate, bool in_has_reason) {
        const bool is_open =
            ns_contents_unlock::contents_unlock_mgr::instance().check_use_enable(in_gate, false);
        return is_open && in_has_reason ? ns_alarm::alarm_enum::type::REWARD
                                        : ns_alarm::alarm_enum::type::NONE;
    }
};

class alarm_checker_mileage_shop : public alarm_checker_gacha {
  public:
    void listen() override {
        using goods = ns_goods::goods_enum::goods_type;
        // Goods changes arrive for other currencies too. The two mileage types pass, and so does
        // NONE, which names no single currency; the rest can't alter the answer and are dropped.
        on(ns_goods::goods_mgr::instance().event_goods_refresh, [this](goods in_type, auto) {
            if (in_type == goods::NONE || in_type == goods::MILEAGE_SUMMON ||
                in_type == goods::MILEAGE_SUMMON_PICKUP)
                event_refresh.raise();
        });
        // alarm_type also asks whether a pickup banner is running, so a banner change must trigger
        // a new check even when no mileage moved.
        refresh_on(pickup_soldier_mgr::instance().event_refresh);
    }

    ns_alarm::alarm_enum::type alarm_type() const override {
        constexpr int MILEAGE_ALARM_MIN = 100;
        const auto& user = ns_user::user_info_mgr::instance();
        const bool has_banner =
            pickup_soldier_mgr::instance().pick_index_ing_first() != pick_enum::index::NONE;
        // Each balance is compared on its own, never their sum: 60 and 60 give no dot. With 40
        // mileage and 120 pickup mileage the dot shows while a banner runs and goes out when the
        // banner ends.
        return reward_if(content::MILEAGE_SHOP,
                         user.mileage() >= MILEAGE_ALARM_MIN ||
                             (has_banner && user.mileage_pickup() >= MILEAGE_ALARM_MIN));
    }
};

class alarm_checker_page : public alarm_checker_gacha {
  public:
    void bind(binder& b) override { b.value("page", pick_index_); }

    ns_alarm::alarm_enum::type alarm_type() const override {
        bool has_reason = false;
        // Stops at the first page that is due. With pick_index_ at 2, is_due is asked for page 2
        // alone; with -1 it is asked for page after page until one says yes.
        for (int page = 0; page < static_cast<int>(pick_enum::index::END) && !has_reason; ++page)
            has_reason =
                (pick_index_ == -1 || pick_index_ == page) && is_due(static_cast<pick_enum::index>(page));
        return reward_if(content::PICK_SOLDIER, has_reason);
    }

  private:
    virtual bool is_due(pick_enum::index in_page) const = 0;

    // Stays -1, meaning no particular page, unless the scene gives a value.
    int pick_index_ = -1;
};

class alarm_checker_pick_ad : public alarm_checker_page {
    void listen() override {
        // is_due has no event of its own, so a source that can change its answer has to be listed
        // here or the dot goes stale.
        refresh_on(pick_mgr::instance().event_ad_count_refresh, ns_ad::ad_mgr::instance().event_refresh);
    }
    bool is_due(pick_enum::index in_page) const override { return pick_mgr::is_pick_ad_enable(in_page); }
};

class alarm_checker_pick_count_reward : public alarm_checker_page {
    void listen() override {
        refresh_on(pick_mgr::instance().event_refresh, pick_mgr::instance().event_pick_complete);
    }
    bool is_due(pick_enum::index in_page) const override {
        return util_pick_count_reward::is_take_enable(in_page);
    }
};

}  // namespace ns_pick

REGISTER_COMPONENT(ns_pick::alarm_checker_mileage_shop);
REGISTER_COMPONENT(ns_pick::alarm_checker_pick_ad);
REGISTER_COMPONENT(ns_pick::alarm_checker_pick_count_reward);
