/*
 * Sends the player's guild requests and receives the replies about donations, stones, inner force,
 * guild bosses and invitations. Replies bound through PassOn are tied directly to a notification,
 * while those with a handler of their own are mostly stored first and announced after, so that
 * views find the new data. What belongs to one boss fight is dropped as a whole by ForgetFight, on
 * joining a fight and on Reset. An accepted invitation is remembered until CallAcceptInvitation
 * settles it.
 */
#include "features/guild/NewGangProxy.h"

#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "config/define/ChatType.h"
#include "config/records/GuildBossPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/OwnNotes.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/quests/QuestNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Guild.h"
#include "util/IdNumberVo.h"
#include "util/RunDown.h"
#include "util/TimerMgr.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

void NewGangProxy::Init() {
  namespace N = NotificationConstant;
  // Each of these pairs one notification with one message type, and the two must fit, as the reply
  // itself is what listeners get.
  On(&NewGangProxy::PassOn<N::GET_DONOTE_RECORD, msg::S2CGetDonoteRecord>);
  On(&NewGangProxy::PassOn<N::GET_GUILDHELP_LIST, msg::S2CGetGuildHelpList>);
  On(&NewGangProxy::PassOn<N::GET_STONEROOM_LIST, msg::S2CGetStoneRoomListMsg>);
  On(&NewGangProxy::PassOn<N::GET_STONEFRAG_LIST, msg::S2CGetStoneFragListMsg>);
  On(&NewGangProxy::PassOn<N::REQ_STONE_FRAG, msg::S2CReqStoneFrag>);
  On(&NewGangProxy::PassOn<N::GET_DONOR_RECORD, msg::S2CGetDonorRecord>);
  On(&NewGangProxy::PassOn<N::GUILDHELP_DONOR_FRAG, msg::S2CDonorFrag>);
  On(&NewGangProxy::OnForceInfo);
  On(&NewGangProxy::OnBuildRedDot);
  On(&NewGangProxy::OnBossInfo);
  On(&NewGangProxy::OnBossSelect);
  On(&NewGangProxy::OnBossInspire);
  On(&NewGangProxy::OnDamageRank);
  On(&NewGangProxy::OnBossEndTime);
  On(&NewGangProxy::OnInvitation);
  DataModelManager::RegisterDataModel(this);
}

void NewGangProxy::Reset() {
  inernalForceInfo = nullptr;
  guildBossInfo = nullptr;
  guildBossSelect = nullptr;
  checkBossId = accepted_ = 0;
  ForgetFight();
}

void NewGangProxy::ForgetFight() {
  guildBossInspire = nullptr;
  // The list object is emptied rather than replaced, so anyone who holds it sees the change. It
  // must therefore never be null.
  guildBossDamageRankList->clear();
  myguildBossDamageRank = nullptr;
  guildEndTimer = boxEndTimer = boxTimes = boxNum = 0;
  // The timers go together with the times above, or they would go on counting for a fight that has
  // been forgotten.
  TimerMgr::Instance()->RemoveTimer(kEndTimer);
  TimerMgr::Instance()->RemoveTimer(kBoxTimer);
}

void NewGangProxy::SendDonote(int type) { Send(msg::C2SDonote{.type = type}); }

void NewGangProxy::SendGetDonoteRecord() { Send(msg::C2SGetDonoteRecord{}); }

// This is the same request as GuildDonateProxy::ReqC2SGuildDonateList, and the reply is handled by
// that proxy.
void NewGangProxy::SendGetDonoteList() { Send(msg::C2SGuildDonateList{}); }

void NewGangProxy::SendC2SGetInernalForceInfo() { Send(msg::C2SGetInernalForceInfo{}); }

void NewGangProxy::SendStudyInternalForce(int type) { Send(msg::C2SGuildSkillUp{.type = type}); }

void NewGangProxy::SendGetGuildHelpList() { Send(msg::C2SGetGuildHelpList{}); }

void NewGangProxy::SendGetStoneRoomListMsg() { Send(msg::C2SGetStoneRoomListMsg{}); }

void NewGangProxy::SendGetStoneFragListMsg(int stoneId) { Send(msg::C2SGetStoneFragListMsg{.stoneId = stoneId}); }

void NewGangProxy::SendReqStoneFrag(int stoneId, int fragId) {
  Send(msg::C2SReqStoneFrag{.stoneId = stoneId, .fragId = fragId});
}

void NewGangProxy::SendGetDonorRecord() { Send(msg::C2SGetDonorRecord{}); }

void NewGangProxy::SendDonorFrag(std::int64_t id) { Send(msg::C2SDonorFrag{.id = id}); }

Rows<GuildBossPo> NewGangProxy::guildBossPos() { return All<GuildBossPo>(); }

void NewGangProxy::SendC2SGuildBossInfo() { Send(msg::C2SGuildBossInfo{}); }

void NewGangProxy::SendC2SGuildBossJoinIn() {
  // Forgetting comes before the request, so that nothing the server sends about the new fight is
  // wiped.
  Instance().ForgetFight();
  Send(msg::C2SGuildBossJoinIn{});
}

void NewGangProxy::SendC2SGuildBossSelect(int guildBossId) {
  Send(msg::C2SGuildBossSelect{.guildBossId = guildBossId});
}

void NewGangProxy::SendC2SGuildBossInspire() { Send(msg::C2SGuildBossInspire{}); }

bool NewGangProxy::InGuildBossScene() {
  const auto scene = SceneController::curScenePo;
  // Without a current scene the answer is no, which spares callers the null check.
  return scene && scene->subType == SceneSubType::GuildBoss;
}

bool NewGangProxy::IsGuildBoss(Row<NewMonsterPo> monsterPo) {
  if (!InGuildBossScene()) return false;
  const auto bosses = guildBossPos();
  return std::any_of(bosses.begin(), bosses.end(),
                     [&](auto boss) { return boss->monsterId == monsterPo->id && boss != bosses.back(); });
}

void NewGangProxy::BossAppear() {
  const std::string speaker = KLocalization::GetLocalString(21800901).Text();
  // The key is the Chinese text itself, not a number; it says that the next boss will appear in 3
  // seconds.
  const std::string warning = KLocalization::GetLocalString("3秒后将出现下一个首领").Text();
  SendMessage(warning);
  // The warning just written to the system channel is also shown by the horn, with the speaker's
  // name.
  SendNotification(NotificationConstant::HORN_UI_SHOW,
                   New<IdValueVO<std::string, std::string, bool>>(speaker, warning, true));
  SendNotification(NotificationConstant::OPEN_BOSS_COMING);
}

void NewGangProxy::SendMessage(const std::string& text) {
  ChatProxy::Instance()->receiveNotice(ChatType::CHAT_TYPE_CHANNEL_SYSTEM, text);
}

void NewGangProxy::ReqC2SInviteJoinGuild(std::int64_t joinRoleId) {
  Send(msg::C2SInviteJoinGuild{.joinRoleId = joinRoleId});
}

void NewGangProxy::ReqC2SAcceptInviteJoinGuild(std::int64_t inviteRoleId, int guildId) {
  // The guild is noted before the request leaves, so that CallAcceptInvitation can tell this
  // joining from one that the player didn't start by an invitation.
  accepted_ = guildId;
  Send(msg::C2SAcceptInviteJoinGuild{.inviteRoleId = inviteRoleId, .guildId = guildId});
}

void NewGangProxy::CallAcceptInvitation(int guildId) {
  // The exchange clears the note whether or not it matches. After accepting guild 7, a call with 7
  // opens the window once and a second finds nothing, while a call with 8 drops the note without
  // opening it.
  if (std::exchange(accepted_, 0) == guildId) SendNotification(NotificationConstant::GANG_VIEW_OPEN_GANG_UI);
}

void NewGangProxy::OnForceInfo(const Ptr<msg::S2CGetInernalForceInfo>& reply) {
  inernalForceInfo = reply;
  SendNotification(NotificationConstant::GET_INERNAL_FORCEINFO);
}

void NewGangProxy::OnBuildRedDot(const Ptr<msg::S2CGuildBuildRedDot>& dots) {
  // GangProxy keeps the dots, and they must be in place before the two red points are updated and
  // listeners are told.
  GangProxy::Instance()->buildRedDot = dots;
  RedPointMgr::UpdatePoint(RedPointType::GANG_INFO_BUILDING_LEVELUP);
  RedPointMgr::UpdatePoint(RedPointType::GANG_SKILL);
  SendNotification(NotificationConstant::REFRESH_GUILD_BUILDING_RED_POINT);
}

void NewGangProxy::OnBossInfo(const Ptr<msg::S2CGuildBossInfo>& reply) {
  guildBossInfo = reply;
  SendNotification(NotificationConstant::GANG_BOSS_RECORD);
}

void NewGangProxy::OnBossSelect(const Ptr<msg::S2CGuildBossSelect>& reply) {
  guildBossSelect = reply;
  SendNotification(NotificationConstant::GANG_LINGZHU_BOSS_POPUP);
}

void NewGangProxy::OnBossInspire(const Ptr<msg::S2CGuildBossInspire>& reply) {
  guildBossInspire = reply;
  SendNotification(NotificationConstant::GANG_INSPIRE_REFRESH);
}

void NewGangProxy::OnDamageRank(const msg::S2CGuildBossDamageRank& ranking) {
  guildBossDamageRankList->clear();
  // Each row is copied into an object of its own, because the message is only borrowed for the
  // length of this call.
  for (const auto& row : ranking.guildBossDamage) guildBossDamageRankList->push_back(New<msg::GuildBossDamage>(row));
  myguildBossDamageRank = ranking.selfGuildBossDamage;
  SendNotification(NotificationConstant::GANG_BOSS_RANK_UPDATE);
}

// The server leaves out what hasn't changed, but always tells the boxes.
void NewGangProxy::OnBossEndTime(const msg::S2CGuildBossEndTime& times) {
  // Zero stands for a value left out, so the old one is kept: an end time of 500 followed by 0
  // stays 500.
  if (times.endTime > 0) guildEndTimer = times.endTime;
  if (times.lastTreasureTime > 0) boxEndTimer = times.lastTreasureTime;
  if (times.treasureFreshNum > 0) boxTimes = times.treasureFreshNum;
  // There is no such test here, as 0 really means that no boxes are left.
  boxNum = times.treasureNum;
  RunDown(kEndTimer, guildEndTimer);
  RunDown(kBoxTimer, boxEndTimer);
  // boxTimes may come from an earlier message, so once it has been told, later messages without it
  // still refresh the boxes.
  if (boxTimes > 0) SendNotification(NotificationConstant::GANG_BOXNUM_UPFATE);
}

void NewGangProxy::OnInvitation(const msg::S2CInviteJoinGuild& invitation) {
  // The lambda holds its own copy of the invitation, since the player may answer long after this
  // handler has returned. Nothing is sent to the server until the callback runs.
  GangProxy::ShowInvitation(
      invitation.inviteRoleName.Text(), invitation.guildName.Text(), "399F39FF",
      [this, invitation] { ReqC2SAcceptInviteJoinGuild(invitation.inviteRoleId, invitation.guildId); });
}

}  // namespace G
