/*
 * Runs the player's way into and out of a guild, and the invitations, member lookups and red
 * points around it. Membership is held in two places: the guild id and name in the role's data,
 * and the fuller record in gangVO. Joining writes the role's data first and then refreshes what
 * the hero shows; leaving clears the role's data, the record and the related proxies. An accepted
 * invitation is remembered here until the server's result arrives, and then takes the same path as
 * any other join.
 */
#include "features/guild/GangProxy.h"

#include "config/KLocalization.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/ShownName.h"
#include "features/circle/RedEnvelopeProxy.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/guild/GangMemberProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/OwnNotes.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/EmberFacade.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/Request.h"
#include "net/messages/Guild.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/CUtils.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneController.h"

namespace G {

static BoxSpec GangPrompt(const Str& text, std::function<void()> ok) {
  return OkCancelBox(KLocalization::GetLocalString(25880004), text, std::move(ok));
}

GangProxy::GangProxy() : ModelProxy("GangProxy"), buildRedDot(New<msg::S2CGuildBuildRedDot>()) {}

Ref<GangProxy> GangProxy::Instance() { return EmberFacade::Proxy<GangProxy>(); }

void GangProxy::Reset() {
  gangVO = nullptr;
  gangMemberList.clear();
  buildRedDot = New<msg::S2CGuildBuildRedDot>();
}

// Both parts are needed: the role's id can be set while the record is still absent. Callers that
// go on to read gangVO rely on this check rather than on IsJoinGuild.
bool GangProxy::haveGuild() { return MyRole().guildId > 0 && Instance()->gangVO; }

bool GangProxy::IsJoinGuild() { return MyRole().guildId != 0; }

// Among those around the hero, it tells friends from foes.
static void ShowNewGuild() {
  const auto hero = SceneController::CurrentHero();
  // Without a hero in the scene there is nothing to redraw; the role's data has already been
  // changed by the caller.
  if (!hero) return;
  hero->characterVo->guildId = static_cast<int>(MyRole().guildId);
  hero->characterVo->guildName = ShownName(MyRole().guild);
  CharacterMgr::resetRolesInfoBar();
  CharacterWrap::RefreshAllIdentityType();
}

// A guild id that isn't positive or an empty name leaves the role's present value as it is, so
// this can't be used to clear a guild; QuitGang does that.
void GangProxy::ResponseGuildCreateBrocast(std::int64_t guildId, const std::string& guildName) {
  if (guildId > 0) MyRole().guildId = guildId;
  if (!guildName.empty()) MyRole().guild = guildName;
  ShowNewGuild();
  RefreshAllOfRedPoint();
}

// The role's data is cleared first because the steps below read it: the invitation's condition
// asks IsJoinGuild, and ShowNewGuild copies the id and name to the hero. With the old id in place,
// the condition would be false and the hero would keep showing the former guild.
void GangProxy::QuitGang(const Str& prompt) {
  MyRole().guild.clear();
  MyRole().guildId = 0;
  BoxSpec box = GangPrompt(prompt, [] { SendNotification(NotificationConstant::GANG_VIEW_OPEN_CREATE_UI); });
  box.layerOption = CanvasLayerOption::System;
  InvitationProxy::Instance()->Ask(InvitationKind::NewGuild, box, [] { return !IsJoinGuild(); });
  ShowNewGuild();
  gangVO = nullptr;
  GangMemberProxy::Instance().ClearMemberList();
  GangMemberProxy::Instance().ClearApplyList();
  GangPowerProxy::Instance().ClearDic();
  GangPowerProxy::Instance().SetHero(0, 0);
  // Sent after the clearing, so a listener that looks up the record, the member lists or the
  // powers finds none of the old guild's data.
  SendNotification(NotificationConstant::GANG_VIEW_CLOSE_GANG_UI);
  SendNotification(NotificationConstant::GANG_VIEW_REFRESH_RED_POINT_DATA);
  RedEnvelopeProxy::Instance()->ForgetGuild();
  SendNotification(NotificationConstant::GANG_WARS_PRELIMINARY_OPEN_OR_CLOSE, false);
}

void GangProxy::SelfQuitGang() { QuitGang(KLocalization::GetLocalString(22500039)); }

void GangProxy::IsKickOffGang() { QuitGang(KLocalization::GetLocalString(22500040)); }

void GangProxy::GangDiss() { QuitGang(KLocalization::GetLocalString(22500041)); }

void GangProxy::GuildInviteJoin(std::int64_t guildId, std::int64_t roleId) {
  Request(ProtocolIn::CMD_GUILD_INVITE_JOIN, guildId, roleId);
}

void GangProxy::ResponseGuildReceiveJoinInvitation(std::int64_t guildId, const std::string& roleName, std::int64_t code,
                                                   const std::string& guildName) {
  // The strings arrive by reference and may be gone by the time the player answers, so the lambda
  // holds copies of them, with the code that the server wants back.
  ShowInvitation(roleName, guildName, "00ff00", [=, this] { GuildAcceptJoinInvitation(guildName, guildId, code); });
}

void GangProxy::GuildAcceptJoinInvitation(const std::string& guildName, std::int64_t guildId, std::int64_t code) {
  // Stored before the request goes out, since the reply carries just a result and doesn't say
  // which guild it is about.
  curGuildName = guildName;
  curGuildId = guildId;
  Request(ProtocolIn::CMD_GUILD_ACCEPT_JOIN_INVITATION, guildId, code);
}

void GangProxy::ResponseGuildAcceptJoinInvitation(int result) {
  if (result == kRefused) return Tip(22500037);
  if (result != kDone) return;
  // The exchanges take the remembered guild and blank it in one go. A second kDone reply then
  // finds kNoGuild, which is -1, and shows the tip without joining again.
  if (curGuildId >= 0) ResponseGuildCreateBrocast(std::exchange(curGuildId, kNoGuild), std::exchange(curGuildName, {}));
  Tip(22500038);
}

void GangProxy::ShowInvitation(std::string_view roleName, std::string_view guildName, std::string_view nameColor,
                               std::function<void()> accept) {
  // An invitation from a blacklisted role is dropped silently; the inviter gets no answer from
  // here.
  if (FriendFunctionProxy::Instance()->IsBlacklisted(roleName)) return;
  const Str question =
      Format(KLocalization::GetLocalString(22500036), ColorUtil::ColorText(nameColor, ShownName(roleName)),
             ColorUtil::ColorText(nameColor, ShownName(guildName)));
  // Another one that waits can't be taken any more, too.
  const auto join = [accept = std::move(accept)] {
    InvitationProxy::Instance()->Withdraw(InvitationKind::Guild);
    accept();
  };
  // The condition ties the question to a player without a guild, as one who has joined meanwhile
  // can't accept it.
  InvitationProxy::Instance()->Ask(InvitationKind::Guild, GangPrompt(question, join), [] { return !IsJoinGuild(); });
}

std::vector<std::string> GangProxy::GetRamdomGangMemberName(int num) const {
  std::vector<std::string> names;
  for (const auto& member : gangMemberList) names.push_back(member->name);
  // Works on a copy of the names, so gangMemberList keeps the player's own entry. The match is by
  // name, not by role id.
  std::erase(names, MyRole().name());
  return CUtils::NextTArray(names, num);
}

Ptr<GangMemberVO> GangProxy::IsHaveMemberVO(std::vector<Ptr<GangMemberVO>>& list, std::int64_t roleId) {
  const auto member = FirstWhere(list, [&](const auto& listed) { return listed->roleId == roleId; });
  // The appended member doesn't get the role id here. The caller has to fill it in, or the next
  // search for that role won't find it.
  return member ? member : list.emplace_back(New<GangMemberVO>());
}

void GangProxy::GuildActivityGetReward(int activityId) { Request(ProtocolIn::CMD_ACTIVITY_EXTRA_AWARD, activityId); }

void GangProxy::addGangRedPointIdList(int id) {
  // Keeps an activity from being listed twice when it is reported open again.
  if (std::ranges::count(gangRedPointIdList, id) == 0) gangRedPointIdList.push_back(id);
}

void GangProxy::RefreshAllOfRedPoint() {
  using Point = RedPointType;
  for (const int point : {Point::GANG_INFO_BUILDING_LEVELUP, Point::GANG_MEMBER_APPLY_FOR_JOIN,
                          Point::GANG_MEMBER_LEAVE, Point::GANG_SKILL, Point::GANG_RED_PECKET, Point::GANG_BOX,
                          Point::GANG_DONATE, Point::GANG_FIRST_JOIN, Point::GANG_TASK, Point::GANG_BATTLE}) {
    RedPointMgr::UpdatePoint(point);
  }
}

// Needs no null check, as the constructor and Reset both put a fresh object in buildRedDot.
bool GangProxy::IsRedPointGuildTreasure() const { return IsJoinGuild() && buildRedDot->build3BoxNum > 0; }

void GangProxy::GuildBuilding(std::int64_t guildId, int buildingId) {
  Request(ProtocolIn::CMD_GUILD_BUILDING, guildId, buildingId);
}

void GangProxy::ResponseGuildBuilding(int result) {
  // Any other result is passed over without a tip. On success the guild's level isn't changed
  // here; listeners are told and the red point is worked out again.
  if (result != kDone) return;
  DebugUtil::log("升级成功！！！！！！！！！！！！", DebugUtil::INFO);
  SendNotification(NotificationConstant::GANG_VIEW_BUILDING_LEVELUP_SUCCESSED);
  RedPointMgr::UpdatePoint(RedPointType::GANG_INFO_BUILDING_LEVELUP);
}

}  // namespace G
