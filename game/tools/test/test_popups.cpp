#include "engine/scene/binder.h"
#include "game/app/game_mgr.h"
#include "game/core/conf.h"
#include "game/tools/tool_tabs.h"
#include "game/ui/popups/popup.h"

namespace ns_test {

// A developer popup with tabs. Without conf::is_test it refuses to open.
class test_popup_abstract : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("tab_list", transform_tab_list_);
        b.part("pages", transform_part_);
    }
    void started() override { tabs_.refresh(); }
    bool set_info(const args&) override { return conf::is_test; }

  protected:
    void add_tabs(std::span<const tool_tabs::entry> in_entries) {
        tabs_.add(*this, transform_tab_list_.get(), transform_part_.get(), in_entries);
    }

  private:
    tool_tabs tabs_;
    ref<node> transform_tab_list_, transform_part_;
};

namespace manage {

// Shows the player's goods and progress, the monsters, the titles and the A/B arms.
class test_manage : public test_popup_abstract {
  public:
    void bind(binder& b) override {
        test_popup_abstract::bind(b);
        b.action("onDamageClick", &test_manage::onDamageClick);
    }
    void init() override {
        constexpr tool_tabs::entry TABS[] = {{"tabGoods", "PartGoods", "Goods"},
                                             {"tabStage", "PartStage", "Stage"},
                                             {"tabStageObj", "PartStageObj", "Stage Obj"},
                                             {"tabChapterBoss", "PartChapterBoss", "Boss"},
                                             {"tabMonster", "PartMonster", "Monster"},
                                             {"tabTitle", "PartTitle", "Title"},
                                             {"tabEtc", "PartEtc", "Etc"}};
        add_tabs(TABS);
    }

  private:
    void onDamageClick() {
        game_mgr::show_test_damage();
        hide();
    }
};
REGISTER_COMPONENT(ns_test::manage::test_manage);

}  // namespace manage

namespace damage {

// Runs the damage formula once for a backpack item or a soldier, and shows its steps.
class test_damage : public test_popup_abstract {
  public:
    void init() override {
        constexpr tool_tabs::entry TABS[] = {{"tabEquipment", "part_equipment", "Equipment"},
                                             {"tabSoldier", "part_soldier", "Ally"}};
        add_tabs(TABS);
    }
};
REGISTER_COMPONENT(ns_test::damage::test_damage);

}  // namespace damage

}  // namespace ns_test
