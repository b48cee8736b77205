#pragma once
#include <string>
#include <vector>

#include "engine/scene/component.h"

class animator;
class gauge;
class label;

// Icons of timed buffs with their shared tooltip (the template battle/timed_buffs).
namespace ns_scene_ingame::buff {

// An icon that shows the remaining seconds on its gauge. Its animator plays "Idle", and "Time" near the end.
class buff_abstract : public component {
  public:
    void bind(binder& b) override;

    // False, and hidden, before its first second and at its end.
    bool set_info(int in_sec_current, int in_sec_max);
    void hide();

  protected:
    virtual std::string str_tooltip() const = 0;

  private:
    enum class state : int { NONE, IDLE, TIME };

    void onClick();

    ref<gauge> gauge_;
    state current_state_ = state::NONE;
};

// No mode grants a speed buff yet, so nothing feeds this icon.
class buff_speed : public buff_abstract {
    std::string str_tooltip() const override { return {}; }
};

// Shows the text of event_tooltip_show until it is tapped.
class buff_tooltip : public component {
  public:
    void bind(binder& b) override;
    void listen() override;
    void hide() { body().set_active(false); }

  private:
    ref<label> txt_;
};

// Starts with every icon and the tooltip hidden.
class buff_list : public component {
  public:
    void bind(binder& b) override;
    void init() override;

  private:
    std::vector<ref<buff_abstract>> items_;
    ref<buff_tooltip> tooltip_;
};

}  // namespace ns_scene_ingame::buff
