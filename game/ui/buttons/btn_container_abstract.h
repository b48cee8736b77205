#pragma once
#include "game/battle/abilities/records/levelup_container_data.h"
#include "game/ui/buttons/btn_buy.h"

struct level_add_data;

// The base of level-up buttons with their cost. After a level-up it briefly offers 10, 100 or all affordable
// levels.
//
//     <levelup component="ns_soldier_ui::btn_levelup"/>        of the kit, with all parts and clicks
class btn_container_abstract : public component {
  public:
    void bind(binder& b) override;
    void init() override { hide_btn_levelup(); }
    void update() override;

    // Call whenever the shown level changes. Hides the button and returns false if there is no cost.
    bool set_btn_levelup(int in_lv, bool in_is_hide_multi = false);
    void hide_btn_levelup();

  protected:
    // Returns an invalid cost if there is no such level.
    virtual ns_reward::reward_data calc_levelup_cost(int in_lv, int in_lv_add) const = 0;
    virtual level_add_data calc_levelup_add_data() const = 0;
    // Performs the level-up, then calls set_btn_levelup. Returns false on failure.
    virtual bool do_levelup_internal(int in_lv_add, bool in_is_max) = 0;

    // In a recycling list, the list's owner keeps this state under the record's key.
    virtual levelup_container_data& container_data() { return own_data_; }
    virtual int index() const { return 0; }

  private:
    static constexpr float BTN_LEVELUP_MULTI_HIDE_TIME = 3;  // real seconds after the last level-up

    void onLevelupClick() { do_levelup(1, false); }
    void onLevelup10Click() { do_levelup(10, false); }
    void onLevelup100Click() { do_levelup(100, false); }
    void onLevelupMaxClick();
    void do_levelup(int in_lv_add, bool in_is_max);

    bool refresh_levelup_multi();
    void hide_btn_multi();
    bool is_mine() { return container_data().levelup_multi_index == index(); }

    ref<btn_buy> btn_levelup_, btn_levelup_max_;
    ref<node> btn_levelup_10_, btn_levelup_100_, strip_;
    levelup_container_data own_data_;
    int lv_add_max_ = -1;  // -1: not known yet
};
