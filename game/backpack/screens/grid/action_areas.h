#pragma once

class label;
class picture;

namespace ns_inventory {

// An area that a held item is dragged onto. Part: "highlight", shown while the finger is over it.
class action_abstract : public component {
  public:
    static constexpr float PROBE_OFFSET_Y = 30;  // the point tested lies this far above a finger
    static constexpr float LEAVE_MARGIN = 8;     // so that a finger trembling on the edge enters only once

    void bind(binder& b) override;
    void became_active() override;
    bool is_under(vec2 in_probe_world) const;  // false while no item is held
    void set_inside(bool in_is_inside);

  protected:
    virtual void do_action() = 0;  // the finger entered
    virtual void do_out() {}       // the finger left

  private:
    ref<node> game_obj_highlight_;
    bool is_inside_ = false;
};

// Turns the held item each time it enters.
class action_rotation final : public action_abstract {
  private:
    void do_action() override;
};

// Releasing the held item here sells it.
class action_remove : public action_abstract {
  private:
    void do_action() override;
    void do_out() override;
};

// The same, showing what the sale pays. Parts: "img_cost_icon", "txt_cost".
class action_sell final : public action_remove {
  public:
    void bind(binder& b) override;
    void became_active() override;

  private:
    void set_cost();

    ref<picture> img_cost_icon_;
    ref<label> txt_cost_;
};

}  // namespace ns_inventory
