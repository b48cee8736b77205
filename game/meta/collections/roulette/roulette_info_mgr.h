#pragma once
#include "game/meta/collections/roulette/roulette_enum.h"
#include "game/save/saved.h"

namespace ns_roulette {

// Which wheels have had today's free spin, and how often the player has ever spun.
class roulette_info_mgr : public ns_save_data::saved_mgr<roulette_info_mgr> {
  public:
    struct saved_data {
        std::optional<std::vector<roulette_enum::type>> free_use_list;
        int record_spin_count = 0;
        void fields(archive& a);
    };
    void init() override { data_ = {.free_use_list = std::vector<roulette_enum::type>()}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    bool did_free_use(roulette_enum::type in_type) const;
    bool add_free_use(roulette_enum::type in_type);  // false when it was already used
    void reset_free_use();                           // the daily reset

    int record_spin_count() const { return data_.record_spin_count; }
    void set_record_spin_count(int in_count);

  private:
    saved_data data_;  // its list is always present
};

}  // namespace ns_roulette
