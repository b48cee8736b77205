#pragma once
#include <span>
#include <string_view>
#include <vector>

#include "game/battle/abilities/formula/formula_enum.h"
#include "game/save/tables/local_data_abstract.h"

// The tables that fill formula_mgr. Each is only a list of columns; loading it stores every column of every
// row, so the last row with a value of 0 or more wins. The boot loads local_data_equipment alone.
namespace ns_formula {

struct formula_column {
    enum class value_type { INT, FLOAT, PERCENT };  // a percent is stored as a fraction

    std::string_view key;
    value_type type;
    formula_enum::index index;
    int when_missing = 0;  // -1 leaves the constant unset
};

// The values of one row, in column order.
struct formula_row {
    std::vector<double> values;

    void read(archive& a, std::span<const formula_column> in_columns);
    void store(std::span<const formula_column> in_columns) const;
};

// The row of a table whose class has a static columns().
template <class Table>
struct json_data : formula_row {
    void fields(archive& a) { read(a, Table::columns()); }
};

template <class Table>
class formula_table : public manager<Table>, public local_json_data::local_data_abstract<json_data<Table>> {
  protected:
    explicit formula_table(std::string in_name)
        : local_json_data::local_data_abstract<json_data<Table>>(std::move(in_name)) {}

  private:
    std::optional<json_data<Table>> make_data(json_data<Table>& in_row) override {
        in_row.store(Table::columns());
        return std::move(in_row);
    }
};

struct local_data_stage : formula_table<local_data_stage> {
    local_data_stage() : formula_table("data_formula_stage") {}
    static std::span<const formula_column> columns();
};

struct local_data_hero : formula_table<local_data_hero> {
    local_data_hero() : formula_table("data_formula_hero") {}
    static std::span<const formula_column> columns();
};

struct local_data_soldier : formula_table<local_data_soldier> {
    local_data_soldier() : formula_table("data_formula_soldier") {}
    static std::span<const formula_column> columns();
};

struct local_data_equipment_hero : formula_table<local_data_equipment_hero> {
    local_data_equipment_hero() : formula_table("data_formula_equipment_hero") {}
    static std::span<const formula_column> columns();
};

struct local_data_equipment : formula_table<local_data_equipment> {
    local_data_equipment() : formula_table("formula_equipment") {}
    static std::span<const formula_column> columns();
};

struct local_data_team_lv : formula_table<local_data_team_lv> {
    local_data_team_lv() : formula_table("data_formula_team_lv") {}
    static std::span<const formula_column> columns();
};

struct local_data_pick : formula_table<local_data_pick> {
    local_data_pick() : formula_table("data_formula_pick") {}
    static std::span<const formula_column> columns();
};

struct local_data_offline : formula_table<local_data_offline> {
    local_data_offline() : formula_table("data_formula_offline") {}
    static std::span<const formula_column> columns();
};

struct local_data_etc : formula_table<local_data_etc> {
    local_data_etc() : formula_table("data_formula_etc") {}
    static std::span<const formula_column> columns();
};

struct local_data_monster : formula_table<local_data_monster> {
    local_data_monster() : formula_table("formula_monster") {}
    static std::span<const formula_column> columns() { return {}; }
};

}  // namespace ns_formula
