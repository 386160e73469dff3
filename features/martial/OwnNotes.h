/*
 * Names the messages that the martial-art pages and their data classes exchange, and ties each one
 * to the type of value it carries. `Notification<>` carries nothing, so whoever hears such a
 * message has to read the current state where it is kept: `WuXueProxy` and `WuXueCollectProxy`,
 * for example, store their new data before they send. Several messages that show a view bring a
 * scene node along. Most payload types are only declared here, so code that uses their members has
 * to include the full definitions itself.
 */
#pragma once

#include "framework/Notification.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {
class SkillSlotUnitView;
class WaiGongWuXueUnderstandPanel;
struct WuXueParcelIcon;
struct WuXueParcelQuestion;
struct WuXueVo;

// Books of which some are to be chosen as a cost. `chosen` is shared: the window of choice changes it.
struct BooksToChoose {
  GlobalPanelEnum::WuXueUnderstandChoos cost;
  // The candidates are the books themselves, while `chosen` holds 64-bit ids, so the two lists are
  // matched by `WuXueVo::uId`.
  List<Ptr<WuXueVo>> candidates;
  List<std::int64_t> chosen;
  int needed;
  bool outer;
};
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<Ref<SceneNode>> SHOW_STAR_MASTER_VIEW{"SHOW_STAR_MASTER_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_XIUWEI_MASTER_VIEW{"SHOW_XIUWEI_MASTER_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_WUXUE_STUDY_VIEW{"SHOW_WUXUE_STUDY_VIEW"};
// Unlike the message that shows the view, this one names no node, so the hearer is not told which
// view is meant.
inline constexpr Notification<> CLOSE_WUXUE_STUDY_VIEW{"CLOSE_WUXUE_STUDY_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_WUXUE_UNDERSTAND_VIEW{"SHOW_WUXUE_UNDERSTAND_VIEW"};
inline constexpr Notification<> CLOSE_WUXUE_UNDERSTAND_VIEW{"CLOSE_WUXUE_UNDERSTAND_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_WAIGONG_WUXUE_UNDERSTAND_VIEW{"SHOW_WAIGONG_WUXUE_UNDERSTAND_VIEW"};
inline constexpr Notification<> REFRESH_WUXUE_UNDERSTAND_SPECIAL_CONSUMPTION{
    "REFRESH_WUXUE_UNDERSTAND_SPECIAL_CONSUMPTION"};
inline constexpr Notification<BooksToChoose> SHOW_WUXUE_UNDERSTAND_CHOOS_VIEW{"SHOW_WUXUE_UNDERSTAND_CHOOS_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_WUXUE_ILLUSTRATED_VIEW{"SHOW_WUXUE_ILLUSTRATED_VIEW"};
inline constexpr Notification<> SHOW_WUXUEBAG_VIEW{"SHOW_WUXUEBAG_VIEW"};
// This one brings the book itself, while the two RESOLVE messages below bring a bare 64-bit id.
inline constexpr Notification<Ptr<WuXueVo>> SELECT_WUXUE_RESTORE{"SELECT_WUXUE_RESTORE"};
// Sent by `WuXueProxy::OnAutoResolve` once the server's answer is stored, so a hearer finds the
// new value in `isAutoResolve`.
inline constexpr Notification<> UPDATE_WUXUE_BAG_AUTORESOLVE{"UPDATE_WUXUE_BAG_AUTORESOLVE"};
inline constexpr Notification<std::int64_t> SELECT_WUXUE_RESOLVE{"SELECT_WUXUE_RESOLVE"};
inline constexpr Notification<std::int64_t> UNSELECT_WUXUE_RESOLVE{"UNSELECT_WUXUE_RESOLVE"};
inline constexpr Notification<> SHOW_WUXUERESTORE_VIEW{"SHOW_WUXUERESTORE_VIEW"};
inline constexpr Notification<> HIDE_WUXUERESTORE_VIEW{"HIDE_WUXUERESTORE_VIEW"};
inline constexpr Notification<> UPDATE_WUXUE_SUIT_VIEW{"UPDATE_WUXUE_SUIT_VIEW"};
// Two handlers of `WuXueCollectProxy` send this, one for a new period and one for finished tasks.
// The message does not say which of them it was, so a hearer has to expect a change in either.
inline constexpr Notification<> UPDATE_WUXUECOLLECT_INFO{"UPDATE_WUXUECOLLECT_INFO"};
inline constexpr Notification<Ref<WaiGongWuXueUnderstandPanel>> SHOW_WAIGONG_WUXUE_UNDERSTAND_PANEL{
    "SHOW_WAIGONG_WUXUE_UNDERSTAND_PANEL"};
inline constexpr Notification<Ref<SkillSlotUnitView>> UPDATE_WAIGONG_UNDERSTAND_SELECTED_SKILL{
    "UPDATE_WAIGONG_UNDERSTAND_SELECTED_SKILL"};
inline constexpr Notification<> CLOSE_WAIGONG_WUXUE_UNDERSTAND_PANEL{"CLOSE_WAIGONG_WUXUE_UNDERSTAND_PANEL"};
inline constexpr Notification<Ptr<WuXueParcelIcon>> SELECT_WUXUE_PARCEL_ITEM{"SELECT_WUXUE_PARCEL_ITEM"};
// The payload goes by value although its struct is only declared above: a file that builds or
// reads a question needs the full definition.
inline constexpr Notification<WuXueParcelQuestion> SHOW_WUXUE_PARCEL_CONFIRM_VIEW{"SHOW_WUXUE_PARCEL_CONFIRM_VIEW"};

// Nobody sends these yet.
inline constexpr Notification<> CLOSE_STAR_MASTER_VIEW{"CLOSE_STAR_MASTER_VIEW"};
inline constexpr Notification<> CLOSE_XIUWEI_MASTER_VIEW{"CLOSE_XIUWEI_MASTER_VIEW"};
inline constexpr Notification<> CLOSE_WUXUE_ILLUSTRATED_VIEW{"CLOSE_WUXUE_ILLUSTRATED_VIEW"};
inline constexpr Notification<> HIDE_WUXUEBAG_VIEW{"HIDE_WUXUEBAG_VIEW"};

// Nobody sends or hears these yet.
inline constexpr Notification<> UI_SKILLUIVIEW_OPEN{"UI_SKILLUIVIEW_OPEN"};
inline constexpr Notification<> UI_SKILLTIPVIEW_OPEN{"UI_SKILLTIPVIEW_OPEN"};
inline constexpr Notification<> UI_SKILLSETVIEW_OPEN{"UI_SKILLSETVIEW_OPEN"};
inline constexpr Notification<> SERVER_SKILL_SKILLUPGRADE{"SERVER_SKILL_SKILLUPGRADE"};
inline constexpr Notification<> SERVER_SKILL_SKILLPOINT_RESET{"SERVER_SKILL_SKILLPOINT_RESET"};
inline constexpr Notification<> SERVER_SKILL_SKILLITEMPOINT_UPDATE{"SERVER_SKILL_SKILLITEMPOINT_UPDATE"};
inline constexpr Notification<> SERVER_SKILL_SECRETUPGRADE{"SERVER_SKILL_SECRETUPGRADE"};
inline constexpr Notification<> SERVER_SKILL_SECRETBREAK{"SERVER_SKILL_SECRETBREAK"};
inline constexpr Notification<> SERVER_SKILL_SECRETADVANCED{"SERVER_SKILL_SECRETADVANCED"};
inline constexpr Notification<> SERVER_SKILL_SECRETDISMANTLE{"SERVER_SKILL_SECRETDISMANTLE"};
inline constexpr Notification<> SHOW_MARTIALART_TIP_VIEW{"SHOW_MARTIALART_TIP_VIEW"};
inline constexpr Notification<> SHOW_WUXUEREPLACE_VIEW{"SHOW_WUXUEREPLACE_VIEW"};

}  // namespace G::NotificationConstant
