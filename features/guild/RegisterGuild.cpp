#include "engine/Engine.h"
#include "features/guild/GangJoinProxy.h"
#include "features/guild/GangMemberProxy.h"
#include "features/guild/GangMessageProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/NewGangProxy.h"
#include "features/guild/widgets/GangEntries.h"
#include "features/guild/widgets/GangRows.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "pending/GangTreasureProxy.h"

namespace G {

void RegisterGuild() {
  Provide<GangJoinProxy>();
  Provide<GangMemberProxy>();
  Provide<GangMessageProxy>();
  Provide<GangPowerProxy>();
  Provide<GangProxy>();
  Provide<GangTreasureProxy>();
  Provide<NewGangProxy>();

  engine::Register<GangApplicationInfo>("GangApplicationInfo");
  engine::Register<GangBuildingInfo>("GangBuildingInfo");
  engine::Register<GangFuLiInfo>("GangFuLiInfo");
  engine::Register<GangFuLiInfos>("GangFuLiInfos");
  engine::Register<GangHanHuaInfo>("GangHanHuaInfo");
  engine::Register<GangJoinInfo>("GangJoinInfo");
  engine::Register<GangMemberInfo>("GangMemberInfo");
  engine::Register<GangMemberXiangXiInfo>("GangMemberXiangXiInfo");
  engine::Register<GangZhiWeiInfo>("GangZhiWeiInfo");

  CommandManager::Bind(ProtocolOut::CMD_GUILD_RECEIVE_JOIN_INVITATION,
                       &Message::GangMessage::GuildReceiveJoinInvitation);
  CommandManager::Bind(ProtocolOut::CMD_ACTIVITY_EXTRA_AWARD_INFO, &Message::GangActivityMessage::GetBonFireData);

  RedPointChecker::Add(RedPointType::GANG_INFO_BUILDING_LEVELUP, [] { return GangProxy::Instance()->isUpgrade(); });
  RedPointChecker::Add(RedPointType::GANG_MEMBER_APPLY_FOR_JOIN, [] {
    return GangPowerProxy::Instance().HavePowerHero(GangPowerProxy::POWER_MANAGE_APPLY) &&
           GangMemberProxy::Instance().applyCount > 0;
  });
  RedPointChecker::Add(RedPointType::GANG_SKILL, [] { return GangProxy::Instance()->IsRedPointSkill(); });
  RedPointChecker::Add(RedPointType::GANG_BOX, [] { return GangTreasureProxy::Instance().IsHaveBox; });
  RedPointChecker::Add(RedPointType::GANG_FIRST_JOIN, &GangProxy::IsRedPointFirstJoinReward);
}

}  // namespace G
