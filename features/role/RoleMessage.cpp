/*
 * Reads the server's messages about the player's role from the byte stream and passes the results
 * on. Fields are read in wire order and stored in the role record first; notifications and red
 * point updates follow, so their receivers find the new values. The level reaches the client by
 * two ways, playerInfo and RoleLevelUpdated, and both use lastLevel to tell a real gain from a
 * repeat.
 */
#include "features/role/RoleMessage.h"

#include "config/records/ResourcePo.h"
#include "features/companions/CompanionNotes.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "framework/Facade.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "login/UserProxy.h"
#include "login/channels/HvsdkGameHandler.h"
#include "net/wire/MessageUtil.h"
#include "ui/helpers/CUtils.h"
#include "util/DebugUtil.h"
#include "util/IdNumberVo.h"
#include "util/host/TalkingDataUtil.h"
#include "world/characters/Hero.h"
#include "world/effects/EffectController.h"
#include "world/scene/SceneController.h"

namespace Message {

using G::ByteArray;
using G::MyRole;
using G::NoteSender;
using G::RedPointMgr;
using G::RedPointType;
using G::RoleInfoProxy;
using G::SceneController;
namespace NotificationConstant = G::NotificationConstant;

// The order of the reads is the message format, including the order of the pointers in the loops;
// moving one shifts every field after it.
void RoleMessage::playerInfo(ByteArray& command) {
  auto& role = MyRole();
  const std::int64_t id = command.ReadLong();
  // True when this role was already loaded, so the message is a refresh and not a first login or a
  // change of role.
  const bool plays = std::exchange(role.roleid, id) == id;
  const int before = role.level;
  role.userId = command.ReadVarint32();
  role.storedName = command.ReadString();
  for (int* field : {&role.gender, &role.clan, &role.camp}) *field = command.ReadByte();
  for (int* field : {&role.grade, &role.level, &role.title, &role.hp}) *field = command.ReadVarint32();
  role.exp = command.ReadLong();
  for (int* field : {&role.sceneuid, &role.x, &role.y, &role.z}) *field = command.ReadVarint32();
  // Two values that aren't kept, but they must be read so that guildId starts at the right byte.
  command.ReadVarint32();
  command.ReadVarint32();
  role.guildId = command.ReadLong();
  role.guild = command.ReadString();
  role.createDttm = command.ReadLong();
  // For a newly loaded role lastLevel equals level, so its first message isn't taken for a level
  // gain. A refresh from 20 to 22 keeps 20 here, which sends ROLE_ATTRIBUTE_UPDATE_LEVEL below
  // before lastLevel catches up.
  role.lastLevel = plays ? before : role.level;
  RedPointMgr::UpdatePoint(RedPointType::SPRINT_LEVEL);
  NoteSender::SendNotification(NotificationConstant::NOVICE_ROLE_LEVEL_UP, role.level);
  // A level that was gained without a line is told by nothing else.
  if (role.lastLevel != role.level)
    NoteSender::SendNotification(NotificationConstant::ROLE_ATTRIBUTE_UPDATE_LEVEL, role.level);
  role.lastLevel = role.level;
}

// The message is a count, then that many pairs of id and value. ROLE_ATTRIBUTE_UPDATE goes out
// once after the whole batch, so listeners don't see it half applied.
void RoleMessage::playerAttr(ByteArray& command) {
  const auto role = RoleInfoProxy::Instance();
  const auto hero = SceneController::CurrentHero();
  for (int left = command.ReadShort(); left > 0; --left) {
    const int id = command.ReadByte();
    const int value = command.ReadVarint32();
    role->SetAttriValue(id, value);
    // The hero in the scene has its own copy of the maximum health, which would otherwise keep the
    // old value.
    if (id == G::RoleAttributeType::ATTRIBUTE_TYPE_ZUIDAQIXUE && hero) hero->characterVo->batHpMax = value;
  }
  NoteSender::SendNotification(NotificationConstant::ROLE_ATTRIBUTE_UPDATE);
  // The flag at the end is optional, so the length is tested before reading it; without it no
  // change display is requested.
  if (command.Position() < command.Length() && command.ReadBool()) {
    NoteSender::SendNotification(NotificationConstant::SHOW_ROLE_ATTR_CHANGE);
  }
  NoteSender::SendNotification(NotificationConstant::ROLE_BASE_INFO_UPDATE, role->roleBaseInfo);
}

void RoleMessage::RoleLevelUpdated(ByteArray& command) {
  const int uid = command.ReadVarint32();
  const int level = command.ReadVarint32();
  if (uid != SceneController::curUid) return;
  const auto role = RoleInfoProxy::Instance()->roleBaseInfo;
  // This must be compared before the next line overwrites lastLevel. If playerInfo has already
  // brought level 21, lastLevel is 21 as well, and ReportLevelUp is skipped for the same level.
  const bool rose = role->lastLevel < level;
  role->lastLevel = std::exchange(role->level, level);

  NoteSender::SendNotification(NotificationConstant::PLAYER_LEVEL_UP_UI_SHOW, level);
  RedPointMgr::UpdatePoint(RedPointType::EXPTRIAL);
  RedPointMgr::UpdatePoint(RedPointType::ACTIVITY_NORMAL);
  PlayLevelUpEffect();
  NoteSender::SendNotification(NotificationConstant::ROLE_ATTRIBUTE_UPDATE_LEVEL, level);
  if (const auto account = G::Facade::Proxy<G::UserProxy>()->userPo) account->ChanageLv(role->roleid, level);
  if (rose) ReportLevelUp(level);
  NoteSender::SendNotification(NotificationConstant::UPDATE_TORVIN_REDPOINT);
  G::RoleWuXueSlotProxy::Instance().RefreshRedPoint();
  RedPointMgr::UpdatePoint(RedPointType::WUZHE);
}

void RoleMessage::PlayLevelUpEffect() {
  constexpr int kEffect = 150128;
  const auto hero = SceneController::CurrentHero();
  const auto effects = G::EffectController::Instance();
  const auto resource = G::Find<G::ResourcePo>(kEffect);
  if (!hero || !effects || !resource) return;
  if (hero->Node().Find(G::CUtils::GetInstantiateAfterName(resource->resName()))) return;  // still playing
  effects->playRoleEffect(kEffect, RefTo(&hero->Node()), true, 1, 0);
}

void RoleMessage::ReportLevelUp(int level) {
  NoteSender::SendNotification(NotificationConstant::GEM_SHOWREDPOINT, false);
  NoteSender::SendNotification(NotificationConstant::NOVICE_ROLE_LEVEL_UP, level);
  if (G::HvsdkGameHandler::Sdk) G::HvsdkGameHandler::Sdk->roleUpgrade();
  G::TalkingDataUtil::syncAccount(level);
}

void RoleMessage::RoleTotalPower(ByteArray& command) {
  const std::int64_t power = command.ReadLong();
  const std::int64_t before = std::exchange(MyRole().totalPower, power);
  RedPointMgr::UpdatePoint(RedPointType::SPRINT_POWER);
  RedPointMgr::UpdatePoint(RedPointType::MERGESERVER_POWER);
  // The two red points above are refreshed even for an unchanged value, but the change notes need
  // a real difference. From 1000 to 1200 they carry the pair 1000 and 1200, old value first.
  if (power == before) return;
  using Change = G::IdValueVO<std::int64_t, std::int64_t>;
  const auto change = New<Change>(Change{before, power});
  NoteSender::SendNotification(NotificationConstant::TOTAL_BATTLE_POWER_CHANGE, change);
  NoteSender::SendNotification(NotificationConstant::TOTAL_BATTLE_POWER_CHANGE_IN_CONDITION, change);
}

// For the player's own role the stored name changes and listeners are told. For another role only
// its node in the scene is renamed, and nothing happens if it isn't there.
void RoleMessage::RoleNameChange(ByteArray& command) {
  const std::int64_t roleId = command.ReadLong();
  const std::string name = command.ReadString();
  if (const auto role = RoleInfoProxy::Instance()->roleBaseInfo; role->roleid == roleId) {
    role->storedName = name;
    return NoteSender::SendNotification(NotificationConstant::ROLE_BASE_INFO_UPDATE, role);
  }
  const auto scene = SceneController::Instance();
  if (const auto other = scene ? scene->getCharacterByRoleId(roleId) : nullptr) other->Node().SetName(name);
}

void RoleMessage::legend(ByteArray& command) { MyRole().OverLegend = command.ReadVarint32(); }

void RoleMessage::SystemOptions(ByteArray& command) {
  G::DebugUtil::log("RoleCommand  SystemOptions", G::DebugUtil::INFO);
  G::MessageUtil::ReadIReadableList<G::IdNumberVo>(command);
}

void RoleMessage::RoleBattlePowerChangeInConditon(ByteArray& command) {
  command.ReadLong();
  command.ReadLong();
}

}  // namespace Message
