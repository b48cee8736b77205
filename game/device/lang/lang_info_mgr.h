#pragma once
#include "game/core/containers/data_struct.h"
#include "game/device/lang/lang_enum.h"
#include "game/save/saved.h"

namespace ns_lang {

// The local cache of a language's texts from the gate service, with their checksum. Loaded on demand.
class lang_info_mgr : public ns_save_data::saved<lang_info_mgr> {
  public:
    struct saved_data {
        data_struct<std::string, std::string> items;
        int64_t checksum = -1;  // -1: none
        void fields(archive& a);
    };

    static lang_info_mgr* get_info_mgr(lang_enum::lang_type in_lang);  // null for an invalid language

    void init() override { data_ = {}; }
    bool is_lang() const override { return true; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    const data_struct<std::string, std::string>& items() const { return data_.items; }
    bool is_empty() const { return data_.items.empty(); }
    bool add_item(std::string_view in_key, std::string_view in_text, bool in_need_convert);
    int64_t checksum() const { return data_.checksum; }
    void set_checksum(int64_t in_checksum);

  private:
    saved_data data_;
};

template <lang_enum::lang_type Lang>
class lang_info_mgr_of : public manager<lang_info_mgr_of<Lang>>, public lang_info_mgr {
  public:
    void init() override { lang_info_mgr::init(); }
};

}  // namespace ns_lang
