#pragma once
#include "game/roster/soldiers/soldier_enum.h"
#include "game/save/tables/local_data_abstract.h"

// The three tables that price a soldier's growth.
namespace ns_unit::soldier {

// What it costs to go from `lv` to the next level.
struct soldier_data_lv {
    int lv = -1;
    int need_exp = -1;
    int need_gold = -1;
    void fields(archive& a);
};

class local_data_lv : public manager<local_data_lv>,
                      public local_json_data::local_data_abstract<soldier_data_lv> {
  public:
    local_data_lv() : local_data_abstract("unit_soldier_lv") {}
    const soldier_data_lv* get_data(int in_lv) const;
    int lv_max() const { return lv_max_; }  // 0 for an empty table

  private:
    void load_complete() override;
    int lv_max_ = 0;
};

struct soldier_data_soul {
    soldier_enum::grade grade = soldier_enum::grade::NONE;
    int stone_count = -1;   // pieces that a duplicate turns into
    int powder_count = -1;  // powder that one piece sells for
    void fields(archive& a);
    bool is_valid() const {
        return grade != soldier_enum::grade::NONE && stone_count >= 1 && powder_count >= 1;
    }
};

class local_data_soul : public manager<local_data_soul>,
                        public local_json_data::local_data_abstract<soldier_data_soul> {
  public:
    local_data_soul() : local_data_abstract("unit_soldier_soul") {}
    const soldier_data_soul* get_data(soldier_enum::grade in_grade) const;

  private:
    std::optional<soldier_data_soul> make_data(soldier_data_soul& in_row) override;
};

struct soldier_data_transcendence {
    soldier_enum::grade grade = soldier_enum::grade::NONE;
    int lv_next = -1;     // the transcendence that the step reaches
    int main_count = -1;  // pieces
    void fields(archive& a);
    int slot_count() const { return main_count >= 1 ? 1 : -1; }
};

class local_data_transcendence : public manager<local_data_transcendence>,
                                 public local_json_data::local_data_abstract<soldier_data_transcendence> {
  public:
    local_data_transcendence() : local_data_abstract("unit_soldier_transcendence") {}
    const soldier_data_transcendence* get_data(soldier_enum::grade in_grade, int in_lv_next) const;
};

}  // namespace ns_unit::soldier
