/*
 * Keeps a role's preferences in step with the server: SetValue changes the local copy and sends
 * the pair, while a received set replaces that copy.
 */
#include "features/role/RoleConfigProxy.h"

#include "net/messages/Role.h"

namespace G {

void RoleConfigProxy::Init() { On(&RoleConfigProxy::RecvS2CRoleConfig); }

void RoleConfigProxy::SetValue(RoleConfigKey key, int value) {
  Info.UpdateValue(key, value);
  ReqC2SRoleConfig(key, value);
}

void RoleConfigProxy::ReqC2SRoleConfig(RoleConfigKey key, int value) {
  Send(msg::C2SRoleConfig{.config = {{.key = static_cast<int>(key), .value = value}}});
}

void RoleConfigProxy::RecvS2CRoleConfig(const msg::S2CRoleConfig& recv) {
  // Only a message marked isClear is taken. Info then starts from its defaults, so a key that the
  // set lacks doesn't keep an old value.
  if (!recv.isClear) return;
  Info = {};
  for (const auto& pair : recv.config) Info.UpdateValue(static_cast<RoleConfigKey>(pair.key), pair.value);
}

}  // namespace G
