/*
 * Works out how the player stands to another role and turns that into the ordered entries of the
 * action menu. Of gathers the facts from the guild, team, duel and scene proxies, and the place
 * where the role was picked decides which of them count. OperaList then joins the entries from the
 * stored values, part by part. The target's status has to be current before Of runs, since it is
 * copied.
 */
#include "features/friends/menu/RoleOperationVO.h"

#include "config/define/RoleType.h"
#include "features/guild/GangMemberProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/pvp/CompeteProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamSVO.h"
#include "world/characters/Character.h"
#include "world/characters/CharacterVo.h"
#include "world/scene/SceneController.h"

namespace G {

RoleOperationVO RoleOperationVO::Of(const FriendVO& target, std::string_view source) {
  RoleOperationVO vo;
  vo.friendSource = {target.status, target.id};
  // Picked from the guild's list, the role is judged by rank and rights. From anywhere else the
  // question is whether one of the two could join the other's guild.
  vo.gang = source == "gang" ? GangOfMember(target.id) : GangOfStranger(target);
  vo.inScene = source == "Scene";
  vo.inDuelArea = CompeteProxy::isInCompeteArea();
  vo.team = TeamOf(target.id, source);
  if (source == "group") {
    const auto group = TeamProxy::Instance()->GetMyGroup();
    // Replaces the result of TeamOf, so a role picked from the group gets no team entries. The
    // group entries need the player to lead the group and the role to belong to it.
    vo.team = Team::None;
    vo.inMyGroup = group && group->IsCaptainOfTeam() && group->HasMemberRoleID(target.id);
  }
  if (const auto scene = SceneController::Instance()) {
    const auto character = scene->getCharacterByRoleId(target.id);
    // A robot is recognised by its character in the current scene; a role that isn't found there
    // counts as no robot.
    vo.isRobot = character && character->characterVo->type == RoleType::ROBOT;
  }
  return vo;
}

RoleOperationVO::Team RoleOperationVO::TeamOf(std::int64_t roleId, std::string_view source) {
  // Teams are looked at in detail just for roles picked from the team list; from elsewhere the
  // entry is an invitation.
  if (source != "team") return Team::Invite;
  const auto teams = TeamProxy::Instance();
  const auto mine = teams->GetMyTeam();
  // Here -1 means that the role has no team. For a player without a team, a role in team 7 gives
  // Other, an application, and one with -1 gives Invite.
  if (!mine) return teams->QueryRoleTeamID(roleId) == -1 ? Team::Invite : Team::Other;
  if (mine->IsCaptainOfTeam()) return mine->HasMemberRoleID(roleId) ? Team::MyMember : Team::Invite;
  const auto captain = mine->GetCaptainMember();
  return captain && captain->RoleID == roleId ? Team::MyCaptain : Team::Invite;
}

std::optional<bool> RoleOperationVO::Outranks(std::int64_t roleId) {
  const auto member = GangMemberProxy::Instance().dicGangMembers.Find(roleId);
  if (!member) return {};
  // A smaller number is a higher rank: position 2 stands above 3, and 3 doesn't stand above
  // another 3.
  return GangPowerProxy::Instance().heroPosition < (*member)->position;
}

OperaGangSource RoleOperationVO::GangOfMember(std::int64_t roleId) {
  using enum OperaGangSource;
  // Compares with true so that both false and an unknown member end here: an equal, a superior and
  // a role missing from the list get no entries.
  if (Outranks(roleId) != true) return Null;
  const auto& rights = GangPowerProxy::Instance();
  const bool kicks = rights.HavePowerHero(GangPowerProxy::POWER_KICK_MEMBER);
  if (rights.HavePowerHero(GangPowerProxy::POWER_SET_POSITION)) return kicks ? KickPosition : OnlyPosition;
  return kicks ? OnlyKick : Null;
}

OperaGangSource RoleOperationVO::GangOfStranger(const FriendVO& target) {
  using enum OperaGangSource;
  // A guildId of 0 or less means no guild. An application needs the player to have none and the
  // role to have one; an invitation needs the reverse and the right to manage applications.
  if (MyRole().guildId <= 0) return target.guildId > 0 ? CanApply : Null;
  const bool invites = GangPowerProxy::Instance().HavePowerHero(GangPowerProxy::POWER_MANAGE_APPLY);
  return invites && target.guildId <= 0 ? CanManageApply : Null;
}

// The order of the calls is the order in the menu. A stranger picked in the scene, with no guild
// on either side and outside the duel area, gets ChaKanZhuangBei, FaSongXiaoXi, JiaWeiHaoYou,
// JiaRuHeiMingDan, YaoQingZuDui.
std::vector<OperationType> RoleOperationVO::OperaList() const {
  using enum OperationType;
  // A robot can at most be put out of the team by its captain; the common first entry is left out
  // too.
  if (isRobot) return team == Team::MyMember ? Operations{QingLiDuiWu} : Operations{};
  Operations list{ChaKanZhuangBei};
  const auto add = [&list](const Operations& more) { list.insert(list.end(), more.begin(), more.end()); };
  if (inScene) add({FaSongXiaoXi});
  add(FriendOperations());
  // Somebody on the blacklist gets no team entries, but the guild entries still follow.
  if (friendSource.FriendSourceType() != OperationSource::Black) add(TeamOperations());
  add(GangOperations());
  if (married) add({FuQiChuanSong});
  if (inMyGroup) add({QingLiTuanDui, ZhuanRangTuanZhang});
  if (inDuelArea) add({ZhengJiangCompete});
  return list;
}

RoleOperationVO::Operations RoleOperationVO::FriendOperations() const {
  using enum OperationType;
  switch (friendSource.FriendSourceType()) {
    case OperationSource::Friend:
      return {ZengSongLiWu, ShanChuHaoYou, GengGaiFenZu, JiaRuHeiMingDan};
    case OperationSource::FriendGroup:
      return {ZengSongLiWu, ShanChuHaoYou, GengGaiFenZu, JiaRuHeiMingDan, YiChuFenZu};
    case OperationSource::Black:
      return {JiaWeiHaoYou, ShanChuHeiMingDan};
    default:
      return {JiaWeiHaoYou, JiaRuHeiMingDan};
  }
}

RoleOperationVO::Operations RoleOperationVO::TeamOperations() const {
  using enum OperationType;
  switch (team) {
    case Team::Invite:
      return {YaoQingZuDui};
    case Team::MyMember:
      return {YaoQingGenSui, QingLiDuiWu, ZhuanRangDuiZhang};
    case Team::MyCaptain:
      return {GenSuiDuiZhang, ShenQingDuiZhang};
    case Team::Other:
      return {ShenQingRuDui};
    default:
      return {};
  }
}

RoleOperationVO::Operations RoleOperationVO::GangOperations() const {
  using enum OperationType;
  switch (gang) {
    case OperaGangSource::CanApply:
      return {ShenQingRuBang};
    case OperaGangSource::CanManageApply:
      return {YaoQingRuBang};
    case OperaGangSource::KickPosition:
      return {QingLiBangPai, SheZhiZhiWei};
    case OperaGangSource::OnlyKick:
      return {QingLiBangPai};
    case OperaGangSource::OnlyPosition:
      return {SheZhiZhiWei};
    default:
      return {};
  }
}

}  // namespace G
