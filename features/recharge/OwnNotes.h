/*
 * Defines notifications of the recharge features, each typed with the payload that goes with it;
 * `Notification<>` carries none. The message and view structs are only declared, which is enough
 * for a Ptr or Ref in the type and spares includers their headers. ProductDelivered is defined in
 * full because it travels by value.
 */
#pragma once

#include "framework/Notification.h"

namespace msg {
struct LimitGiftInfoMsg;
struct S2CWeekendMsg;
}  // namespace msg

namespace G {
struct ExcitingSelectGiftBaseVo;
struct RechargeBoxIcon;
struct firstRechargeVO;

// Built by RechargeProxy::orderNotify when the server reports a delivery. The id is that of the
// RechargePo row, not the product's key.
struct ProductDelivered {
  int id;
  bool isFirst;  // of its kind
};
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<> UPDATE_EVERYDAY_FIRSTRECHARGE_VIEW{"UPDATE_EVERYDAY_FIRSTRECHARGE_VIEW"};
// Sent by RechargeMessage::RechargedTemids after the last key has been added, so a listener finds
// rechargeList complete.
inline constexpr Notification<> RECHARGE_UPDATE{"RECHARGE_UPDATE"};
inline constexpr Notification<Ptr<firstRechargeVO>> FIRST_RECHARGE_SELECTDAY{"FIRST_RECHARGE_SELECTDAY"};
inline constexpr Notification<> UPDATE_VIP_EVERY_DAY_REWARD{"UPDATE_VIP_EVERY_DAY_REWARD"};
inline constexpr Notification<> UPDATE_VIP_FREE_REWARD{"UPDATE_VIP_FREE_REWARD"};
inline constexpr Notification<> UPDATE_DAOZHU_VIEW{"UPDATE_DAOZHU_VIEW"};
inline constexpr Notification<Ptr<msg::S2CWeekendMsg>> REF_WEEKGIFT_VIEW{"REF_WEEKGIFT_VIEW"};
inline constexpr Notification<Ptr<msg::LimitGiftInfoMsg>> GET_LIMITGIFT_TIPS{"GET_LIMITGIFT_TIPS"};
inline constexpr Notification<> UPDATE_LIMITGIFT_INFO{"UPDATE_LIMITGIFT_INFO"};
inline constexpr Notification<> UPDATE_NEWSERVER_RECHARGE_INFO{"UPDATE_NEWSERVER_RECHARGE_INFO"};
inline constexpr Notification<Ref<RechargeBoxIcon>> SHOW_NEWSERVER_RECHARGE_BOX{"SHOW_NEWSERVER_RECHARGE_BOX"};
inline constexpr Notification<Ref<SceneNode>> SHOW_VIP_TASK_VIEW{"SHOW_VIP_TASK_VIEW"};
inline constexpr Notification<> UPDATE_VIP_TASK_VIEW{"UPDATE_VIP_TASK_VIEW"};
// Both today proxies send this: one after a purchase has changed a count, the other after a new
// ranking. A fresh event state has no signal of its own, as it is followed by a request for the
// ranking.
inline constexpr Notification<> UPDATE_RECHARGE_TODAY_VIEW{"UPDATE_RECHARGE_TODAY_VIEW"};
inline constexpr Notification<> SHOW_RECHARGE_TODAY_RANK_LIST{"SHOW_RECHARGE_TODAY_RANK_LIST"};
// Goes out just before UPDATE_RECHARGE_TODAY_VIEW, from the same handler, once the new ranks are
// stored.
inline constexpr Notification<> UPDATE_RECHARGE_TODAY_RANK_LIST{"UPDATE_RECHARGE_TODAY_RANK_LIST"};
// Sent for a delivery even when no RechargePo row has its id, so a listener can't count on finding
// the product.
inline constexpr Notification<ProductDelivered> SHOW_RECHARGE_SUCCESS_VIEW{"SHOW_RECHARGE_SUCCESS_VIEW"};
inline constexpr Notification<Ptr<ExcitingSelectGiftBaseVo>> SHOW_OPTIONAL_GIFT_SELECT_VIEW{
    "SHOW_OPTIONAL_GIFT_SELECT_VIEW"};

// Nobody hears these yet.
inline constexpr Notification<> RECHARGEGIFT_UPDATE{"RECHARGEGIFT_UPDATE"};

// Nobody sends these yet.
inline constexpr Notification<> HIDE_EVERYDAY_FIRSTRECHARGE_VIEW{"HIDE_EVERYDAY_FIRSTRECHARGE_VIEW"};

// Nobody sends or hears these yet.
inline constexpr Notification<> SKIP_MOUTHCARDVIEW{"SKIP_MOUTHCARDVIEW"};
inline constexpr Notification<> RECHARGEGIFT_OPEN{"RECHARGEGIFT_OPEN"};
inline constexpr Notification<> OPEN_VIP{"OPEN_VIP"};
inline constexpr Notification<> FIRSTRECHARGE_CLOSE{"FIRSTRECHARGE_CLOSE"};
inline constexpr Notification<> MONTHCARDVIEWOPEN{"MONTHCARDVIEWOPEN"};
inline constexpr Notification<> MONTHCARDUPDATEGETSTATE{"MONTHCARDUPDATEGETSTATE"};
inline constexpr Notification<> MONTHCARDVIEWUPDATE{"MONTHCARDVIEWUPDATE"};
inline constexpr Notification<> MONTHCARDBUYVIEWOPEN{"MONTHCARDBUYVIEWOPEN"};
inline constexpr Notification<> SHOW_VIP_EXP_POTION{"SHOW_VIP_EXP_POTION"};
inline constexpr Notification<> HIDE_VIP_EXP_POTION{"HIDE_VIP_EXP_POTION"};
inline constexpr Notification<> HIDE_DAOZHU_VIEW{"HIDE_DAOZHU_VIEW"};
inline constexpr Notification<> SHOW_FIRST_RECHARGE_VIEW{"SHOW_FIRST_RECHARGE_VIEW"};
inline constexpr Notification<> HIDE_FIRST_RECHARGE_VIEW{"HIDE_FIRST_RECHARGE_VIEW"};
inline constexpr Notification<> FINISH_FIRST_RECHARGE{"FINISH_FIRST_RECHARGE"};
inline constexpr Notification<> SHOW_EVERY_DAY_RECHARGE{"SHOW_EVERY_DAY_RECHARGE"};
inline constexpr Notification<> REFRESH_GET_EVERY_DAY_GIFT{"REFRESH_GET_EVERY_DAY_GIFT"};

}  // namespace G::NotificationConstant
