/*
 * Keeps the keys in one macro list and builds an enum from it; KeyText expands the same list into
 * names, so a key's number finds its own spelling. The number is the place in the list, counted
 * from 0: TITLE_SETTINGS is 0, BTN_Connect 1, TXT_SOUND 2. A key put in before TXT_SOUND would
 * take the 2 and shift all that follow, so a stored 2 would mean another text. Renaming a member
 * changes what KeyText returns too. The list is one logical line: each line but its last needs the
 * backslash, and a // comment inside would swallow the rest.
 */
#pragma once

#include <string>

// The keys that code gives to texts. Their numbers are stored; new ones come at the end.
// clang-format off
#define LOCALIZATION_KEYS(KEY)                                                                                        \
    KEY(TITLE_SETTINGS) KEY(BTN_Connect) KEY(TXT_SOUND) KEY(TXT_MUSIC) KEY(TXT_Language) KEY(TXT_Privacy)             \
    KEY(TXT_privacy_setings) KEY(TXT_CONTACT) KEY(TXT_Clear) KEY(BTN_Yes) KEY(BTN_No) KEY(TITLE_FREE_BONUS)           \
    KEY(FREE_BONUS_DESC_2) KEY(FREE_BONUS_DESC) KEY(unlim_lives_upd) KEY(unlim_lives_back) KEY(thanks_btn)            \
    KEY(TITLE_Facebook) KEY(TXT_SuccConnect) KEY(connect_facebook_desc_2) KEY(BTN_Logout) KEY(LOGOUT_DESC)            \
    KEY(facebook_logout_desc) KEY(facebook_logout_desc_fail) KEY(SMART_DAYLI_TITLE) KEY(smart_daily_bonus_desc_2)     \
    KEY(sdb_best_streak) KEY(sdb_time_text) KEY(TXT_SMARDDB_TXT_DAY) KEY(TXT_COINS) KEY(TITLE_GET_COINS)              \
    KEY(TXT_Best_price) KEY(TXT_NoInternet) KEY(BTN_OK) KEY(TITLE_PreLevel) KEY(BTN_PLAY) KEY(pre_lvl_text)           \
    KEY(defeat_button) KEY(you) KEY(TXT_Score) KEY(TXT_Moves) KEY(TXT_Level) KEY(TITLE_PAUSE) KEY(HINTS) KEY(sec)     \
    KEY(off) KEY(TITLE_Loading) KEY(TXT_Tap) KEY(SKIP_TIPS) KEY(TXT_Shuffle) KEY(TXT_LVL_Complete)                    \
    KEY(TXT_LVL_Complete_1) KEY(TXT_LVL_Complete_2) KEY(TXT_LVL_Complete_3) KEY(TXT_LVL_Complete_4)                   \
    KEY(TXT_LVL_Complete_5) KEY(TXT_LVL_Complete_6) KEY(TXT_LVL_Complete_7) KEY(TXT_LVL_Complete_8)                   \
    KEY(TXT_LVL_Complete_9) KEY(TITLE_Completed) KEY(BTN_Rate_it) KEY(BTN_remove_ads) KEY(Remove_ads_desc_1)          \
    KEY(Remove_ads_desc_2) KEY(TXT_Outof) KEY(TXT_Outof_desc) KEY(BTN_Play_on_for) KEY(TITLE_Defeat)                  \
    KEY(Defeat_text1) KEY(TITLE_BOOSTERS) KEY(Glove) KEY(TITLE_BOOSTERS_1) KEY(TXT_Booster1Descr)                     \
    KEY(TITLE_BOOSTERS_2) KEY(TXT_Booster2Descr) KEY(TITLE_BOOSTERS_3) KEY(TXT_Booster3Descr) KEY(TITLE_BOOSTERS_4)   \
    KEY(TXT_Booster4Descr) KEY(TITLE_BOOSTERS_5) KEY(TXT_Booster5Descr) KEY(TXT_CantSave) KEY(TXT_TipTxt01_01)        \
    KEY(TXT_TipTxt01_02) KEY(TXT_TipTxt02_01) KEY(TXT_TipTxt02_02) KEY(TXT_TipTxt02_03) KEY(TXT_TipTxt02_04)          \
    KEY(TXT_TipTxt02_05) KEY(TXT_TipTxt02_06) KEY(TXT_TipTxt03_01) KEY(TXT_TipTxt03_02) KEY(TXT_TipTxt03_03)          \
    KEY(TXT_TipTxt03_04) KEY(TXT_TipTxt03_05) KEY(TXT_TipTxt04_01) KEY(TXT_TipTxt04_02) KEY(TXT_TipTxt04_03)          \
    KEY(TXT_TipTxt04_04) KEY(TXT_TipTxt04_05) KEY(TXT_TipTxt05_01) KEY(TXT_TipTxt09_01) KEY(TXT_TipTxt09_02)          \
    KEY(TXT_TipTxt10_01) KEY(TXT_TipTxt10_02) KEY(TXT_TipTxt14_01) KEY(TXT_TipTxt14_02) KEY(TXT_TipTxt14_03)          \
    KEY(TXT_TipTxt20_01) KEY(TXT_TipTxt26_01) KEY(TXT_TipTxt26_02) KEY(TXT_TipTxt27_01) KEY(TXT_TipTxt31_01)          \
    KEY(TXT_TipTxt35_01) KEY(TXT_TipTxt35_02) KEY(TXT_TipTxt61_01) KEY(TXT_TipTxt61_02) KEY(TXT_TipTxt61_03)          \
    KEY(TXT_TipTxt101_01) KEY(TXT_TipTxt151_01) KEY(TXT_TipTxt151_02) KEY(TXT_TipTxt151_03) KEY(TXT_TipTxt201_01)     \
    KEY(TXT_TipTxt201_02) KEY(TXT_TipTxt201_03) KEY(TXT_TipTxt251_01) KEY(TXT_TipTxt251_02) KEY(TXT_TipTxt251_03)     \
    KEY(contact_support_title) KEY(contact_support_problem1) KEY(contact_support_problem2)                            \
    KEY(contact_support_problem3) KEY(contact_support_problem4) KEY(contact_support_faild) KEY(con_supp_mail_title)   \
    KEY(con_supp_mail_not_delete) KEY(con_supp_mail_descr1) KEY(con_supp_mail_descr2_ios) KEY(con_supp_mail_descr3)   \
    KEY(con_supp_mail_descr4) KEY(con_supp_mail_descr5) KEY(con_supp_mail_faild) KEY(con_supp_mail_descr2_andr)       \
    KEY(exit_game) KEY(cant_watch) KEY(not_got_booster_desc) KEY(title_allow) KEY(desc_allow) KEY(b1_allow)           \
    KEY(b2_allow) KEY(check_allow) KEY(not_available_purch) KEY(great) KEY(awesome) KEY(yummy) KEY(skip_precomplete)  \
    KEY(TITLE_UPDATES) KEY(UPDATE_BTN) KEY(UPDATES_DESCRIPTION) KEY(UPDATES_DESCRIPTION_TITLE)                        \
    KEY(TITLE_NOTIFICATIONS) KEY(NOTIFICATIONS_TITLE_DESC_01) KEY(NOTIFICATIONS_DESC_01) KEY(RECEIVE_NOTIFICATIONS)   \
    KEY(TITLE_LimitedOffer) KEY(limited_offer_desc_1) KEY(limited_offer_desc_2) KEY(limited_offer_desc_3)             \
    KEY(awesome_deal) KEY(awesome_deal_desc) KEY(EXTRA_AWESOME_DEAL_TXT) KEY(TXT_ExpiresIn) KEY(icon_date)            \
    KEY(day_short) KEY(off_sale) KEY(TXT_STANDARD_PRICE) KEY(victory_title) KEY(congrats_all_levels)                  \
    KEY(all_done_levels) KEY(attention) KEY(purchase_failed) KEY(purchase_failed_desc1) KEY(purchase_failed_desc2)    \
    KEY(ads_removed) KEY(purchase_success) KEY(Change_consent_desc) KEY(Read_privacy_btn) KEY(Change_consent_btn)     \
    KEY(Pers_Ads_title) KEY(Pers_Ads_desc) KEY(relevant_ads_btn) KEY(pers_ads_btn) KEY(restore_purch_button)          \
    KEY(restore_success) KEY(purchase_incomplete) KEY(btt_next) KEY(remove_ads_for) KEY(restore_progress_title)       \
    KEY(restore_progress_desc_1) KEY(restore_progress_desc_2) KEY(restore_progress_desc_3)                            \
    KEY(restore_progress_desc_4) KEY(restore_progress_btn_1) KEY(restore_progress_btn_2) KEY(confirm_restore)         \
    KEY(exit_lvl_dial) KEY(exit_lvl_btn) KEY(lives_title) KEY(lives_button) KEY(lives_desc_1) KEY(lives_desc_1_2)     \
    KEY(lives_desc_2_1) KEY(lives_desc_2_2) KEY(lives_title_unlim) KEY(lives_unlim_descr1) KEY(lives_unlim_descr2)    \
    KEY(min) KEY(hour) KEY(rewarded_ads_desc) KEY(watch_word) KEY(USE_BOOSTER_TEXT_1) KEY(PRESS_PLAY)                 \
    KEY(Important_title) KEY(Important_desc) KEY(Important_update_desc) KEY(Accept_btn) KEY(Conditions_btn)           \
    KEY(pot_dialog_title) KEY(pot_dialog_description_not_full) KEY(pot_dialog_description_full)                       \
    KEY(pot_dialog_description_half_full) KEY(buy_word) KEY(full_word) KEY(How_work_title) KEY(How_work_desc_1)       \
    KEY(How_work_desc_2) KEY(How_work_desc_3) KEY(How_work_desc_4) KEY(How_work_desc) KEY(not_available_pot_desc)     \
    KEY(event1_dialog_title) KEY(event1_dialog_desc) KEY(event1_dialog_desc2) KEY(BTN_greate)                         \
    KEY(event1_compl_dialog_title2) KEY(xmaslight_welcom_title) KEY(xmaslight_welcom_descr)                           \
    KEY(xmaslight_quit_predefeat_pause_descr) KEY(xmaslight_progress_descr1) KEY(xmaslight_progress_descr2)           \
    KEY(xmaslight_progress_descr3) KEY(xmaslight_progress_descr4) KEY(xmaslight_progress_anim_descr1)                 \
    KEY(xmaslight_progress_anim_descr2) KEY(xmaslight_progress_anim_descr3) KEY(notify_sdb) KEY(notify_days1)         \
    KEY(notify_days2) KEY(notify_days3) KEY(notify_days4) KEY(notify_days5) KEY(notify_days6)                         \
    KEY(notify_not_finished) KEY(notify_shop_diamonds) KEY(notify_shop_boosters) KEY(notify_shop_diamonds_paid)       \
    KEY(notify_shop_boosters_paid) KEY(notify_lose) KEY(notify_awesome_deal) KEY(notify_purchase)                     \
    KEY(notify_have_diamonds) KEY(notify_have_boosters) KEY(notify_lives_refilled) KEY(ice_notif_start)               \
    KEY(ice_notif_end) KEY(lanternplay_presents) KEY(rate_us_title) KEY(rate_us_descr) KEY(rate_thx_title)            \
    KEY(rate_thx_descr) KEY(rate_sorry_title) KEY(rate_sorry_descr) KEY(BTN_SUPPORT) KEY(star_chest_title)            \
    KEY(star_chest_descr) KEY(BTN_CLAIM) KEY(remove_ads_title) KEY(remove_ads_descr) KEY(level_up_title)              \
    KEY(level_up_welcome1_descr) KEY(level_up_info_descr) KEY(level_up_notif_start) KEY(level_up_notif_end)           \
    KEY(leaderboard_title) KEY(leaderboard_global) KEY(leaderboard_friends) KEY(leaderboard_friends_descr)            \
    KEY(PLAY_LEVEL_TEXT_1) KEY(PLAY_LEVEL_TEXT_2) KEY(Episode_title) KEY(Episode_name_1) KEY(Episode_name_2)          \
    KEY(Episode_name_3) KEY(Episode_name_4) KEY(Episode_name_5) KEY(Episode_name_6) KEY(Episode_name_7)               \
    KEY(Episode_name_8) KEY(Episode_name_9) KEY(TITLE_SpecialOffer) KEY(OFFER_BUY_BUTTON_TEXT)                        \
    KEY(load_resources_title) KEY(load_resources_descr1) KEY(load_resources_descr2) KEY(UNLOCKS_AT_LEVEL)             \
    KEY(txt_free) KEY(BTN_Collect) KEY(Episode_Unlocked) KEY(TXT_PrivacyPolicy) KEY(TXT_Booster_Descr)                \
    KEY(BTN_Open_Shop) KEY(TXT_precomplete) KEY(connect_faild_descr) KEY(TXT_Booster6Descr) KEY(TITLE_BOOSTERS_6)     \
    KEY(apple_sign_in_login) KEY(apple_sign_in_not_connected) KEY(Services_LOGOUT_DESC)                               \
    KEY(Services_logout_desc_success) KEY(Services_logout_desc_fail) KEY(lives_title3) KEY(btn_cancel)                \
    KEY(CP_decor_event_welcome_title) KEY(CP_decor_event_welcome_descr) KEY(CP_decor_event_energy_title)              \
    KEY(CP_decor_event_refill_energy_title) KEY(CP_decor_event_energy_descr) KEY(CP_decor_event_refill_energy_descr)  \
    KEY(CP_decor_event_energy_timer) KEY(decor_event_popup_blocked_construction) KEY(CP_decor_event_warning)
// clang-format on

enum class LocalizationFieldKey {
// Turns KEY(TXT_SOUND) into the member TXT_SOUND and a comma; the comma after the last member is
// allowed in an enum. Each name has to be a C++ identifier, no keyword, and in the list once: a
// second one of the same spelling doesn't compile. Short names such as min, off or you stay out of
// the surrounding scope because the enum is scoped. An object-like macro named like a key would be
// expanded here but not by the # in KeyText, so member and name would differ. The helper is
// undefined right after its use, so that including files don't see it.
#define LOCALIZATION_KEY_MEMBER(name) name,
    // Becomes TITLE_SETTINGS, BTN_Connect, TXT_SOUND and so on without explicit values, so the
    // numbers rise by one with no gaps. KeyText relies on that when it takes the number as an
    // index. Taking out a key whose text is no longer shown would move all later ones down by one:
    // without BTN_Connect, TXT_SOUND would be 1. Leave such a key in its place. The language
    // doesn't check a number that is cast to this enum, so it has to lie within the list before
    // KeyText gets it.
    LOCALIZATION_KEYS(LOCALIZATION_KEY_MEMBER)
#undef LOCALIZATION_KEY_MEMBER
};

// As the table has it: the member's name.
std::string KeyText(LocalizationFieldKey key);
