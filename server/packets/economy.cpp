// Draw odds, pickup banners and the DIA balance. Draws themselves are rolled by the client.
#include "server/packets/economy.h"

#include "server/accounts.h"
#include "server/content_table.h"
#include "server/game_day.h"
#include "server/subject.h"

namespace server {

namespace {

struct pick_prob_row {
    std::string draw;  // "soldier" or "jewel"
    int guaranteed = 0;
    int reward_type = -1;
    int grade = -1;
    double percent = 0;

    void fields(archive& a) {
        a.required("draw", draw);
        a.required("guaranteed", guaranteed);
        a.required("reward_type", reward_type);
        a.required("grade", grade);
        a.required("percent", percent);
    }
};

struct pickup_rotation_row {
    int soldier = -1;

    void fields(archive& a) { a.required("soldier", soldier); }
};

reply get_pick_prob(request&) {
    static const auto rows = read_table<pick_prob_row>("pick_prob", read_mode::STRICT);
    reply odds(1);
    for (const std::string_view draw : {"soldier", "jewel"}) {
        for (const auto& row : rows) {
            if (row.draw == draw) odds.add(row.guaranteed, row.reward_type, row.grade, row.percent);
        }
        odds.end();
    }
    return odds;
}

// One banner a week, in the table's order. Its start is sent as 0, "started": the true start is the last
// banner's end, which the client knows only to a few seconds, and it could take the two to overlap.
reply get_pickup_config(request& in) {
    constexpr int ENABLED = 1, STARTED = 0;
    reply banners(1);
    if (const int soldier = featured_soldier(in.now); soldier != -1) {
        banners.add(soldier, ENABLED, STARTED, game_day::end_of(game_day::period::WEEK, in.now) - in.now);
    }
    return banners.end();
}

reply get_dia(request& in) {
    constexpr int HAS_AMOUNT = 1;
    return reply(1, HAS_AMOUNT, accounts::dia(in.data, in.account));
}

const subject economy_subject{"economy",
                              {},
                              {{"pick_prob_get_req", get_pick_prob},
                               {"pickup_soldier_config_get_req", get_pickup_config},
                               {"goods_dia_get_req", get_dia}}};

}  // namespace

int featured_soldier(int64_t in_time) {
    static const auto rotation = read_table<pickup_rotation_row>("pickup_rotation", read_mode::STRICT);
    return rotation.empty() ? -1 : rotation[game_day::week_number(in_time) % std::ssize(rotation)].soldier;
}

}  // namespace server
