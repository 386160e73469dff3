/*
 * Defines notification constants that senders and listeners of the games share. The template
 * argument states what data goes along: an int, a pointer or nothing. Being inline, the constants
 * can stand in a header that many source files include and still be one object each.
 */
#pragma once

#include "framework/Notification.h"

namespace msg {
// Declared only, since naming a Ptr to it needs no full type here; a listener that reads the
// result must include the message's header.
struct S2CDoZhaocaijinbao;
}  // namespace msg

namespace G::NotificationConstant {

inline constexpr Notification<int> IMPERAIL_EXAMINATION_START{"IMPERAIL_EXAMINATION_START"};
inline constexpr Notification<int> IMPERAIL_EXAMINATION_UPDATE{"IMPERAIL_EXAMINATION_UPDATE"};
inline constexpr Notification<> IMPERAIL_EXAMINATION_CLOSE{"IMPERAIL_EXAMINATION_CLOSE"};
// QuestionnaireProxy sends it after lowering its flag, so a listener already finds IsShow false.
inline constexpr Notification<> WELFARE_QUESTIONNAIRECLOSE{"WELFARE_QUESTIONNAIRECLOSE"};
// Sent by LuckyRoundTableProxy::responseDraw once drawSlot is set. The slot is not part of the
// notification, so a listener reads it from the proxy.
inline constexpr Notification<> LUCKY_ROUND_TABLE_DRAW_AINM{"LUCKY_ROUND_TABLE_DRAW_AINM"};
inline constexpr Notification<> SHOW_APPRAISAL_VIEW{"SHOW_APPRAISAL_VIEW"};
inline constexpr Notification<> APPRAISAL_DRAW_READY{"APPRAISAL_DRAW_READY"};
inline constexpr Notification<> APPRAISAL_DRAW{"APPRAISAL_DRAW"};
inline constexpr Notification<> APPRAISAL_TAKE_REWARD{"APPRAISAL_TAKE_REWARD"};
inline constexpr Notification<> UPDATE_ZHAOCAIJINBAO_INFO{"UPDATE_ZHAOCAIJINBAO_INFO"};
inline constexpr Notification<> UPDATE_ZHAOCAIJINBAO_RECORD{"UPDATE_ZHAOCAIJINBAO_RECORD"};
// Carries the draw's result itself, where the two updates above carry nothing.
inline constexpr Notification<Ptr<msg::S2CDoZhaocaijinbao>> SHOW_LUCKDRAW_ZCJB{"SHOW_LUCKDRAW_ZCJB"};
inline constexpr Notification<> UPDATE_JINBAOSHENFU_STATUS{"UPDATE_JINBAOSHENFU_STATUS"};
inline constexpr Notification<Ref<SceneNode>> SHOW_WORDCOLLECT_VIEW{"SHOW_WORDCOLLECT_VIEW"};
inline constexpr Notification<> CLOSE_WORDCOLLECT_VIEW{"CLOSE_WORDCOLLECT_VIEW"};
inline constexpr Notification<> UPDATE_WORDCOLLECT_INFO{"UPDATE_WORDCOLLECT_INFO"};
inline constexpr Notification<> UPDATE_SS_FE_QD_ACTIVITY_MAP{"UPDATE_SS_FE_QD_ACTIVITY_MAP"};
inline constexpr Notification<> UPDATE_SS_FE_QD_ACTIVITY_BOSS{"UPDATE_SS_FE_QD_ACTIVITY_BOSS"};
inline constexpr Notification<> HIDE_SS_FE_QD_ACTIVITY{"HIDE_SS_FE_QD_ACTIVITY"};

// Nobody sends these yet.
inline constexpr Notification<> CLOSE_SMALL_GAME_VIEW{"CLOSE_SMALL_GAME_VIEW"};
inline constexpr Notification<> UPDATE_KILL_BAD_PERSON{"UPDATE_KILL_BAD_PERSON"};
inline constexpr Notification<> SHOW_FUDI_DONGTIAN{"SHOW_FUDI_DONGTIAN"};
inline constexpr Notification<> UPDATE_FUDI_DONGTIAN{"UPDATE_FUDI_DONGTIAN"};

// Nobody sends or hears these yet.
inline constexpr Notification<> IMPERAIL_EXAMCHOOSE_OPEN{"IMPERAIL_EXAMCHOOSE_OPEN"};
inline constexpr Notification<> IMPERAIL_EXAMCHOOSE_CHOOSE{"IMPERAIL_EXAMCHOOSE_CHOOSE"};
inline constexpr Notification<> LUCKY_ROUND_TABLE_END_OPEN{"OPEN_LUCKY_ROUND_TABLE_END_OPEN"};
inline constexpr Notification<> UPDATE_SS_FE_QD_ACTIVITY{"UPDATE_SS_FE_QD_ACTIVITY"};

}  // namespace G::NotificationConstant
