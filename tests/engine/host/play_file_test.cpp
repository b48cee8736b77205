/*
 * Writes small play files, runs them against a tiny game in a headless window and compares whether
 * they pass. The game is a template of a few buttons around a counter kept in storage, so a step
 * that really happened shows in the count. Many cases are meant to fail, since a play that passes
 * without doing its steps would be worthless. The last test checks that fixed steps leave no work
 * to a background thread.
 */
#include "engine/host/play/play_file.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/assets/content.h"
#include "engine/base/log.h"
#include "engine/host/game_host.h"
#include "engine/net/http.h"
#include "engine/net/http_script.h"
#include "engine/scene/binder.h"
#include "engine/scene/prefab.h"
#include "engine/storage/storage.h"

namespace play_cases {

// A tiny game: a counter that is saved with each tap, and once more, differently, by a clean shutdown.
struct counter : component {
    void bind(binder& b) override {
        b.action("onAdd", &counter::onAdd);
        b.action("onError", &counter::onError);
    }
    // Appends a zero, so each tap multiplies the count by ten: 1, 10, 100.
    void onAdd() { storage::write("count", readable_text() + "0"); }
    // A logged error fails the play unless an allow step names it beforehand.
    void onError() { log_error("counter", "broken"); }
    // Leaves a trace of a clean shutdown: the play that restarts after one tap expects 10, so it
    // would fail if the new game read this 7.
    void destroyed() override { storage::write("count", "7"); }
    std::string readable_text() const override { return storage::read("count").value_or("1"); }
};
REGISTER_COMPONENT(play_cases::counter);

// Shows how many hours the game's clock is away from the true one. In its play, "+1d" moves both
// alike and only "+2h client" makes them differ, hence the 2.
struct probe : component {
    std::string readable_text() const override {
        return format_text("{} {}", (clocks::utc_seconds() - clocks::true_utc_seconds()) / 3600,
                           http::online() == online_state::NONE ? "offline" : "online");
    }
};
REGISTER_COMPONENT(play_cases::probe);

// Builds the template, runs the steps in a new host and says whether they were parsed, the host
// opened and the play passed. The veil is 300 wide, takes touches and lies over the button named
// covered, which can't be tapped directly.
bool passes(const std::string& in_steps, const std::string& in_more_nodes = "") {
    content::put("prefab/counter.xml", R"(
        <box name="count" component="play_cases::counter" anchor="fill">
            <box name="add" component="touch_area button" click="onAdd" anchor="top_left" size="100"/>
            <box name="error" component="touch_area button" click="onError" anchor="top_right" size="100"/>
            <box name="covered" component="touch_area button" click="onAdd" size="100"/>
            <box name="veil" component="touch_area play_cases::probe" size="300"/>)" +
                                           in_more_nodes + "</box>");
    // The nodes differ between calls, so a template cached from an earlier call would be the wrong
    // one.
    prefab::clear_cache();
    // The process id keeps test processes that run at the same time apart.
    auto file = std::filesystem::temp_directory_path() / format_text("case_{}.play", getpid());
    // The temporary stream is closed at the end of this statement, so the file is complete before
    // it is opened.
    std::ofstream(file) << in_steps;
    play_file play;
    bool is_parsed = play.open(file);
    // The file is gone before the play runs, so open() has to read all of it.
    std::filesystem::remove(file);

    // Static, because http is given its address and may hold it longer than this call lasts.
    static http_script server([](auto&) { return http_response{}; });
    game_host host({.start = [] { http::use(&server); }},
                   {.window = {.is_headless = true}, .uses_fixed_steps = true, .shown_template = "counter"});
    bool has_passed = is_parsed && host.open() && play.run(host);
    // A play can end with the network switched off, which would carry over into the next one.
    http::set_reachable(true);
    return has_passed;
}

TEST(play_file, passes_only_when_every_step_really_happened) {
    // The counts prove the number of taps. "repeat 5 until" stops after three, as 1K means 1000,
    // while "repeat 2" only gets to 100 and fails. In the nested loops two names times 1 + 2
    // repeats make six taps, thus 1000000. A finger that moves by 2 between press and release
    // still taps.
    const std::pair<const char*, bool> CASES[] = {
        {"tap add\nexpect count is 10 and count > 9.5 and add count 1", true},
        {"tap at 50 50\npress add\nmove by 2 2\nrelease\nexpect count == 100", true},
        {"tap covered", false},
        {"tap over covered\nexpect count is 1", true},
        {"tap error", false},
        {"allow error broken\ntap error", true},
        {"wait abc", false},
        {"key enter\nkey left_shift", true},
        {"key no_such_key", false},
        {"expect count iss 1", false},
        {"if add\ntap add", false},
        {"include missing.play", false},
        {"include .", false},
        {"until nothing or add within 1", true},
        {"until nothing or add gone within 1", false},
        {"repeat 5 until count >= 1K\ntap add\nend\nexpect count is 1000", true},
        {"repeat 2 until count >= 1K\ntap add\nend", false},
        {"if nothing\ntap error\nelse\ntap add\nend\nexpect count is 10", true},
        {"tap add\nremember count as before\nrestart\nexpect count is $before\ntap add\nexpect count > "
         "$before",
         true},
        {"for name in add add\nfor times in 1 2\nrepeat $times\ntap $name\nend\nend\nend\nexpect count is "
         "1000000",
         true},
        {"for name in add\ntap $name", false},
        {"tap add\nrestart new\nexpect count is 1", true},
        {"clock +1d\nclock +2h client\nnetwork off\nexpect veil is \"2 offline\"", true},
        {"resize 360x900\ntap add\nexpect count is 10", true},
    };
    for (auto& [steps, should_pass] : CASES) EXPECT_EQ(passes(steps), should_pass) << steps;
}

TEST(play_file, check_texts_finds_what_a_player_could_not_read) {
    // What counts is the drawn text, not its box of 200. A button 60 wide at 50 begins at 20 and
    // covers the end of "Sold out"; at 90 it begins at 60 and is clear of it. Likewise a button of
    // 92 is too narrow for the text and one of 130 is wide enough. Dots may shorten a text only if
    // it is marked as plain.
    const std::pair<const char*, bool> CASES[] = {
        {R"(<text text="Sold out" size="200 30"/>)", true},
        {R"(<text text="Sold out" size="40 30" wrap="false"/>)", false},
        {R"(<text text="Sold out for the day" size="100 30"/>)", false},
        {R"(<text text="Sold out" size="75 30" wrap="false" fit="16"/>)", true},
        {R"(<text text="Sold out" size="50 30" wrap="false" fit="10"/>)", false},
        {R"(<text text="Sold out" size="50 30" wrap="false" dots="true"/>)", false},
        {R"(<text text="A_long_name" size="50 30" wrap="false" dots="true" plain="true"/>)", true},
        {R"(<text text="@SOLD_OUT" size="200 30"/>)", false},
        {R"(<panel size="40" fill="#ffffff"><text text="Sold out" size="200 30"/></panel>)", false},
        {R"(<text text="Sold out" size="200 30" at="350 0"/>)", false},
        {R"(<panel size="200" at="350 0" fill="#ffffff"><text text="Sold out" size="200 30"/></panel>)",
         false},
        {R"(<text text="Sold" size="200 30"/><text text="out" size="200 30" at="20 0"/>)", false},
        {R"(<text text="Sold &lt;size=50%>out" size="200 30"/>)", false},
        {R"(<text text="Sold out" size="200 30"/><box component="shape button" size="60" at="50 0"/>)",
         false},
        {R"(<text text="Sold out" size="200 30"/><box component="shape button" size="60" at="90 0"/>)", true},
        {R"(<box component="shape button" size="92 40"><text text="Sold out" size="200 30"/></box>)", false},
        {R"(<box component="shape button" size="130 40"><text text="Sold out" size="200 30"/></box>)", true},
    };
    for (auto& [nodes, should_pass] : CASES) EXPECT_EQ(passes("check texts", nodes), should_pass) << nodes;
}

TEST(game_host, the_speed_of_the_disk_changes_nothing_with_fixed_steps) {
    const auto data = std::filesystem::temp_directory_path() / format_text("host_{}", getpid());
    {
        game_host host({}, {.window = {.is_headless = true}, .uses_fixed_steps = true, .data_folder = data});
        ASSERT_TRUE(host.open());
        // Starts out as the id of no thread, so the comparison also fails if the job didn't run.
        std::thread::id writer;
        storage::later([&] { writer = std::this_thread::get_id(); });
        storage::wait();
        EXPECT_EQ(writer, std::this_thread::get_id());
    }
    // The block above has closed the host by now, so nothing uses the folder any more.
    std::filesystem::remove_all(data);
}

}  // namespace play_cases
