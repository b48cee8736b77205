#pragma once
#include <string>

#include "engine/scene/component.h"
#include "game/battle/units/unit_enum.h"
#include "game/roster/hero/hero_enum.h"

namespace ns_unit_ui {
class obj_bubble;
class obj_unit;
}  // namespace ns_unit_ui

namespace ns_unit {

// A figure that stands in the lobby or a lineup display and can say a line. The scene listens to event_click
// and decides whether it talks. Templates: unit/lobby/soldier and unit/lobby/hero.
class unit_lobby : public component {
  public:
    static constexpr float BUBBLE_SHOW_SEC = 3;

    event<unit_lobby&> event_click;

    void bind(binder& b) override;
    void init() override { make_obj(); }

    virtual bool make_obj() = 0;  // call it again when the lineup changed
    virtual unit_enum::unit_type unit_type() const = 0;
    virtual int unit_index() const = 0;
    virtual std::string str_talk() const = 0;

    void show_talk();  // the bubble and the voice
    bool show_bubble();
    void hide_bubble();
    bool is_show_bubble() const;

  protected:
    ref<ns_unit_ui::obj_unit> obj_unit_;

  private:
    void onClick();

    ref<ns_unit_ui::obj_bubble> obj_bubble_;
};

namespace soldier {

// Shows the soldier in one slot of the player's current lineup, or nobody.
class soldier_lobby : public unit_lobby {
  public:
    static constexpr float UNIT_SCALE_NORMAL = 0.45f, UNIT_SCALE_PVP = 1;

    void bind(binder& b) override;
    bool make_obj() override;
    unit_enum::unit_type unit_type() const override { return unit_enum::unit_type::SOLDIER; }
    int unit_index() const override;
    std::string str_talk() const override;
    int slot() const { return slot_; }

  private:
    int slot_ = -1;
};

}  // namespace soldier

namespace hero {

// The hero's figure is part of the template.
class hero_lobby : public unit_lobby {
  public:
    bool make_obj() override { return true; }
    unit_enum::unit_type unit_type() const override { return unit_enum::unit_type::HERO; }
    int unit_index() const override { return hero_enum::INDEX_MAIN; }
    std::string str_talk() const override;
};

}  // namespace hero
}  // namespace ns_unit
