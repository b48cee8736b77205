/*
 * Loads the texts of the player's language from one of several sources. load_lang takes the web
 * copy if data_url is set and otherwise the shipped file, which also steps in when the web copy
 * fails. If the shipped file fails too, the session ends. The table texts are refreshed
 * separately, after a load, and only while game_mgr's flag asks for it.
 */
#include "game/scenes/front/login/lang_loader.h"

#include "engine/net/http.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/device/lang/lang_enum.h"
#include "game/device/lang/lang_info_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/session.h"
#include "game/save/save_data_mgr.h"

namespace ns_scene_login {

bool lang_loader::load_lang() {
    if (!is_awake()) return false;
    ++request_number_;
    auto& lang = lang_mgr::instance();
    const auto language = game_info_mgr::instance().lang_type();
    // The base texts are replaced only when the language differs, and init_without_base is used
    // only if that fails.
    if (!lang.is_lang_type_same(language) && !lang.init_base(true, language))
        lang.init_without_base(language);
    if (lang.did_init_asset()) return game_event_mgr::instance().event_lang_load_succ.raise();

    if (data_url.empty())
        load_lang_using_local(language);
    else
        load_lang_using_web(language);
    return true;
}

void lang_loader::load_lang_using_web(lang_enum::lang_type in_lang) {
    constexpr float TIMEOUT_SEC = 15;
    const std::string url = format_text(data_url, lang_enum::lang_codes()[static_cast<size_t>(in_lang)]);
    http::send(*this, {.url = url, .timeout = TIMEOUT_SEC},
               [this, in_lang, number = request_number_](http_handle, const http_response& in_response) {
                   // A late answer must not overwrite a newer choice: if request 1 is answered
                   // after request 2 was made, 1 is not 2 and the answer is dropped.
                   if (number != request_number_) return;
                   if (!in_response.is_success() || !lang_mgr::instance().init_asset(in_response.body))
                       load_lang_using_local(in_lang);
               });
}

bool lang_loader::load_lang_using_local(lang_enum::lang_type in_lang) {
    auto& lang = lang_mgr::instance();
    if (lang.init_asset_using_resource(in_lang)) return true;
    ns_network::session::instance().disconnect(lang.get_text("ERROR_LANG_LOAD"),
                                               {.shows_reason = true, .log_reason = "lang_load"});
    return false;
}

bool lang_loader::load_lang_using_orv(lang_enum::lang_type in_lang) {
    const auto* cache = ns_lang::lang_info_mgr::get_info_mgr(in_lang);
    if (!cache) return false;
    auto& lang = lang_mgr::instance();
    // The cache is filled from its record first; the tests below would otherwise judge old
    // contents.
    ns_save_data::save_data_mgr::instance().load(
        static_cast<ns_save_data::save_data_enum::type>(lang_mgr::get_save_type(in_lang)));

    const int64_t announced = lang.get_checksum_server(in_lang);
    // With checksum 7 in a filled cache, an announced 7 or a negative value uses the cache, 9 asks
    // the gate for new texts, and 0 returns false. An empty cache needs an announced value of 1 or
    // more.
    if (cache->is_empty() || (announced >= 0 && announced != cache->checksum()))
        return announced >= 1 && lib_orv::orv_mgr::instance().get_locale(in_lang, announced);
    return lang.clone(cache->items()) && lang.do_init_asset_succ();
}

void lang_loader::refresh_table_texts() {
    auto& game = game_mgr::instance();
    if (!game.need_reset_str()) return;
    // Lowered first, so further calls do nothing until a new load raises the flag.
    game.set_need_reset_str(false);
    game.reset_str();
}

}  // namespace ns_scene_login
