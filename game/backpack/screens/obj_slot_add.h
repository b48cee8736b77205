#pragma once

class label;

namespace ns_inventory {

// A label that starts hidden; its owner shows it. Part: "txt".
class obj_notice : public component {
  public:
    void bind(binder& b) override;
    void init() override { body().set_active(false); }
    bool set_info(std::string_view in_text);  // false for an empty text

  private:
    ref<label> txt_;
};

// The badge that counts the cells the player may still open. It is hidden outside the stage run.
// Parts: "count", and "on", which is lit while there are some.
class obj_slot_add : public component {
  public:
    static int enable_count();   // slot tokens held, less the cells already chosen
    static bool is_slot_full();  // every cell is open or chosen
    static bool is_slot_add_enable() { return enable_count() > 0 && !is_slot_full(); }

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_active() override { refresh(); }

  protected:
    virtual bool is_scene_valid() const;

  private:
    void refresh();

    ref<label> txt_;
    ref<node> game_obj_on_;
};

namespace arrange {

// The same count on the backpack screens of every mode. A tap explains how cells are opened.
class slot_add_brief final : public obj_slot_add {
  public:
    void bind(binder& b) override;

  private:
    bool is_scene_valid() const override { return true; }
    void onClick();
};

}  // namespace arrange
}  // namespace ns_inventory
