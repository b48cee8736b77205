#pragma once
#include "game/ui/alarms/alarm_checker_abstract.h"

namespace ns_soldier_ui {

// A red dot's reason: a soldier can grow now. Until it is given a soldier it stands for all of them.
class alarm_checker_soldier : public ns_alarm::alarm_checker_abstract {
  public:
    void listen() override;
    ns_alarm::alarm_enum::type alarm_type() const override;

    void set_soldier_index(int in_soldier_index);
    static void set_all_below(const node& in_root, int in_soldier_index);

  protected:
    void listen_to_growth(event<int>& in_success);  // for the steps that cost goods

  private:
    virtual bool is_enable(int in_soldier_index) const = 0;
    virtual bool is_enable_any() const = 0;
    void onSoldierRefresh(int in_soldier_index);

    int soldier_index_ = -1;
};

}  // namespace ns_soldier_ui
