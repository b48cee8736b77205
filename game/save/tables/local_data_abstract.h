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

// Static tables: stats, costs, probabilities. Every room may include this header: it knows nothing but core/.
// A table is the text content/tables/NAME.json, {"infos":[{...},...]}, and a class that says what a row
// holds:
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
// Rows never change once they are loaded, and live until the process life ends, even if the table is loaded
// again: keep the pointer. A table whose rows differ from what the text says names both, and makes the one of
// the other:
//
//     class local_data : public manager<local_data>,
//                        public local_json_data::local_data_abstract<skill_data, json_data> {
//         std::optional<skill_data> make_data(json_data& in_row) override;      // none: row rejected
//     };
namespace local_json_data {

// What the boot needs of a table, whatever its rows are.
class local_data_base {
  public:
    virtual ~local_data_base() = default;

    const std::string& filename_addr() const { return name_; }
    // False when there is no such text or it can't be read; the earlier rows stay.
    virtual bool load_data(std::string_view in_text) = 0;
    bool load_data();            // of its own file
    virtual void dispose() = 0;  // as if it had never been loaded; rows that somebody holds stay
    virtual void reset_str() {}  // the language changed: texts that rows keep are read anew

    const std::vector<int>& index_list() const { return keys_; }  // in the order of the text
    int item_count() const { return static_cast<int>(keys_.size()); }
    int index_last() const { return item_count() - 1; }

  protected:
    explicit local_data_base(std::string in_name) : name_(std::move(in_name)) {}

    virtual void load_complete() {}  // all rows stand: the place to build indexes over them
    bool report_error(std::string_view in_error) const;
    void watch_language();

    std::vector<int> keys_;

  private:
    std::string name_;
    std::unique_ptr<owner> ear_;
};

template <class Data, class Row = Data>
class local_data_abstract : public local_data_base {
  public:
    using local_data_base::load_data;
    bool load_data(std::string_view in_text) override {
        rows_text text;
        std::string fault;
        if (!read_json(in_text, text, &fault, read_mode::STRICT)) return report_error(fault);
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
    // Rows that share a key: the later one stands in the earlier one's place.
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
