// The pages of the developer test popup: they show the player's progress, and a row's button changes it.
#include "engine/assets/content.h"
#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "engine/scene/binder.h"
#include "engine/scene/prefab.h"
#include "engine/text/label.h"
#include "engine/ui/text_field.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/util_convert.h"
#include "game/device/ab_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/stage/stage_data.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/monsters/tables/monster_data.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/scenes/front/login/title.h"
#include "game/tools/edit_record.h"
#include "game/tools/listed_goods.h"
#include "game/tools/test/ab_test_reset.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/tabs/part_abstract.h"

namespace ns_test::manage {

using ns_goods::goods_mgr;
using ns_stage::stage_mgr;
using ns_unit::monster::monster_mgr;

constexpr std::string_view PLACEHOLDER_NUMBER = "(ex) 12345678";
constexpr std::string_view PLACEHOLDER_INFINITY_NUMBER = "(ex) 123.45zz";

// What one row shows and does. Several pages fill it by position, so the order of the fields
// matters: {kind, kind} sets key and name and leaves the rest empty.
struct item_data {
    std::string key;  // the row's node is named "row_KEY"
    std::string name, value;
    std::string_view placeholder;                   // empty: the row has no input
    std::function<std::string(int)> str_info;       // describes a typed number of 1 or more
    std::function<void(const std::string&)> apply;  // of the row's button, with the typed text
};

// Applies a whole number, and refuses anything else.
std::function<void(const std::string&)> apply_number(std::function<void(int)> in_set) {
    return [in_set = std::move(in_set)](const std::string& in_text) {
        // The fallback of -1 lets one test refuse both unreadable text and negative numbers. "12"
        // reaches in_set as 12, and "0" is accepted too.
        const int number = convert_to_int(in_text, -1);
        if (number >= 0) return in_set(number);
        ns_notice::notice_mgr::instance().show_error_notice_using_str("Please Input number only(ex)12345");
    };
}

// One row of a page. set_info fills it once from an item_data, and afterwards the row reacts to
// typing with str_info_ and to its button with apply_.
class item : public component {
  public:
    void bind(binder& b) override {
        b.part("txt_name", txt_name_);
        b.part("txt_value", txt_value_);
        b.part("txt_info", txt_info_);
        b.part("input_value_new", input_value_new_);
        b.part("btn_apply", game_obj_btn_apply_);
        b.action("onValueChanged", &item::onValueChanged);
        b.action("onApplyClick", &item::onApplyClick);
    }

    void set_info(item_data in_data) {
        body().set_name("row_" + in_data.key);
        set_text(txt_name_, in_data.name);
        set_text(txt_value_, in_data.value);
        node& input = input_value_new_->body();
        // The placeholder alone decides whether the row has an input field.
        input.set_active(!in_data.placeholder.empty());
        set_text(ref<label>(input.child("room/placeholder")->get<label>()), in_data.placeholder);
        str_info_ = std::move(in_data.str_info);
        apply_ = std::move(in_data.apply);
        // A row without an action hides its button, because onApplyClick calls the function
        // without checking that it is set.
        set_visible_obj(game_obj_btn_apply_, apply_ != nullptr);
    }

  private:
    void onValueChanged() {
        const int typed = convert_to_int(input_value_new_->text(), -1);
        // The description is cleared for 0, for unreadable text and for rows that have no
        // str_info_.
        set_text(txt_info_, str_info_ && typed >= 1 ? str_info_(typed) : "");
    }

    void onApplyClick() {
        const auto apply = apply_;  // it may rebuild the page, and this row with it
        // The text is copied into a string first, since the field that holds it can go away with
        // the row during the call.
        apply(std::string(input_value_new_->text()));
    }

    ref<label> txt_name_, txt_value_, txt_info_;
    ref<text_field> input_value_new_;
    ref<node> game_obj_btn_apply_;
    std::function<std::string(int)> str_info_;
    std::function<void(const std::string&)> apply_;
};
REGISTER_COMPONENT(ns_test::manage::item);

// A page whose rows are rebuilt at every refresh.
class part_rows_abstract : public part_abstract {
  public:
    void bind(binder& b) override { b.rows("row", row_); }

  protected:
    virtual void add_items() = 0;
    // Clones the row template and fills it. The node is kept in items_ so that the next refresh
    // can remove it.
    void add_item(item_data in_data) {
        auto* made = row_.make<item>();
        if (!made) return;
        made->set_info(std::move(in_data));
        items_.emplace_back(&made->body());
    }

  private:
    // Old rows go before new ones are added, otherwise each refresh would append a second set. It
    // is final, so a page supplies only add_items().
    void refresh_contents(const args&) final {
        dispose_game_obj_list(items_);
        add_items();
    }

    row_maker row_;
    std::vector<ref<node>> items_;
};

namespace goods {

// Shows one row for each listed kind of goods. Applying an amount does not refresh the page here;
// the page waits for the goods event.
class part_goods : public part_rows_abstract {
    void listen() override {
        on(goods_mgr::instance().event_goods_refresh, [this](auto, auto) { force_refresh(); });
    }

    void add_items() override {
        const auto& goods = goods_mgr::instance();
        for (const auto type : listed_goods()) {
            // DIA gets no row, so it can't be changed from this page.
            if (type == goods_mgr::goods_type::DIA) continue;
            const bool is_infinity = goods.is_infinity_goods(type);
            // Infinity goods take the raw text, since their amounts such as "123.45zz" do not fit
            // a whole number. bind_front fixes the type and leaves the text as the one open
            // argument.
            auto apply =
                is_infinity ? std::bind_front(set_infinity, type) : apply_number([type](int in_amount) {
                    ns_user::user_info_mgr::instance().set_goods(type, in_amount, "developer");
                });
            add_item({.key = std::string(name_of(type)),
                      .name = goods.str_goods(type),
                      .value = goods.str_value(type),
                      .placeholder = is_infinity ? PLACEHOLDER_INFINITY_NUMBER : PLACEHOLDER_NUMBER,
                      .apply = std::move(apply)});
        }
    }

    static void set_infinity(goods_mgr::goods_type in_type, const std::string& in_text) {
        const BBNumber amount(in_text);
        // Zero passes only when typed as exactly "0", because amount > 0 alone would turn it away.
        // Other text must give a positive amount.
        if (in_text == "0" || amount > 0)
            ns_user::user_info_mgr::instance().set_goods(in_type, amount, "developer");
        else
            ns_notice::notice_mgr::instance().show_error_notice_using_str("Please Input properly(ex)123.45z");
    }
};
REGISTER_COMPONENT(ns_test::manage::goods::part_goods);

}  // namespace goods

namespace stage {

// Shows the player's stage, two dungeon floors and a shortcut to the start of a chapter. Each
// button writes straight into the saved progress.
class part_stage : public part_rows_abstract {
    using scene = ns_scene::scene_enum::index;

    // The chapter row has no refresh of its own. It relies on set_stage raising this event, which
    // rebuilds the page.
    void listen() override { on(stage_mgr::instance().event_stage_refresh, &part_stage::force_refresh); }

    void add_items() override {
        auto& stages = ns_stage::stage_info_mgr::instance();
        auto& mimic = ns_dungeon_mimic::dungeon_mimic_info_mgr::instance();
        auto& tower = ns_dungeon_vell::dungeon_vell_info_mgr::instance();
        add_progress("stage", scene::GAME, stages.last_stage(), str_stage_of_max, set_stage);
        add_progress("mimic", scene::DUNGEON_MIMIC, mimic.stage(),
                     std::bind_front(str_floor, mimic.stage_max()),
                     [&](int in_stage) { edit_record(mimic, [=](auto& inout) { inout.stage = in_stage; }); });
        add_progress("vell", scene::DUNGEON_VELL, tower.floor(),
                     std::bind_front(str_floor, tower.floor_max()),
                     [&](int in_floor) { tower.set_floor(in_floor); });
        // This row shows no current value. Typing a chapter previews its first stage, and the
        // button sets the progress to that same stage.
        add_item({.key = "chapter_first",
                  .placeholder = PLACEHOLDER_NUMBER,
                  .str_info = [](int in_chapter) { return str_stage(first_stage_of(in_chapter)); },
                  .apply = apply_number([](int in_chapter) { set_stage(first_stage_of(in_chapter)); })});
    }

    void add_progress(std::string in_key, scene in_scene, int in_value,
                      std::function<std::string(int)> in_str, std::function<void(int)> in_set) {
        // in_str is used twice: once now for the current value, and later to describe the number
        // being typed. It is therefore copied into the row, not moved.
        add_item({std::move(in_key), ns_scene::scene_mgr::str_name(in_scene), in_str(in_value),
                  PLACEHOLDER_NUMBER, in_str, apply_number([this, in_set = std::move(in_set)](int in_typed) {
                      // apply_number lets 0 through, and here it becomes 1, so none of these three
                      // records is set below 1.
                      in_set(std::max(in_typed, 1));
                      // The mimic and vell setters raise no event that this page listens to, so
                      // the new value is shown by refreshing here.
                      force_refresh();
                  })});
    }

    static void set_stage(int in_stage) {
        edit_record(ns_stage::stage_info_mgr::instance(), [=](auto& inout) {
            // Keeps the stage within the game's range: with a maximum of 300, typing 999 stores
            // 300.
            inout.last_stage = std::clamp(in_stage, 1, stage_mgr::instance().get_stage_max());
        });
        // Raised after the record is edited, so that listeners read the new stage.
        stage_mgr::instance().event_stage_refresh.raise();
    }

    // Takes the last stage of the chapter before and adds one. If chapter 2 ends at stage 20,
    // chapter 3 starts at 21. When no such stage is found, as when no chapter comes before, the
    // answer is 1.
    static int first_stage_of(int in_chapter) {
        const auto* last = stage_mgr::instance().find_data_stage_last_in_chapter(in_chapter - 1);
        return last ? last->stage + 1 : 1;
    }

    static std::string str_stage(int in_stage) {
        const std::string brief = stage_mgr::instance().str_chapter_stage_brief(in_stage);
        // Stage 21 with the brief "3-1" reads "21 (3-1)"; without a brief it is just "21".
        return brief.empty() ? std::to_string(in_stage) : format_text("{0} ({1})", in_stage, brief);
    }

    static std::string str_stage_of_max(int in_stage) {
        const int max = stage_mgr::instance().get_stage_max();
        // The maximum is left out when there is none to show, that is, when it is below 1.
        return str_stage(in_stage) + (max >= 1 ? " / max " + str_stage(max) : "");
    }

    static std::string str_floor(int in_max, int in_floor) {
        // Without a known maximum there is nothing to compare with, so floor 5 reads "5F".
        if (in_max < 1) return format_text("{0}F", in_floor);
        // A floor above the maximum is marked: 101 of 100 reads "101F (sweep) / max 100F". Floor
        // 100 itself is not marked.
        return format_text("{0}F{1} / max {2}F", in_floor, in_floor > in_max ? " (sweep)" : "", in_max);
    }
};
REGISTER_COMPONENT(ns_test::manage::stage::part_stage);

}  // namespace stage

namespace maze_obj {

// A plain list of names. The rows have no value, input or button.
class part_stage_obj : public part_rows_abstract {
    void add_items() override {
        for (const char* kind : {"MONSTER", "CHEST", "MIMIC", "SHRINE", "MERCHANT", "BLESSING", "DESTINY",
                                 "TRAP_THORN", "TRAP_POISON"})
            add_item({kind, kind});
    }
};
REGISTER_COMPONENT(ns_test::manage::maze_obj::part_stage_obj);

}  // namespace maze_obj

namespace chapter_boss {

// Lists one boss for each chapter, with the boss's name and the brief of the chapter's last stage.
class part_chapter_boss : public part_rows_abstract {
    void add_items() override {
        const auto& stages = stage_mgr::instance();
        for (const int chapter : stages.make_chapter_list()) {
            const int last_stage = stages.find_data_stage_last_in_chapter(chapter)->stage;
            std::vector<std::string> lines{monster_mgr::instance().str_name_chapter_boss(chapter),
                                           stages.str_chapter_stage_brief(last_stage)};
            // Empty texts are dropped before joining, so a missing name does not leave a blank
            // line.
            std::erase(lines, "");
            add_item(
                {std::to_string(chapter), format_text("Chapter {0} Boss", chapter), joined(lines, "\n")});
        }
    }
};
REGISTER_COMPONENT(ns_test::manage::chapter_boss::part_chapter_boss);

}  // namespace chapter_boss

namespace monster_test {

// Lists the monsters of the data table for reading only; the rows have no button.
class part_monster_test : public part_rows_abstract {
    void add_items() override {
        const auto& monsters = monster_mgr::instance();
        for (const int index :
             ns_unit::monster::local_data::instance().get_index_list(monster_mgr::type::NONE)) {
            const auto* row = monsters.get_data(index);
            // Chapter bosses are left out here, as they have a page of their own.
            if (!row || !row->is_valid() || row->type == monster_mgr::type::BOSS_CHAPTER) continue;
            const std::string name = monsters.str_name(index);
            const std::string type = monsters.str_type_ingame(monsters.convert_type_ingame(row->type));
            // A monster without a name is shown by its index, for example "#205".
            add_item({std::to_string(index), name.empty() ? format_text("#{0}", index) : name,
                      format_text("#{0} / {1} / c{2}", index, type, row->class_id)});
        }
    }
};
REGISTER_COMPONENT(ns_test::manage::monster_test::part_monster_test);

}  // namespace monster_test

namespace title_test {

// Shows one title prefab until it is clicked. The click destroys the whole node, and the title
// inside goes with it.
class title_preview : public component {
  public:
    void bind(binder& b) override {
        b.part("title", transform_title_);
        b.action("onClick", &title_preview::onClick);
    }
    void set_info(const std::string& in_name) {
        prefab::find("ui/title/" + in_name)->make(*transform_title_);
    }

  private:
    void onClick() { body().destroy(); }

    ref<node> transform_title_;
};
REGISTER_COMPONENT(ns_test::manage::title_test::title_preview);

// Lists the title prefabs by name and shows one at a time in a preview above the page.
class part_title : public part_rows_abstract {
  public:
    // The preview hangs under the popup and not under this page, so hiding the page would not hide
    // it.
    void became_inactive() override { hide_preview(); }

  private:
    void add_items() override {
        for (const std::string& name : content::list("prefab/ui/title")) {
            // The name test comes first, as it spares is_title from building an instance of those
            // prefabs.
            if (name.starts_with("TitlePageBase") || !is_title(name)) continue;
            // The lambda holds its own copy of the name, because the list it came from is gone by
            // the time the button is pressed.
            add_item({.key = name, .value = name, .apply = [=, this](auto&) { show_preview(name); }});
        }
    }

    void show_preview(const std::string& in_name) {
        // The previous preview goes first, so that two are never stacked and preview_ refers to
        // the newest.
        hide_preview();
        preview_ = prefab::find("test/title_preview")
                       ->make<title_preview>(body().find_above<ns_popup::popup>()->body());
        preview_->set_info(in_name);
    }

    void hide_preview() { dispose(preview_); }

    // The component may come from an included template, so a hidden instance is inspected.
    bool is_title(const std::string& in_name) {
        const prefab* found = prefab::find("ui/title/" + in_name);
        node* hidden = body().add_child();
        // Deactivated before the prefab is made under it, so the trial instance does not appear on
        // screen.
        hidden->set_active(false);
        // Only whether the component was found is kept. The instance itself is destroyed with its
        // parent on the next line.
        const bool is = found && found->make<ns_scene_login::title>(*hidden);
        hidden->destroy();
        return is;
    }

    ref<title_preview> preview_;
};
REGISTER_COMPONENT(ns_test::manage::title_test::part_title);

}  // namespace title_test

namespace etc {

// Replays the A/B-tested intro and tutorials, and sets the guide quest index.
class part_etc : public part_rows_abstract {
    void add_items() override {
        using arm = ns_ab::ab_enum::arm;
        const auto replay_intro = [](arm in_arm) {
            // The reset must come before the entry, or the scene would start with its tutorials
            // still recorded as finished.
            item_intro_ab::reset_record();
            item_intro_ab::do_enter_intro(in_arm);
        };
        const std::function<void()> replay_lessons = [] {
            item_tuto_ab::reset_record();
            item_tuto_ab::do_enter_stage();
        };
        const bool has_battle = ns_ab::ab_mgr::is_intro_battle_enable();
        add_arm("intro_a", "Intro arm A · no intro battle", !has_battle, [=] { replay_intro(arm::A); });
        add_arm("intro_b", "Intro arm B · both scenes", has_battle, [=] { replay_intro(arm::B); });
        // The stage teaches by the player's own arm, so only that one can be replayed.
        const bool has_lessons = ns_ab::ab_mgr::is_tuto_rotation_compose_enable();
        // An empty function means the row gets no button. Exactly one of the two tuto rows has
        // one: the row marked as current.
        add_arm("tuto_a", "Arm A · no rotate or merge tutorial", !has_lessons,
                has_lessons ? std::function<void()>() : replay_lessons);
        add_arm("tuto_b", "Arm B · all three tutorials", has_lessons,
                has_lessons ? replay_lessons : std::function<void()>());

        auto& quests = ns_quest::quest_info_mgr::instance();
        add_item({.key = "quest",
                  .name = "Guide Quest\n(Normal)",
                  .value = std::to_string(quests.current_index()),
                  .placeholder = PLACEHOLDER_NUMBER,
                  .apply = apply_number([&, this](int in_index) {
                      // The whole record is replaced, so every field other than current_index
                      // returns to its default.
                      edit_record(quests, [=](auto& inout) { inout = {.current_index = in_index}; });
                      // The manager is refreshed after the edit, and then the page is rebuilt to
                      // show the new index.
                      quests.refresh_quest();
                      force_refresh();
                  })});
    }

    void add_arm(std::string in_key, const std::string& in_name, bool in_is_current,
                 std::function<void()> in_replay) {
        item_data row{.key = std::move(in_key), .name = in_name};
        if (in_is_current) row.name = "<color=#FFD54A>" + in_name + "  (current)</color>";
        // Wraps the replay to fit the row's signature and ignores the text, since these rows have
        // no input. Without a replay, apply stays empty and the button is hidden.
        if (in_replay) row.apply = [in_replay = std::move(in_replay)](auto&) { in_replay(); };
        add_item(std::move(row));
    }
};
REGISTER_COMPONENT(ns_test::manage::etc::part_etc);

}  // namespace etc

}  // namespace ns_test::manage
