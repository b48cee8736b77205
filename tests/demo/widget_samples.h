/*
 * Sample screens for the widget kit: a page that fills its buttons and costs through one refresh,
 * an entry that supplies its own cost and effect of a level-up to its base class, and a selector
 * that funnels its steps into one method.
 */
#pragma once
#include "game/ui/buttons/btn_container_abstract.h"
#include "game/ui/lists/select_abstract.h"

// These are named only inside ref<> here, so the declarations suffice and includers don't pull in
// their headers.
class PalmStrikeEffect;
class gauge;
class obj_cost;
class ui_fade;

// Drives the kit's page of costs and level-ups, with a wallet of its own.
class widget_samples : public component {
  public:
    void bind(binder& b) override;
    void listen() override;
    void became_active() override;

  private:
    void refresh();
    void onFadeClick();
    void onLockClick();
    void onFlashClick();
    void onStrikeClick();

    std::vector<ref<btn_buy>> buys_;
    std::vector<ref<obj_cost>> costs_;
    ref<ui_fade> fading_;
    ref<PalmStrikeEffect> strike_;
    ref<label> txt_gold_;
};

// An entry that can be levelled up.
class levelup_sample : public btn_container_abstract {
  public:
    void bind(binder& b) override;
    void listen() override;
    void became_active() override { refresh(); }

  private:
    ns_reward::reward_data calc_levelup_cost(int in_lv, int in_lv_add) const override;
    level_add_data calc_levelup_add_data() const override;
    bool do_levelup_internal(int in_lv_add, bool in_is_max) override;
    void refresh();

    int lv_ = 1;
    ref<label> txt_lv_;
    ref<gauge> progress_;
};

// Steps through the tiers.
class select_sample : public select_abstract {
  public:
    // A step of zero sends the first display through the same path as a step left or right.
    void init() override { turn(0); }

  private:
    void onLeft() override { turn(-1); }
    void onRight() override { turn(1); }
    void turn(int in_by);

    int chosen_ = 0;
};
