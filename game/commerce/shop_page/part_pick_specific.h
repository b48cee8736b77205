#pragma once
#include "game/economy/gacha/pick_request.h"
#include "game/ui/tabs/part_abstract.h"

class btn_buy;
class label;

namespace ns_shop::page::pick {

// Base of the draw tabs: the buttons for one draw, ten draws and an ad draw, the guarantee and the odds.
class part_pick_specific : public part_abstract {
  public:
    void bind(binder& b) override;
    void listen() override;

  protected:
    void refresh_contents(const args&) override;
    virtual ns_pick::pick_enum::index pick_index() const = 0;  // NONE hides the buttons
    virtual std::string str_pick_10_confirmed_tier() const;

  private:
    static constexpr int PICK_COUNT_AD = 1;

    // Paid with keys when the player has enough of them.
    ns_pick::pick_request make_request(ns_pick::pick_enum::count_type in_count_type) const;
    void refresh_btn_pick_ad();
    static bool can_pick();
    void pick(const ns_pick::pick_request& in_request);
    void ask_for_rubies(const ns_pick::pick_request& in_request);
    void onPick1Click();
    void onPick2Click();
    void onPickAdClick();
    void onRateInfoClick();

    // Once a draw has taken keys, a draw of up to this many results asks before it takes rubies.
    int64_t asks_up_to_ = 0;
    ref<btn_buy> btn_pick_1_, btn_pick_2_, btn_pick_ad_;
    ref<label> txt_pick_10_confirmed_;
    ref<node> game_obj_rate_info_, waiting_, buttons_;
};

}  // namespace ns_shop::page::pick
