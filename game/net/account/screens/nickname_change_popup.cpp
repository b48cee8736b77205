/*
 * Offers the shared name field with a free or a priced button, depending on whether the record
 * says that the nickname was changed before. Choosing a name checks it locally and asks for
 * confirmation. Then onNicknameChange looks for an unchanged name, the price and the connection,
 * in this order, before it sends the request. Once that is sent, further clicks are blocked and
 * the loading display appears.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_enum.h"
#include "game/app/game_info_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/nickname_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/rewards/reward_data.h"
#include "game/net/account/screens/nickname_popup.h"
#include "game/net/session/session.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_account {

// Changes the nickname. The first change is free.
class nickname_change_popup : public nickname_popup {
  public:
    void bind(binder& b) override {
        nickname_popup::bind(b);
        b.part("btn_change_free", game_obj_btn_change_free_);
        b.part("btn_change_cost", btn_change_cost_);
        b.part("txt_free", txt_free_);
    }

    bool set_info(const args&) override {
        hide_texts();
        bool costs = did_change();
        set_visible_obj(game_obj_btn_change_free_, !costs);
        set_visible_obj(txt_free_, !costs);
        set_text(txt_free_, format_text(lang_mgr::instance().get_text("NICKNAME_CHANGE_FREE"),
                                        game_enum::NICKNAME_CHANGE_COST));
        // The && stops at the first false, so the price is filled in only if a change costs
        // something, and the result of set_info also decides whether the button is shown.
        set_visible_obj(btn_change_cost_, costs && btn_change_cost_ && btn_change_cost_->set_info(cost()));
        return true;
    }

  private:
    void onChooseClick() override {
        if (!ns_nickname::nickname_mgr::check_enable(nickname())) return;
        auto& lang = lang_mgr::instance();
        // label::plain gets the typed name alone, before str_emphasis adds its markup.
        auto name = str_emphasis(label::plain(nickname()));
        ns_popup::popup_mgr::instance().show_common_confirm_popup(
            lang.get_text("NICKNAME"),
            format_text("{0}\n\n{1}", lang.get_text("NICKNAME_CHANGE_CONFIRM"), name), *this,
            [this] { onNicknameChange(); }, lang.get_text("CONFIRM"));
    }

    void onNicknameChange() {
        const auto& info = game_info_mgr::instance();
        // This comes before the price check, so a player who can't afford a change still gets the
        // success notice for an unchanged name. The comparison is exact: going from "Anna" to
        // "anna" counts as a change.
        if (nickname() == info.nickname() || nickname() == info.nickname_view()) return keep_name();
        // For the first change, did_change() is false and the goods aren't checked.
        if (did_click() || (did_change() && !ns_goods::goods_mgr::instance().has_goods(cost(), true))) return;
        auto& session = ns_network::session::instance();
        // The request would end the session, and with it a run in the Mimic Cellar.
        if (!session.is_online()) {
            ns_notice::refuse("DISCONNECT_DESC");
            return;
        }
        // The click flag is set only after a successful send, so that a refused request leaves the
        // popup usable.
        if (!session.nickname_change(nickname())) return;
        set_did_click(true);
        session.show_loading();
    }

    // Nobody pays for the name that they already have.
    void keep_name() {
        ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("NICKNAME_CHANGE_SUCC"));
        hide();
    }

    static bool did_change() { return ns_record::record_info_mgr::instance().did_nickname_change(); }
    static ns_reward::reward_data cost() {
        return {game_enum::NICKNAME_CHANGE_COST_TYPE, game_enum::NICKNAME_CHANGE_COST};
    }

    ref<label> txt_free_;  // what a later change will cost
    ref<node> game_obj_btn_change_free_;
    ref<btn_buy> btn_change_cost_;
};

REGISTER_COMPONENT(ns_account::nickname_change_popup);

}  // namespace ns_account
