// The screens that lead out of the game: to the store page, the survey form and the support address.
#include <filesystem>

#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/storage/storage.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_mgr.h"
#include "game/core/conf.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/social/prompts/review_mgr.h"
#include "game/social/prompts/survey_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_review {

class review_request : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.action("onReviewClick", &review_request::onReviewClick);
    }

    void init() override { set_is_hide_when_click_dark_layer(false); }
    bool set_info(const args&) override { return true; }

  private:
    void onReviewClick() {
        if (did_click()) return;
        hide();
        review_mgr::instance().show_review();
    }
};

// Where a store would ask for a review inside the game. There is no such service, so this does nothing while
// it is shown; a hidden one opens the store page.
class review_play_store : public component {
  public:
    review_play_store() { listen_while_inactive(); }
    void listen() override {
        on(game_event_mgr::instance().event_review_show, [this] {
            if (!body().is_active()) review_mgr::instance().show_review_default();
        });
    }
};

}  // namespace ns_review

namespace ns_survey {

// Shown from the survey's chapter on, also after the survey has been opened.
class btn_survey : public component {
  public:
    btn_survey() { listen_while_inactive(); }

    void bind(binder& b) override { b.action("onClick", &btn_survey::onClick); }
    void init() override { refresh(); }
    void listen() override {
        on(ns_stage::stage_mgr::instance().event_stage_last_refresh, &btn_survey::refresh);
    }

  private:
    void refresh() { body().set_active(survey_mgr::instance().is_survey_enable(true)); }

    void onClick() {
        if (survey_mgr::instance().is_survey_enable(true)) survey_mgr::instance().show_survey();
    }
};

}  // namespace ns_survey

namespace ns_inquiry {

// Shows first aid, and offers to start a mail to support whose subject names the chosen category. It also
// opens over the session's error popups, so its buttons use the forced click gate.
class inquiry_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_help", txt_help_);
        b.action("onAccountClick", &inquiry_popup::onAccountClick);
        b.action("onPurchaseClick", &inquiry_popup::onPurchaseClick);
        b.action("onProposalClick", &inquiry_popup::onProposalClick);
        b.action("onBugClick", &inquiry_popup::onBugClick);
        b.action("onReportClick", &inquiry_popup::onReportClick);
        b.action("onEtcClick", &inquiry_popup::onEtcClick);
        b.action("onForcedCloseClick", &inquiry_popup::onForcedCloseClick);
    }

    bool set_info(const args&) override {
        const auto& lang = lang_mgr::instance();
        const std::filesystem::path progress = storage::path_of("server.db");
        set_text(txt_help_,
                 format_text(lang.get_text("PAGE_HELP"), label::plain(progress.parent_path().string()),
                             lang.get_text("CHAT_MANAGE")));
        return true;
    }

  private:
    void onAccountClick() { send_mail("INQUIRY_MAIL_TITLE_ACCOUNT"); }
    void onPurchaseClick() { send_mail("INQUIRY_MAIL_TITLE_PURCHASE"); }
    void onProposalClick() { send_mail("INQUIRY_MAIL_TITLE_PROPOSAL"); }
    void onBugClick() { send_mail("INQUIRY_BUG"); }
    void onReportClick() { send_mail("INQUIRY_DECLARATION"); }
    void onEtcClick() { send_mail("INQUIRY_MAIL_TITLE_ETC"); }

    void onForcedCloseClick() {
        if (accepts_click()) hide();
    }

    bool accepts_click() const { return !did_click() && game_mgr::instance().btn_click(true, true); }

    void send_mail(std::string_view in_category_key) {
        if (!accepts_click()) return;
        const auto& lang = lang_mgr::instance();
        const std::string& category = lang.get_text(in_category_key);
        const std::string subject = util_lang::str_parentheses_exception(
            format_text("{0}({1})", category, lang.get_text("GAME_TITLE")));
        if (game_mgr::instance().send_mail(subject)) return;
        ns_popup::popup_mgr::instance().show_common_popup(
            lang.get_text("INQUIRY"), format_text(lang.get_text("NO_EMAIL_PROGRAM"), conf::EMAIL_HOTLINE));
    }

    ref<label> txt_help_;
};

}  // namespace ns_inquiry

REGISTER_COMPONENT(ns_review::review_play_store);
REGISTER_COMPONENT(ns_review::review_request);
REGISTER_COMPONENT(ns_survey::btn_survey);
REGISTER_COMPONENT(ns_inquiry::inquiry_popup);
