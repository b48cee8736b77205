// The card that a player sees of another one.
#include "server/accounts.h"
#include "server/packets/saves.h"
#include "server/save_formats.h"
#include "server/subject.h"

namespace server {

namespace {

// The client reads a card out of save copies, also from remote servers. These hold only what the card shows:
// a whole copy would give away the player's private data.
struct shown_name {
    std::string uid, nickname;
    void fields(archive& a) { a("uid", uid), a("nickname", nickname); }
};

struct shown_choice {
    int index = -1;
    void fields(archive& a) { a("equip_index", index); }
};

struct shown_skin {
    int index = -1;
    void fields(archive& a) { a("select_skin_index", index); }
};

reply get_profile_card(request& in) {
    constexpr int STAGE_LINEUP_PRESET = 0;
    const int64_t account = accounts::find(in.data, in.text("uid"));
    if (!account) return reply(0);

    const auto nickname = in.data.query("SELECT nickname FROM accounts WHERE id = ?", account).text(0);
    const auto lineups = saves::read<store_save<lineup_save>>(in.data, account, "party");
    store_save<lineup_save> shown_lineup;
    if (const auto lineup = lineups.items.find(STAGE_LINEUP_PRESET); lineup != lineups.items.end())
        shown_lineup.items.insert(*lineup);

    reply card(1, "", "", "");
    const auto add = [&](std::string_view in_save, const auto& in_shown) {
        card.add(in_save, pack_text(write_json(in_shown)));
    };
    add("game", shown_name{std::string(in.text("uid")), std::string(nickname)});
    add("profile", saves::read<shown_choice>(in.data, account, "profile"));
    add("profile_frame", saves::read<shown_choice>(in.data, account, "profile_frame"));
    add("skin", saves::read<shown_skin>(in.data, account, "skin"));
    add("party", shown_lineup);
    return card.end();
}

const subject profiles_subject{
    "profiles", {}, {{"user_profile_get_req", get_profile_card, access::ABOUT_PLAYER}}};

}  // namespace

}  // namespace server
