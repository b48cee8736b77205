#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <unordered_map>

#include "game/core/containers/data_struct.h"
#include "game/core/manager.h"
#include "game/device/lang/lang_enum.h"

struct lang_file;

// The game's texts in the player's language:
//
//     set_text(txt_title_, lang_mgr::instance().get_text("SHOP"));       <text text="@SHOP"/>
//
// The base layer holds the texts needed during boot, and the full layer is loaded over it. See docs/texts.md.
class lang_mgr : public manager<lang_mgr> {
  public:
    using lang_type = lang_enum::lang_type;
    using system_type = lang_enum::system_type;

    void init() override;

    // Returns the empty text for an unknown key. The result is valid until the language changes.
    const std::string& get_text(std::string_view in_key) const;
    const std::string& str_lang(lang_type in_lang) const;        // its name in the current language
    const std::string& str_lang_brief(lang_type in_lang) const;  // "DE"

    // ---- loading; all are false when nothing changed
    bool init_base(bool in_is_force, lang_type in_lang);  // replaces everything
    // For a language whose base layer cannot be read: its full layer is then laid over the old texts.
    void init_without_base(lang_type in_lang);
    bool init_asset_using_resource(lang_type in_lang);
    bool init_asset(std::string_view in_json);
    // Copies the texts of a cache; finish with do_init_asset_succ().
    bool clone(const data_struct<std::string, std::string>& in_items);
    bool do_init_asset_succ();
    bool add_item(std::string_view in_key, std::string_view in_text, bool in_need_convert);

    bool did_init_asset() const { return did_init_asset_; }
    lang_type current_lang_type() const { return current_lang_type_; }
    bool is_lang_type_same(lang_type in_lang) const;

    static std::string get_filename_base(lang_type in_lang);      // "lang/base/lang_base_eng"
    static std::string get_filename_resource(lang_type in_lang);  // "lang/lang_eng"

    // ---- checksums of the texts that the gate service offers; -1: none
    void reset_checksum_server() { items_checksum_server_.clear(); }
    bool add_checksum_server(lang_type in_lang, int64_t in_checksum);
    int64_t get_checksum_server(lang_type in_lang) const;

    // ---- external language names
    static lang_type convert_str_to_lang_type(std::string_view in_name);  // "chinesesimplified"
    static lang_type convert_system_to_lang_type();                       // the device's language
    static lang_type convert_system_to_lang_type(system_type in_system);
    static system_type convert_lang_type_to_system(lang_type in_lang);
    static int get_save_type(lang_type in_lang);

    // Removes the joining spaces for Chinese and Japanese.
    static std::string check_exception(std::string_view in_text);
    static std::string remove_white_space(std::string_view in_text);

  private:
    struct text_hash : std::hash<std::string_view> {
        using is_transparent = void;
    };

    bool init_asset_internal(const lang_file& in_file);
    void refresh_labels();

    std::unordered_map<std::string, std::string, text_hash, std::equal_to<>> items_;
    std::map<lang_type, int64_t> items_checksum_server_;
    lang_type current_lang_type_ = lang_type::NONE;
    bool did_init_asset_ = false;
};
