#pragma once
#include "game/commerce/ad_enum.h"
#include "game/ui/alarms/alarm.h"

class label;

namespace ns_ad {

// Counts a placement's cooltime down in its part "txt_cooltime", which is hidden while there is none.
class obj_cooltime : public component {
  public:
    void bind(binder& b) override;
    void listen() override;
    bool set_info(ad_enum::index in_index);

  private:
    void refresh();

    ref<label> txt_cooltime_;
    ad_enum::index ad_index_ = ad_enum::index::NONE;
};

// A red dot while a placement's ad can be watched.
class alarm_ad : public ns_alarm::alarm {
  public:
    void listen() override;
    void set_ad_index(ad_enum::index in_index);
    ns_alarm::alarm_enum::type alarm_type() const override;

  private:
    ad_enum::index ad_index_ = ad_enum::index::NONE;
};

}  // namespace ns_ad
