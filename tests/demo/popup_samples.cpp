/*
 * Shows popups and notices with long German texts, one handler for each button. init() loads the
 * German language texts, bind() ties the action names to the handlers, and a click then goes
 * straight to popup_mgr or notice_mgr. The handlers keep no state between clicks. Where a popup
 * takes callbacks, these mostly answer with a notice, which makes the pressed button visible. Only
 * change_mind() stretches over time, as a coroutine.
 */
#include "tests/demo/popup_samples.h"

#include "engine/scene/binder.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_enum.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_type.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/question.h"

using ns_notice::notice_mgr;

namespace ns_popup {

REGISTER_COMPONENT(ns_popup::popup_samples);

void popup_samples::bind(binder& b) {
    b.action("onMessageClick", &popup_samples::onMessageClick);
    b.action("onQuestionClick", &popup_samples::onQuestionClick);
    b.action("onConfirmClick", &popup_samples::onConfirmClick);
    b.action("onExitClick", &popup_samples::onExitClick);
    b.action("onSleepClick", &popup_samples::onSleepClick);
    b.action("onLayersClick", &popup_samples::onLayersClick);
    b.action("onHastyClick", &popup_samples::onHastyClick);
    b.action("onNoticeClick", &popup_samples::onNoticeClick);
    b.action("onErrorClick", &popup_samples::onErrorClick);
    b.action("onRewardClick", &popup_samples::onRewardClick);
    b.action("onPrizeClick", &popup_samples::onPrizeClick);
    b.action("onToastClick", &popup_samples::onToastClick);
    b.action("onTooltipClick", &popup_samples::onTooltipClick);
    b.action("onLoadingClick", &popup_samples::onLoadingClick);
}

// Play files start here, before the texts have been loaded.
void popup_samples::init() {
    auto& texts = lang_mgr::instance();
    // The asset texts follow only if init_base() returns true, and they must be asked for in the
    // same language.
    if (texts.init_base(false, lang_mgr::lang_type::GER))
        texts.init_asset_using_resource(lang_mgr::lang_type::GER);
}

void popup_samples::onMessageClick() {
    // The notice is the visible sign that the button's callback has run.
    popup_mgr::instance().show_common_popup(
        "Rucksackverwaltung",
        "Für diesen Ausrüstungsgegenstand ist im Rucksack kein zusammenhängender Platz mehr vorhanden. "
        "Verschmelze zwei gleichartige Gegenstände oder verkaufe einen davon.",
        *this, [] { notice_mgr::instance().show_notice("Zur Kenntnis genommen"); });
}

// Its yes button asks a second question.
void popup_samples::onQuestionClick() {
    auto& popups = popup_mgr::instance();
    // Runs long after this handler has returned. The captured reference stays valid because it
    // refers to the manager itself and not to a local object, but this component must still exist
    // when yes is pressed.
    const auto ask_again = [this, &popups] {
        popups.show_common_popup(
            "Wirklich?", "Der Aufstieg beginnt wieder im ersten Stockwerk.", *this,
            [] { notice_mgr::instance().show_notice("Abenteuer beendet"); }, [] {});
    };
    // Yes leads to the second question, while no does nothing of its own. The cross gives a third
    // way out.
    popups.show_common_popup(*this,
                             {.title = "Turm verlassen?",
                              .text = "Was deine Gruppe auf diesen Stockwerken gefunden hat, bleibt dort.",
                              .yes = ask_again,
                              .no = [] {},
                              .has_cross = true});
}

void popup_samples::onConfirmClick() {
    // Yes and no give different notices, so the screen tells which of the two callbacks ran.
    popup_mgr::instance().show_common_confirm_popup(
        *this, {.title = "Geschwindigkeitsverdopplung",
                .text = "Die Kampfgeschwindigkeitsverdopplung gilt bis zum Ende des laufenden Abenteuers.",
                .label = "Geschwindigkeit verdoppeln",
                .yes = [] { notice_mgr::instance().show_notice("Beschleunigt"); },
                .no = [] { notice_mgr::instance().show_notice("Abgelehnt"); }});
}

void popup_samples::onExitClick() {
    // Only one callback is passed, so a refusal leaves no notice.
    popup_mgr::instance().show_exit_popup(*this,
                                          [] { notice_mgr::instance().show_notice("Auf Wiedersehen"); });
}

// Opened by its index and without arguments, so no text is supplied here.
void popup_samples::onSleepClick() { popup_mgr::instance().show(popup_enum::index::SLEEP_MODE_CONFIRM); }

void popup_samples::onLayersClick() {
    // Requests three popups in one call, without waiting for an answer in between. The question is
    // asked for last, so the order of these lines decides how the popups are layered.
    onSleepClick();
    onConfirmClick();
    onQuestionClick();
}

// Returns at the first wait, and the coroutine continues by itself.
void popup_samples::onHastyClick() { start(change_mind()); }

// Closed while still loading, then reopened with other arguments.
routine popup_samples::change_mind() {
    auto& popups = popup_mgr::instance();
    popups.show_common_popup("Zu spät", "Das soll niemand mehr lesen.");
    // Waits for the moment when the popup has been requested but is not ready yet. Without this
    // wait the hide could come before loading has begun, and the sample would miss the case it is
    // for.
    co_await until([&popups] { return popups.is_loading(popup_enum::index::COMMON_POPUP); });
    popups.hide(popup_enum::index::COMMON_POPUP);
    // Only these texts belong on screen at the end. If the first pair appears, the abandoned
    // request has still delivered its arguments.
    popups.show_common_popup("Anders überlegt", "Das hier gilt.");
}

void popup_samples::onNoticeClick() {
    notice_mgr::instance().show_notice("Die Ausrüstungsgegenstände wurden automatisch angeordnet.");
}

void popup_samples::onErrorClick() {
    notice_mgr::instance().show_error_notice_using_str(
        "Die Verbindung zum Spielserver wurde unterbrochen. Bitte überprüfe deine Internetverbindung.");
}

void popup_samples::onRewardClick() {
    notice_mgr::instance().show_notice_reward("Tagesherausforderung gemeistert",
                                              "Zehn Verschmelzungen an einem einzigen Tag");
}

void popup_samples::onPrizeClick() {
    using goods = ns_goods::goods_enum::goods_type;
    ns_reward::reward_data_list prize;
    // The first entry spells out std::pair and so fixes the element type, which lets the next one
    // be bare braces.
    for (auto [which, amount] : {std::pair{goods::GOLD, 12500}, {goods::RUBY, 40}}) {
        ns_reward::reward_data each(ns_reward::reward_enum::type::GOODS, static_cast<int>(which), amount);
        // Each reward is used twice: it gets a notice of its own here, and it joins the list for
        // the popup after the loop. One click therefore gives two notices and one popup with 12500
        // gold and 40 rubies.
        prize.add_item(each);
        notice_mgr::instance().show_notice_reward("Stufenaufstiegsbelohnung", "Liegt im Rucksack", each,
                                                  true);
    }
    popup_mgr::instance().show_common_reward_popup(
        "Wöchentliche Auszeichnung", "Deine Gruppe gehört zu den hundert stärksten des Königreichs.", prize);
}

void popup_samples::onToastClick() {
    notice_mgr::instance().show_toast_msg("Der Verteidigungswert deiner Schildträger ist gestiegen.");
}

// The one handler that takes the call, because the tooltip needs the node that was clicked.
void popup_samples::onTooltipClick(const action_call& in_call) {
    notice_mgr::instance().show_tooltip(
        in_call.sender,
        "Lebensmittel: Jeder Schritt durch das Labyrinth verbraucht eines. Ohne Lebensmittel verliert die "
        "Gruppe mit jedem Schritt Lebenspunkte.");
}

// Switches the loading notice on; no handler here switches it off again.
void popup_samples::onLoadingClick() { notice_mgr::instance().show_notice_loading(true); }

}  // namespace ns_popup
