#pragma once
#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/archive.h"
#include "game/core/manager.h"
#include "game/save/tables/table_registry.h"

// The base of static tables; any module may include this header. A table is the file
// content/tables/NAME.json, {"infos":[{...},...]}, and a class that declares its row:
//
//     struct buff_data {
//         int type = -1;
//         std::string icon;
//         void fields(archive& a);                            // in the .cpp:  a("t", type); a("f", icon);
//     };
//     class local_data : public manager<local_data>, public local_json_data::local_data_abstract<buff_data> {
//       public:
//         local_data() : local_data_abstract("buff") {}
//     };
//     const buff_data* row = local_data::instance().get_data_using_list_index(7);      // null: no such row
//
// Rows are immutable and live as long as the process, even across a reload, so pointers to them may be kept.
// A table whose rows differ from their JSON form names both types and converts:
//
//     class local_data : public manager<local_data>,
//                        public local_json_data::local_data_abstract<skill_data, json_data> {
//         std::optional<skill_data> make_data(json_data& in_row) override;      // none: row rejected
//     };
namespace local_json_data {

// The row-independent interface of a table, for the boot.
class local_data_base {
  public:
    virtual ~local_data_base() = default;

    const std::string& filename_addr() const { return name_; }
    // Returns false and keeps the old rows if the text is missing or invalid.
    virtual bool load_data(std::string_view in_text) = 0;
    bool load_data();            // from its own file
    virtual void dispose() = 0;  // empties the table; existing row pointers stay valid
    virtual void reset_str() {}  // the language changed: reload cached texts

    const std::vector<int>& index_list() const { return keys_; }  // in file order
    int item_count() const { return static_cast<int>(keys_.size()); }
    int index_last() const { return item_count() - 1; }

  protected:
    explicit local_data_base(std::string in_name) : name_(std::move(in_name)) {}

    virtual void load_complete() {}  // called after loading, to build indexes
    bool report_error(std::string_view in_error) const;
    void watch_language();

    std::vector<int> keys_;

  private:
    std::string name_;
    std::unique_ptr<owner> language_listener_;
};

template <class Data, class Row = Data>
class local_data_abstract : public local_data_base {
  public:
    using local_data_base::load_data;
    bool load_data(std::string_view in_text) override {
        rows_text text;
        std::string error;
        if (!read_json(in_text, text, &error, read_mode::STRICT)) return report_error(error);
        if (text.infos.empty()) return report_error("has no rows");
        dispose();
        for (int order = 0; auto& row : text.infos) {
            if (auto data = row ? make_data(*row) : std::nullopt) {
                const Data& kept = all_.emplace_back(*std::move(data));
                int key = get_key(order, kept);
                if (data_.insert_or_assign(key, &kept).second) keys_.push_back(key);
            }
            ++order;
        }
        watch_language();
        load_complete();
        return true;
    }

    const Data* get_data_using_list_index(int in_key) const {
        auto found = data_.find(in_key);
        return found == data_.end() ? nullptr : found->second;
    }

    void dispose() override { data_.clear(), keys_.clear(); }

  protected:
    using local_data_base::local_data_base;

    virtual std::optional<Data> make_data(Row& in_row) {
        if constexpr (std::is_same_v<Data, Row>)
            return std::move(in_row);
        else
            return Data(in_row);
    }
    // A later row with the same key replaces the earlier one, keeping its position.
    virtual int get_key(int in_order, const Data&) const { return in_order; }

  private:
    struct rows_text {
        std::vector<std::optional<Row>> infos;
        void fields(archive& a) { a("infos", infos); }
    };

    std::unordered_map<int, const Data*> data_;
    std::deque<Data> all_;  // every row that was ever loaded
};

}  // namespace local_json_data
