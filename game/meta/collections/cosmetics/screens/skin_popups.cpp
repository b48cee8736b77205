// The hero's costumes: choosing one, and a look at one.
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/scene/rows.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/collections/cosmetics/skin_mgr.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_skin {
namespace {

// A skin without a table row has no name of its own.
std::string str_title(int in_skin) {
    // The table's name comes first, then INDEX_DEFAULT gets a fixed text, and another index is put
    // into a general one: skin 7 without a row is titled by SKIN_NAME with 7 filled in.
    const std::string name = skin_mgr::instance().str_name(in_skin);
    if (!name.empty()) return name;
    const auto& lang = lang_mgr::instance();
    return in_skin == ns_cosmetic::INDEX_DEFAULT ? lang.get_text("SKIN_DEFAULT")
                                                 : format_text(lang.get_text("SKIN_NAME"), in_skin);
}

}  // namespace

// What both popups share: the hero in one skin, its name, and the button that puts it on.
class skin_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("figure", obj_unit_);
        b.part("txt_name", txt_name_);
        b.part("btn_wear", btn_wear_);
        b.action("onWearClick", &skin_popup::onWearClick);
    }

    void listen() override {
        // The lambdas drop the event's index and call the virtual refresh, so skin_manage redraws
        // its list on the same events. event_refresh tells of a change in the owned skins,
        // event_select_succ of a change of the worn one.
        on(skin_mgr::instance().event_refresh, [this](int) { refresh(); });
        on(skin_mgr::instance().event_select_succ, [this](int) { refresh(); });
    }

  protected:
    static skin_info_mgr& store() { return skin_info_mgr_my::instance(); }
    int skin() const { return skin_; }
    // Shows a skin without wearing it. skin_ has to be set before refresh, which reads it for the
    // figure, the name and the button.
    void set_skin(int in_skin) {
        skin_ = in_skin;
        store().set_view(in_skin);
        refresh();
    }

    virtual void refresh() {
        const bool is_worn = store().select_skin_index() == skin_;
        obj_unit_->set_info_hero(1, ns_unit::unit_enum::model_type::MID, skin_);
        set_text(txt_name_, str_title(skin_));
        // A skin the player lacks can be looked at but offers no button. One that is already worn
        // keeps the button, unusable and with SKIN_WORN as its text.
        set_visible_obj(btn_wear_, store().is_exist(skin_));
        btn_wear_->set_text(lang_mgr::instance().get_text(is_worn ? "SKIN_WORN" : "SKIN_CHANGE"));
        btn_wear_->set_usable(!is_worn);
    }

  private:
    void onWearClick() {
        // No redraw is needed here, because a change of the worn skin raises event_select_succ,
        // which listen answers.
        if (!did_click() && store().equip_set(skin_))
            ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("CHANGE_NOTI"));
    }

    ref<ns_unit_ui::obj_unit> obj_unit_;
    ref<label> txt_name_;
    ref<button> btn_wear_;
    int skin_ = ns_cosmetic::INDEX_DEFAULT;
};

// Opened with the skin.
class skin_overview : public skin_popup {
  public:
    bool set_info(const args& in_args) override {
        const int skin = convert_to_type(in_args, 0, -1);
        // A negative index is refused before set_skin, so the store's view stays as it was.
        if (skin < 0) return false;
        set_skin(skin);
        return true;
    }
};

// An owned skin in the list.
class btn_skin : public component {
  public:
    void bind(binder& b) override {
        b.part("figure", obj_unit_);
        b.part("selected", game_obj_select_);
        b.part("worn", game_obj_worn_);
        b.action("onClick", &btn_skin::onClick);
    }

    void set_info(int in_skin) {
        constexpr float SCALE = 0.5f;
        skin_ = in_skin;
        obj_unit_->set_info_hero(SCALE, ns_unit::unit_enum::model_type::MID, in_skin);
    }

    // The two marks are independent: the selected skin is the one the popup shows, while the worn
    // one is read from the store.
    void refresh(int in_selected) {
        set_visible_obj(game_obj_select_, skin_ == in_selected);
        set_visible_obj(game_obj_worn_, skin_ == skin_info_mgr_my::instance().select_skin_index());
    }

  private:
    void onClick() { skin_mgr::instance().event_select.raise(skin_); }

    ref<ns_unit_ui::obj_unit> obj_unit_;
    ref<node> game_obj_select_, game_obj_worn_;
    int skin_ = -1;
};

// Lets the player choose among the owned skins. A tap on a row raises event_select, set_skin makes
// that skin the shown one, and the button of skin_popup puts it on.
class skin_manage : public skin_popup {
  public:
    void bind(binder& b) override {
        skin_popup::bind(b);
        b.rows("skin", template_skin_);
    }

    void listen() override {
        skin_popup::listen();
        on(skin_mgr::instance().event_select, [this](int in_skin) { set_skin(in_skin); });
    }

    bool set_info(const args&) override {
        set_skin(store().select_skin_index());
        return true;
    }

  private:
    void refresh() override {
        skin_popup::refresh();
        // The rows are made anew only if their number differs from the store's: 3 rows against 4
        // owned skins rebuild the list, while a tap or a change of the worn skin only moves the
        // marks.
        if (std::ssize(items_) != store().count()) make_items();
        for (const auto& item : items_) item->refresh(skin());
    }

    void make_items() {
        dispose_game_obj_list(items_);
        for (const int skin : store().index_list())
            items_.emplace_back(template_skin_.make<btn_skin>())->set_info(skin);
    }

    row_maker template_skin_;
    std::vector<ref<btn_skin>> items_;
};

}  // namespace ns_skin

REGISTER_COMPONENT(ns_skin::btn_skin);
REGISTER_COMPONENT(ns_skin::skin_manage);
REGISTER_COMPONENT(ns_skin::skin_overview);
