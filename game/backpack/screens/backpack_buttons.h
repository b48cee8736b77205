#pragma once

// The backpack's small HUD buttons.
namespace ns_inventory {

// Opens the arrange screen. In a HUD it starts hidden and follows inventory_mgr::event_btn_bag_visible;
// elsewhere write is_in_hud="false".
class btn_bag : public component {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;

  private:
    void onClick();

    bool is_in_hud_ = true;
};

// Shows the backpack panel outside of battles, or hides it. The panel's own button starts hidden.
class btn_block : public component {
  public:
    void bind(binder& b) override;
    void init() override { body().set_active(starts_shown_); }

  private:
    void onClick();

    bool starts_shown_ = false;
};

// Hidden on a run's first floor, where the player owns no buff yet.
class btn_buff_have : public component {
  public:
    void init() override;
};

// Announces the item collection, which is not open yet.
class btn_collection : public component {
  public:
    void bind(binder& b) override;

  private:
    void onClick();
};

}  // namespace ns_inventory
