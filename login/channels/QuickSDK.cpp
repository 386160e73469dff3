/*
 * Names the JSON keys of the aggregator's records. One Fields method serves both directions:
 * UserInfo is read from a report, while the role and the order are written for calls.
 */
#include "login/channels/QuickSDK.h"

namespace G {

// The quoted names are the keys in the text, so renaming a member is free but renaming a key
// breaks the exchange with the host.
void QuickSDK::UserInfo::Fields(engine::JsonFields& f) {
  f("uid", uid);
  f("userName", userName);
  f("token", token);
}

void QuickSDK::GameRoleInfo::Fields(engine::JsonFields& f) {
  f("serverName", serverName);
  f("serverID", serverID);
  f("gameRoleName", gameRoleName);
  f("gameRoleID", gameRoleID);
  f("gameRoleBalance", gameRoleBalance);
  f("vipLevel", vipLevel);
  f("gameRoleLevel", gameRoleLevel);
  f("partyName", partyName);
  f("roleCreateTime", roleCreateTime);
}

void QuickSDK::OrderInfo::Fields(engine::JsonFields& f) {
  f("goodsID", goodsID);
  f("goodsName", goodsName);
  f("goodsDesc", goodsDesc);
  f("cpOrderID", cpOrderID);
  f("extrasParams", extrasParams);
  f("amount", amount);
  f("price", price);
  f("count", count);
}

}  // namespace G
