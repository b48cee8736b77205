// The pages of the developer test popup. They only display: a typed value is previewed, never applied.
#include "engine/assets/content.h"
#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "engine/scene/binder.h"
#include "engine/scene/prefab.h"
#include "engine/text/label.h"
#include "engine/ui/text_field.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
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
#include "game/scenes/front/login/title.h"
#include "game/tools/listed_goods.h"
#include "game/ui/tabs/part_abstract.h"

namespace ns_test::manage {

using ns_goods::goods_mgr;
using ns_stage::stage_mgr;
using ns_unit::monster::monster_mgr;

constexpr std::string_view PLACEHOLDER_NUMBER = "(ex) 12345678";
constexpr std::string_view PLACEHOLDER_INFINITY_NUMBER = "(ex) 123.45zz";

struct item_data {
    std::string key;  // the row's node is named "row_KEY"
    std::string name, value;
    std::string_view placeholder;              // empty: the row has no input
    std::function<std::string(int)> str_info;  // describes a typed number of 1 or more
};

class item : public component {
  public:
    void bind(binder& b) override {
        b.part("txt_name", txt_name_);
        b.part("txt_value", txt_value_);
        b.part("txt_info", txt_info_);
        b.part("input_value_new", input_value_new_);
        b.action("onValueChanged", &item::onValueChanged);
    }

    void set_info(item_data in_data) {
        body().set_name("row_" + in_data.key);
        set_text(txt_name_, in_data.name);
        set_text(txt_value_, in_data.value);
        node& input = input_value_new_->body();
        input.set_active(!in_data.placeholder.empty());
        set_text(ref<label>(input.child("room/placeholder")->get<label>()), in_data.placeholder);
        str_info_ = std::move(in_data.str_info);
    }

  private:
    void onValueChanged() {
        const int typed = convert_to_int(input_value_new_->text(), -1);
        set_text(txt_info_, str_info_ && typed >= 1 ? str_info_(typed) : "");
    }

    ref<label> txt_name_, txt_value_, txt_info_;
    ref<text_field> input_value_new_;
    std::function<std::string(int)> str_info_;
};
REGISTER_COMPONENT(ns_test::manage::item);

// A page whose rows are rebuilt at every refresh.
class part_rows_abstract : public part_abstract {
  public:
    void bind(binder& b) override { b.rows("row", row_); }

  protected:
    virtual void add_items() = 0;
    void add_item(item_data in_data) {
        auto* made = row_.make<item>();
        if (!made) return;
        made->set_info(std::move(in_data));
        items_.emplace_back(&made->body());
    }

  private:
    void refresh_contents(const args&) final {
        for (const auto& each : std::exchange(items_, {})) {
            if (each) each->destroy();
        }
        add_items();
    }

    row_maker row_;
    std::vector<ref<node>> items_;
};

namespace goods {

class part_goods : public part_rows_abstract {
    void listen() override {
        on(goods_mgr::instance().event_goods_refresh, [this](auto, auto) { force_refresh(); });
    }

    void add_items() override {
        const auto& goods = goods_mgr::instance();
        for (const auto type : listed_goods()) {
            if (type == goods_mgr::goods_type::DIA) continue;
            add_item({std::string(name_of(type)), goods.str_goods(type), goods.str_value(type),
                      goods.is_infinity_goods(type) ? PLACEHOLDER_INFINITY_NUMBER : PLACEHOLDER_NUMBER});
        }
    }
};
REGISTER_COMPONENT(ns_test::manage::goods::part_goods);

}  // namespace goods

namespace stage {

class part_stage : public part_rows_abstract {
    using scene = ns_scene::scene_enum::index;

    void listen() override { on(stage_mgr::instance().event_stage_refresh, &part_stage::force_refresh); }

    void add_items() override {
        const auto& mimic = ns_dungeon_mimic::dungeon_mimic_info_mgr::instance();
        const auto& tower = ns_dungeon_vell::dungeon_vell_info_mgr::instance();
        add_progress("stage", scene::GAME, ns_stage::stage_info_mgr::instance().last_stage(),
                     str_stage_of_max);
        add_progress("mimic", scene::DUNGEON_MIMIC, mimic.stage(),
                     std::bind_front(str_floor, mimic.stage_max()));
        add_progress("vell", scene::DUNGEON_VELL, tower.floor(),
                     std::bind_front(str_floor, tower.floor_max()));
    }

    void add_progress(std::string in_key, scene in_scene, int in_value,
                      std::function<std::string(int)> in_str) {
        add_item({std::move(in_key), ns_scene::scene_mgr::str_name(in_scene), in_str(in_value),
                  PLACEHOLDER_NUMBER, in_str});
    }

    static std::string str_stage(int in_stage) {
        const std::string brief = stage_mgr::instance().str_chapter_stage_brief(in_stage);
        return brief.empty() ? std::to_string(in_stage) : format_text("{0} ({1})", in_stage, brief);
    }

    static std::string str_stage_of_max(int in_stage) {
        const int max = stage_mgr::instance().get_stage_max();
        return str_stage(in_stage) + (max >= 1 ? " / max " + str_stage(max) : "");
    }

    static std::string str_floor(int in_max, int in_floor) {
        if (in_max < 1) return format_text("{0}F", in_floor);
        return format_text("{0}F{1} / max {2}F", in_floor, in_floor > in_max ? " (sweep)" : "", in_max);
    }
};
REGISTER_COMPONENT(ns_test::manage::stage::part_stage);

}  // namespace stage

namespace maze_obj {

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

class part_chapter_boss : public part_rows_abstract {
    void add_items() override {
        const auto& stages = stage_mgr::instance();
        for (const int chapter : stages.make_chapter_list()) {
            if (chapter < 1) continue;
            const auto* last = stages.find_data_stage_last_in_chapter(chapter);
            std::vector<std::string> lines{monster_mgr::instance().str_name_chapter_boss(chapter),
                                           last ? stages.str_chapter_stage_brief(last->stage) : ""};
            std::erase(lines, "");
            add_item({std::to_string(chapter), format_text("Chapter {0} Boss", chapter),
                      lines.empty() ? "-" : joined(lines, "\n")});
        }
    }
};
REGISTER_COMPONENT(ns_test::manage::chapter_boss::part_chapter_boss);

}  // namespace chapter_boss

namespace monster_test {

class part_monster_test : public part_rows_abstract {
    void add_items() override {
        const auto& monsters = monster_mgr::instance();
        for (const int index :
             ns_unit::monster::local_data::instance().get_index_list(monster_mgr::type::NONE)) {
            const auto* row = monsters.get_data(index);
            if (!row || !row->is_valid() || row->type == monster_mgr::type::BOSS_CHAPTER) continue;
            const std::string name = monsters.str_name(index);
            const std::string type = monsters.str_type_ingame(monsters.convert_type_ingame(row->type));
            add_item({std::to_string(index), name.empty() ? format_text("#{0}", index) : name,
                      format_text("#{0} / {1} / c{2}", index, type, row->class_id)});
        }
    }
};
REGISTER_COMPONENT(ns_test::manage::monster_test::part_monster_test);

}  // namespace monster_test

namespace title_test {

class part_title : public part_rows_abstract {
    void add_items() override {
        for (const std::string& name : content::list("prefab/ui/title")) {
            if (!name.starts_with("TitlePageBase") && is_title(name)) add_item({name, "", name});
        }
    }

    // The component may come from an included template, so a hidden instance is inspected.
    bool is_title(const std::string& in_name) {
        const prefab* found = prefab::find("ui/title/" + in_name);
        node* hidden = body().add_child();
        hidden->set_active(false);
        const bool is = found && found->make<ns_scene_login::title>(*hidden);
        hidden->destroy();
        return is;
    }
};
REGISTER_COMPONENT(ns_test::manage::title_test::part_title);

}  // namespace title_test

namespace etc {

class part_etc : public part_rows_abstract {
    void add_items() override {
        const bool has_battle = ns_ab::ab_mgr::is_intro_battle_enable();
        add_arm("intro_a", "Intro arm A · no intro battle", !has_battle);
        add_arm("intro_b", "Intro arm B · both scenes", has_battle);
        const bool has_lessons = ns_ab::ab_mgr::is_tuto_rotation_compose_enable();
        add_arm("tuto_a", "Arm A · no rotate or merge tutorial", !has_lessons);
        add_arm("tuto_b", "Arm B · all three tutorials", has_lessons);
        add_item({"quest", "Guide Quest\n(Normal)",
                  std::to_string(ns_quest::quest_info_mgr::instance().current_index()), PLACEHOLDER_NUMBER});
    }

    void add_arm(std::string in_key, const std::string& in_name, bool in_is_current) {
        add_item({std::move(in_key),
                  in_is_current ? "<color=#FFD54A>" + in_name + "  (current)</color>" : in_name});
    }
};
REGISTER_COMPONENT(ns_test::manage::etc::part_etc);

}  // namespace etc

}  // namespace ns_test::manage
