/*
 * Tests the operator tool from its entrance to its pages: whether the scene quits the game, how
 * edits reach the loaded account, and how chat answers are turned into text. The entrance tests
 * put a server behind http and let frames pass until its answer has been handled. The page tests
 * share a fixture that enables the tool, loads an account and takes the work lock, then type into
 * live fields and read back what these show. The tool's settings outlive a single test, so whoever
 * changes them puts the defaults back.
 */
#include <gtest/gtest.h>

#include "engine/base/texts.h"
#include "engine/host/live_path.h"
#include "engine/net/http_script.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/ui/text_field.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_loop.h"
#include "game/app/game_mgr.h"
#include "game/core/text/util_string.h"
#include "game/meta/hero_gear/sockets/jewel_equip_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/net/http/ip_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/tools/operator/op_tool_mgr.h"
#include "game/tools/operator/op_tool_settings.h"
#include "game/tools/operator/screens/part_chat.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "server/service.h"
#include "tests/given/given.h"
#include "tests/world.h"

namespace {

using lib_network::response;
using ns_op_tool::op_tool_mgr;
using ns_op_tool::op_tool_settings;

TEST(operator_scene, quits_at_once_in_the_shipped_configuration) {
    world w;
    scenes::load("op_tool");
    w.frames(10);
    EXPECT_TRUE(game_mgr::instance().did_quit());
    EXPECT_EQ(w.count("item_user"), 0);
    // This has to stop the test on failure, because the next line reads the first error.
    ASSERT_EQ(w.errors.size(), 1u);
    EXPECT_NE(w.errors[0].find("op_tool set false!"), std::string::npos);
    w.errors.clear();
    EXPECT_FALSE(op_tool_mgr::instance().send_enable()) << "there is no address";
}

TEST(operator_scene, quits_when_the_server_has_not_enabled_the_endpoint) {
    server::service server;
    world w;
    http::use(&server);
    lib_network::ip_info_mgr::instance().set_op_tool_ip("https://live/tavi_server/op");
    // The enabled case runs first, while the game has not quit yet. Both cases share one world, so
    // a quit from the other order would still be on record.
    for (const bool is_enabled : {true, false}) {
        server.is_operator_enabled = is_enabled;
        // True means only that the request went out, so it is expected in both cases. The server's
        // verdict arrives during the frames that follow.
        EXPECT_TRUE(op_tool_mgr::instance().send_enable());
        w.frames(5);
        EXPECT_EQ(game_mgr::instance().did_quit(), !is_enabled);
    }
    // The server is a local object, so http has to let go of it before the test returns.
    http::use(nullptr);
}

// Then the gate's success event is not raised.
TEST(operator_scene, reaches_its_server_while_an_update_is_recommended) {
    server::service server;
    server.is_operator_enabled = true;
    // Passes requests on to the embedded server and changes only the recommended version in the
    // answer, from 0.0.0 to 9.0.0. Answers without that text go through as they are.
    http_script gate([&server](const http_request& in_request) {
        auto response = server.handle(in_request);
        response.body = replaced(response.body, R"("recom_version":"0.0.0")", R"("recom_version":"9.0.0")");
        return response;
    });
    world w;
    http::use(&gate);
    op_tool_settings::current() = {true, true, "https://live/", "https://dev/"};
    scenes::load("op_tool");
    w.seconds(1);
    EXPECT_TRUE(op_tool_mgr::instance().send_enable());
    w.frames(5);
    EXPECT_FALSE(game_mgr::instance().did_quit());
    http::use(nullptr);
    op_tool_settings::current() = {};
}

// The user tab, with an account loaded and locked, and no server.
struct operator_pages : testing::Test {
    operator_pages() {
        op_tool_settings::current() = {true, true};
        game_loop::load_without_login();
        EXPECT_TRUE(load("ann", R"({"last_stage":7})"));
        // The lock is taken after the load, because loading an account with another uid drops it.
        // The page comes last and so is built from the loaded account.
        op_tool_mgr::instance().set_is_work_ing(true);
        w.show_text(R"(<use template="op_tool/user" anchor="fill"/>)");
        w.frame();
    }
    ~operator_pages() override { op_tool_settings::current() = {}; }

    // Builds the answer of an account request by hand, with the stage record compressed as the
    // tool expects it. The result is false if the record cannot be parsed.
    static bool load(const std::string& in_uid, const std::string& in_stage_record, int in_state = 0) {
        const response loaded({"0", "1", "Ann", "1.0.0", "0", std::to_string(in_state), "today", "stage",
                               util_string::compress(in_stage_record), "end"});
        return op_tool_mgr::instance().load_account(loaded, 7, {in_uid, "Ann"});
    }

    // Edits the first field below a row, and returns what the field shows afterwards.
    std::string edit(const std::string& in_row, std::string_view in_text) {
        auto* field = live_path::first(in_row + "/input_value")->get<text_field>();
        field->set_text(in_text);
        // Setting the text does not submit it. This event does, and the row then either accepts
        // the text or puts its old value back, which is why the text is read again afterwards.
        field->body().act("onEndEdit", {});
        return field->text();
    }

    world w;
};

TEST_F(operator_pages, every_editable_page_writes_its_store) {
    // The equipment page needs an item, or it would have no content row to edit.
    given("item sword");
    const struct {
        std::string page, row, value;
    } CASES[] = {{"goods", "row_GOLD", "2.5K"},
                 {"goods", "row_RUBY", "7"},
                 {"equipment", "content", "3"},
                 {"stage", "row_LAST_STAGE", "2"},
                 {"stage", "row_COIN", "40"},
                 {"talent", "row_3", "4"},
                 {"backpack_card", "row_1_2_3", "6"},
                 {"achievement", "row_A02", "9"},
                 {"mission_daily", "row_D_S1", "1"},
                 {"quest", "row_CURRENT_INDEX", "5"},
                 {"ad", "row_8", "2"}};
    for (const auto& [page, row, value] : CASES) {
        // Going through the basic tab opens the page anew even when two cases in a row use the
        // same one, as the goods rows do.
        w.tap("item_basic");
        w.tap("item_" + page);
        EXPECT_EQ(edit(row, value), value) << page;
        // Neither a word nor a negative number is accepted, and the field returns to the value
        // entered just before.
        for (const char* refused : {"many", "-5"}) EXPECT_EQ(edit(row, refused), value) << page;
        // A message left open by a refusal would lie over the tabs that the next case taps.
        ns_popup::popup_mgr::instance().hide(ns_popup::popup_enum::index::COMMON_POPUP, false);
    }
}

TEST_F(operator_pages, leaving_a_rounded_amount_untouched_keeps_it_exact) {
    given("goods GOLD 1234567");
    w.tap("item_goods");
    // Submits the shortened amount exactly as it is displayed. If that text were parsed and
    // stored, the lower digits of 1234567 would be lost.
    edit("row_GOLD", w.readable_text("row_GOLD/input_value"));
    EXPECT_EQ(ns_user::user_info_mgr::instance().gold(), 1234567);
}

TEST_F(operator_pages, nothing_is_written_without_the_work_switch) {
    // The fixture still holds the work lock, so this switch alone causes the refusals below. The 7
    // that comes back is the last stage of the loaded record.
    op_tool_settings::current().is_op_tool_work_enable = false;
    w.tap("item_stage");
    EXPECT_EQ(edit("row_LAST_STAGE", "9"), "7");
    w.tap("item_soldier");
    w.tap("row_101/\"Give\"");
    EXPECT_EQ(w.readable_text("row_101/have/txt_value"), "False");
}

TEST_F(operator_pages, a_removed_jewel_leaves_its_socket) {
    ASSERT_TRUE(given("jewel A1 glove 2 socketed"));
    w.tap("item_jewel");
    w.frame();
    w.tap("\"Remove\"");
    // A second jewel for the same place, given without a socket, would show up as equipped if the
    // removal had left the old socket entry behind.
    given("jewel A2 glove 2");
    EXPECT_TRUE(ns_jewel_equip::jewel_equip_info_mgr_my::instance().make_equipped_list(0).empty());
}

TEST_F(operator_pages, a_load_keeps_nothing_of_the_previous_account) {
    auto& tool = op_tool_mgr::instance();
    given("goods RUBY 500");
    // Loading the same uid again replaces the data but keeps the lock. The load for Bob further
    // down shows the opposite for a new uid.
    EXPECT_TRUE(load("ann", "{}"));
    EXPECT_TRUE(tool.is_work_enable());
    EXPECT_NE(ns_user::user_info_mgr::instance().star(), 500);

    EXPECT_TRUE(load("bob", "{}"));
    EXPECT_FALSE(tool.is_work_ing()) << "the lock was Ann's";

    // A record that cannot be parsed leaves no account behind, not even the one loaded before: the
    // uid is empty afterwards.
    EXPECT_FALSE(load("bob", "{broken"));
    EXPECT_FALSE(tool.is_loaded());
    EXPECT_EQ(game_info_mgr::instance().uid(), "");
    w.errors.clear();
}

TEST(operator_chat, shows_only_complete_rows) {
    world w;
    auto* page = w.show("op_tool/chat")->get<ns_op_tool::chat::part_chat>();
    // Rows are separated by bars and complete with eight comma-separated fields, the first not
    // empty. Ann and Cy qualify. The Bob rows have seven fields, nine fields and an empty first
    // field, and D's row is complete but stands after the end mark.
    page->onChatGetAllAns(
        response("0|1|1,Ann,hi,,,,,|1,Bob,7,,,,|1,Bob,9,,,,,,|,Bob,x,,,,,|2,Cy,yo,,,,,|end|3,D,x,,,,,"));
    EXPECT_EQ(w.readable_text("input_chat"), "[Ann] hi\n[Cy] yo");
    page->onChatResetAns(response("0|1"));
    EXPECT_EQ(live_path::first("input_chat")->get<text_field>()->text(), "");
}

}  // namespace
