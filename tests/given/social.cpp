#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "engine/device/device.h"
#include "game/app/game_info_mgr.h"
#include "game/core/time/noti_local_helper.h"
#include "game/device/web_view_mgr.h"
#include "game/economy/goods/goods_enum.h"
#include "game/economy/goods/goods_type.h"
#include "game/net/session/session.h"
#include "game/social/notice/notice_game_info_mgr.h"
#include "game/social/prompts/review_mgr.h"
#include "game/social/prompts/survey_mgr.h"
#include "server/accounts.h"
#include "server/database.h"
#include "server/mail.h"
#include "tests/given/given.h"
#include "tests/given/on_server.h"

// mail GOODS AMOUNT [count N] [type N] [lifetime SECONDS]: waits on the server; an amount of 0 is a plain
// letter
GIVEN(mail) {
    auto goods = ns_goods::goods_enum::goods_type::NONE;
    if (!read_name(in_words.text(0), goods)) return false;
    const server::mail mail{.type = in_words.integer("type", 1),
                            .reward_type = 0,
                            .reward_index = static_cast<int>(goods),
                            .amount = in_words.integer(1),
                            .lifetime_sec = in_words.integer("lifetime", 0)};
    const int count = in_words.integer("count", 1);
    return on_server([&](server::request& in) {
        for (int i = 0; i < count; ++i) mail.send(in, in.account);
    });
}

// chat NAME TEXT [count N] [profile N]: another account writes in the player's channel. In the text, "_" is a
// blank and "{0}" counts from 1.
GIVEN(chat) {
    const std::string name = in_words.text(0), text = replaced(in_words.text(1), "_", " ");
    const int count = in_words.integer("count", 1), profile = in_words.integer("profile", 0);
    return on_server([&](server::request& in) {
        int64_t account = in.data.query("SELECT id FROM accounts WHERE nickname = ?", name).integer(0);
        if (!account) account = server::accounts::make(in).account;
        in.data.change("UPDATE accounts SET nickname = ? WHERE id = ?", name, account);
        for (int i = 1; i <= count; ++i) {
            in.data.change(
                "INSERT INTO chat_messages (channel, account, time, text, profile) VALUES (?, ?, ?, ?, ?)",
                static_cast<int>(game_info_mgr::instance().chat_channel()), account, in.now,
                format_text(text, i), profile);
        }
    });
}

// chat_ban SECONDS
GIVEN(chat_ban) {
    const int seconds = in_words.integer(0);
    return on_server([&](server::request& in) {
        in.data.change("INSERT OR REPLACE INTO chat_bans (account, until) VALUES (?, ?)", in.account,
                       in.now + seconds);
    });
}

// notice_board [seen]: whether the board has already opened by itself since the start
GIVEN(notice_board) {
    ns_notice_game::notice_game_info_mgr::instance().did_show = in_words.has("seen");
    return true;
}

// prompts_seen: the survey and the last chapter's notice are done with, as far as they are due
GIVEN(prompts_seen) {
    if (ns_survey::survey_mgr::instance().is_survey_enable(false))
        game_info_mgr::instance().set_did_survey(true);
    if (ns_survey::survey_mgr::instance().is_clear_all_enable())
        game_info_mgr::instance().set_did_clear_all_beta(true);
    return true;
}

// prompts_due: undoes prompts_seen and `notice_board seen`
GIVEN(prompts_due) {
    game_info_mgr::instance().set_did_survey(false);
    game_info_mgr::instance().set_did_clear_all_beta(false);
    return given("notice_board");
}

// disconnected: the session ends with its popup
GIVEN(disconnected) { return ns_network::session::instance().disconnect("test"); }

// review_prompt: queues the request for a store review; fails once the player has accepted one
GIVEN(review_prompt) { return ns_review::review_mgr::instance().check_show_request(false); }

// web_page ADDRESS: what a link of the game opens, which is often a page that ships with it
GIVEN(web_page) { return lib_web_view::OpenUrlManager::OpenURLInBrowser(in_words.text(0)); }

// web_view ADDRESS: a page inside the game
GIVEN(web_view) { return lib_web_view::web_view_mgr::instance().show(in_words.text(0)); }

// reminder idle|gold: the device shows it at once
GIVEN(reminder) {
    using type = lib_noti::noti_local_enum::type;
    return lib_noti::noti_local_helper::instance().send(
        in_words.is_first_of(0, "idle", "gold") ? type::OFFLINE : type::GOLD_SAFE, 0);
}

// opened TEXT: fails unless the last address opened outside the game contains this
GIVEN(opened) { return device::opened().find(in_words.text(0)) != std::string::npos; }
