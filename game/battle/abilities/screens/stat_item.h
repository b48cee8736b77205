#pragma once
#include "engine/base/color.h"
#include "engine/scene/component.h"
#include "game/battle/units/stat_enum.h"

class label;
class picture;

// Rows that show one stat on a screen. Their templates are in prefab/stat/.
namespace ns_stat {

class stat_symbol : public component {
  public:
    void bind(binder& b) override;
    void set_info(ns_unit::stat_enum::index in_stat);

  private:
    ref<picture> img_;
};

// A stat's symbol, name and value.
class stat_item : public component {
  public:
    void bind(binder& b) override;
    void set_info(ns_unit::stat_enum::index in_stat, std::string_view in_value);

  protected:
    ref<stat_symbol> symbol_;
    ref<label> txt_name_, txt_value_;
};

// The same with a change behind the value.
class stat_item_diff : public stat_item {
  public:
    void bind(binder& b) override;

  private:
    ref<label> txt_diff_;
};

// The same with texts that can be highlighted.
class stat_item_minmax : public stat_item {
  public:
    // Removing an outline that a text never had returns false.
    bool set_name_outline(bool in_is_add) { return set_outline(txt_name_, in_is_add); }
    bool set_value_outline(bool in_is_add) { return set_outline(txt_value_, in_is_add); }
    void set_value_color(color in_color);

  private:
    static bool set_outline(const ref<label>& in_text, bool in_is_add);
};

}  // namespace ns_stat
