#pragma once
#include <set>

#include "engine/base/archive.h"
#include "engine/base/records/value_tree.h"

// Reads a record from a parsed JSON or binary tree.
class record_reader final : public archive {
  public:
    record_reader(const value_tree& in_tree, read_mode in_mode);
    const std::string& error() const { return error_; }

  private:
    using kind = tree_value::kind;

    // A record, a map or a list that is being read.
    struct level {
        const tree_value* container;
        const tree_value* next;  // a name in a record, a value in a list
        const tree_value* end;
        const tree_value* name;  // of the current value; null in a list
    };

    void flag(bool& inout_flag) override;
    void integer(int64_t& inout_number) override;
    void integer(uint64_t& inout_number) override;
    void real(float& inout_number) override;
    void real(double& inout_number) override;
    void text(std::string& inout_text) override;
    bool none(bool) override { return at_->what == kind::NONE; }
    bool is_name() const override;

    bool open_record() override;
    bool member(std::string_view in_name) override;
    size_t open_list(size_t) override;
    void open_map() override;
    bool next_key() override;
    void next_item() override;
    void close() override;
    std::string place() const override;

    template <class T>
    void number(T& inout_number);
    template <class T>
    void read_integer(T& inout_number);
    bool open(kind in_kind, std::string_view in_error);

    const tree_value* at_;  // the current value
    std::vector<level> levels_;
    std::set<const tree_value*> names_read_;  // kept only when strict
};
