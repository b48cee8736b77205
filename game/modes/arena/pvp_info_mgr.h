#pragma once

#include "game/backpack/model/shop/shop_run_store.h"
#include "game/save/saved.h"

namespace ns_pvp {

// A request that moves the run on. It is saved before it is sent and cleared when its response is booked, so
// that a kill in between loses nothing that the response would have paid.
struct unanswered_request {
    enum class type { NONE, START, END_BATTLE, END };

    type what = type::NONE;
    int round = 0, heart = 0;  // of the run when it was sent
    bool is_win = false;       // the battle that it reports
    void fields(archive& a);
};

// The state of the player's arena run. The shop's share is saved; round and hearts come from the server.
class pvp_info_mgr : public ns_save_data::saved_mgr<pvp_info_mgr>, public ns_shop_equipment::shop_run_store {
  public:
    struct saved_data {
        ns_shop_equipment::shop_run_data shop;
        int shop_show_count = 0;
        unanswered_request unanswered;
        bool is_ad_key_unanswered = false;

        void fields(archive& a);
    };

    void init() override;
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    folded_event<> event_round_change;

    int round() const { return round_; }  // 0 without a run
    void set_round(int in_round);
    int heart() const { return heart_; }
    void set_heart(int in_heart) { heart_ = in_heart; }
    bool is_over() const;     // all rounds are won or no heart is left
    bool is_playing() const;  // a round is due, and the season and the player's league are known
    int shop_show_count() const { return data_.shop_show_count; }  // in this run
    void set_shop_show_count(int in_count);
    const unanswered_request& unanswered() const { return data_.unanswered; }
    bool is_end_unanswered() const { return unanswered().what == unanswered_request::type::END; }
    // On the disk when this returns.
    void set_unanswered(unanswered_request::type in_what, bool in_is_win = false);
    bool is_win_unreported() const;  // of the battle that the server holds open
    void clear_unanswered();
    // Set before an ad for a key starts, until the server has confirmed the key. If the ad counts as watched
    // by then, the key is still owed.
    bool is_ad_key_unanswered() const { return data_.is_ad_key_unanswered; }
    void set_ad_key_unanswered(bool in_is);  // on the disk when this returns

    void save_shop() override { save(); }

  private:
    const ns_shop_equipment::shop_run_data& shop_data() const override { return data_.shop; }

    saved_data data_;
    int round_ = 0, heart_ = 0;
};

}  // namespace ns_pvp
