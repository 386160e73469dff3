/*
 * Passes guild messages between the server and the models that hold guild state. A login message
 * either enters a guild, filling the record, rights, applicant count, treasure and skills, or
 * leaves the one held. Later refreshes change single values: position, powers and applicants have
 * their own setters, and the rest goes to RefreshGangVo. Changed notices and declarations are only
 * announced at first; updateParam remembers them until RequestPramUpdate asks for the text.
 */
#include "features/guild/GangMessageProxy.h"

#include "config/helpers/ShownName.h"
#include "features/guild/GangMemberProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GangTreasureProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/NewGangProxy.h"
#include "features/guild/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Guild.h"
#include "ui/dialogs/PopTips.h"

namespace G {

void GangMessageProxy::Init() {
  On(&GangMessageProxy::ResponseS2CLoginGuild);
  On(&GangMessageProxy::ResponseS2CGuildRefreshType);
  On(&GangMessageProxy::ResponseS2CGuildRefresh);
  On(&GangMessageProxy::DetailSetGangVo);
  On(&GangMessageProxy::OnSkill);
  On(&GangMessageProxy::OnImpeached);
  DataModelManager::RegisterDataModel(this);
}

void GangMessageProxy::Reset() {
  ClearParam();
  _dicGuildSkillLevelByType.clear();  // a login names only the skills that its role has learnt
}

// A skill without an entry counts as level 0, and looking it up adds none.
int GangMessageProxy::GetGuildSkillLevel(int type) const {
  const auto skill = _dicGuildSkillLevelByType.find(type);
  return skill == _dicGuildSkillLevelByType.end() ? 0 : skill->second;
}

// Asks for each text announced since the last call and then forgets them, so a second call in a
// row sends nothing.
void GangMessageProxy::RequestPramUpdate() {
  for (const auto param : updateParam) SendC2SGuildRefresh(param);
  ClearParam();
}

void GangMessageProxy::SendC2SCreateGuild(const std::string& name, const std::string& declaration) {
  Send(msg::C2SCreateGuild{.guildName = name, .declaration = declaration});
}

void GangMessageProxy::SendC2SFindGuild() { Send(msg::C2SFindGuild{}); }

void GangMessageProxy::SendC2SGuildRefresh(msg::GuildParam param) { Send(msg::C2SGuildRefresh{.guildParam = param}); }

void GangMessageProxy::SendC2SEditGuildNotice(const std::string& notice) {
  Send(msg::C2SEditGuildNotice{.notice = notice});
}

void GangMessageProxy::SendC2SEditGuildDeclaration(const std::string& declaration) {
  Send(msg::C2SEditGuildDeclaration{.declaration = declaration});
}

void GangMessageProxy::ReqC2SGuildUpLv() { Send(msg::C2SGuildUpLv{}); }

void GangMessageProxy::SendC2SQuitGuild() { Send(msg::C2SQuitGuild{}); }

void GangMessageProxy::SendC2SGuildKickOff(std::int64_t roleId) { Send(msg::C2SGuildKickOff{.roleId = roleId}); }

void GangMessageProxy::SendC2SGuildImpeach() { Send(msg::C2SGuildImpeach{}); }

// Comes after a login and after each change of membership, the founding of a guild included.
void GangMessageProxy::ResponseS2CLoginGuild(const msg::S2CLoginGuild& login) {
  if (login.loginGuildMsg) return Enter(*login.loginGuildMsg);
  // A role that had no guild record skips this, so an ordinary login without a guild doesn't run
  // the steps for quitting.
  if (GangProxy::Instance()->gangVO) Leave();
}

// Only the two texts are fetched on demand; other kinds are ignored here. Three notice changes
// before the next RequestPramUpdate still lead to one request, since a kind is queued once.
void GangMessageProxy::ResponseS2CGuildRefreshType(const msg::S2CGuildRefreshType& change) {
  const auto param = change.guildParam;
  if (param != msg::GuildParam::NOTICE && param != msg::GuildParam::DECLARATION) return;
  if (std::ranges::count(updateParam, param) == 0) updateParam.push_back(param);
  SendNotification(NotificationConstant::UPDATE_GANG_INFO_CHECK_UPDATE);
}

// The first three kinds don't touch the guild record and are handled even without one. The others
// need it and are dropped if there is none. The pointed-to parts are read only under their own
// kind.
void GangMessageProxy::ResponseS2CGuildRefresh(const msg::S2CGuildRefresh& change) {
  switch (change.guildParam) {
    case msg::GuildParam::EDIT_TYPE:
      return SetPosition(*change.GuildMemberType);
    case msg::GuildParam::EDIT_POWERS:
      return SetPowers(*change.GuildTypePowers);
    case msg::GuildParam::APPLY_COUNT:
      return SetApplyCount(change.applyCount);
    default:
      if (const auto guild = GangProxy::Instance()->gangVO) RefreshGangVo(*guild, change);
  }
}

// Answers SendC2SFindGuild. The player may have left the guild since asking, in which case the
// reply is dropped. It carries no gold, so that value stays as it was.
void GangMessageProxy::DetailSetGangVo(const msg::S2CFindGuild& full) {
  const auto guild = GangProxy::Instance()->gangVO;
  if (!guild) return;
  guild->id = full.guildId;
  guild->building1Lv = full.guildLevel;
  guild->name = full.guildName.Text();
  guild->memberAmount = full.memberCount;
  guild->leaderName = full.roleName.Text();
  guild->notice = ShownWords(full.notice.Text());
  guild->declaration = ShownWords(full.declaration.Text());
  guild->downTime = full.downTime;
  guild->isDeputyTime = full.isDeputyTime;
  SendNotification(NotificationConstant::GANG_VIEW_REFRESH_INFO_BASE);
}

// A single change takes the same path as the list at login, which works because SetSkills merges.
void GangMessageProxy::OnSkill(const msg::S2CGuildSkillRefresh& change) { SetSkills({*change.guildSkillMsg}); }

// The message itself isn't read; the full details are asked for again to pick up what changed.
void GangMessageProxy::OnImpeached(const msg::S2CGuildImpeach&) {
  Tip(22200079);
  SendC2SFindGuild();
}

// Runs for a guild just joined and also for a repeated login to the same one, so the steps below
// must bear repeating.
void GangMessageProxy::Enter(const msg::LoginGuildMsg& guild) {
  const auto known = GangProxy::Instance()->gangVO;
  // Worked out before SetGangVo, which writes the new id into the same record that known points
  // to; afterwards the ids would be equal.
  const bool joins = !known || known->id != guild.guildId;
  NewGangProxy::Instance().CallAcceptInvitation(guild.guildId);
  GangProxy::ResponseGuildCreateBrocast(guild.guildId, guild.guildName.Text());
  // A login to the guild already held isn't announced as a new one.
  if (joins) {
    SendNotification(NotificationConstant::GANG_VIEW_CREATE_SUCCESSED);
    SendNotification(NotificationConstant::GANG_VIEW_REAL_CREATE_SUVVESSED);
  }
  SetGangVo(guild);
  // The rights are set before the applicant count, as the red point for applicants is refreshed
  // with the count and also whenever the powers change.
  GangPowerProxy::Instance().SetHero(guild.type, guild.powers);
  SetApplyCount(guild.applyCount);
  SendNotification(NotificationConstant::GANG_VIEW_BUILDING_LEVELUP_SUCCESSED);
  SendNotification(NotificationConstant::GANG_VIEW_REFRESH_INFO, true);
  GangTreasureProxy::Instance().SetHaveBox(guild.isOpenBox);
  SetSkills(guild.guildSkillMsg);
}

// Red points are refreshed last, after the treasure and guild state have been dealt with.
void GangMessageProxy::Leave() {
  GangTreasureProxy::Instance().Reset();
  GangProxy::Instance()->SelfQuitGang();
  GangProxy::RefreshAllOfRedPoint();
}

void GangMessageProxy::SetGangVo(const msg::LoginGuildMsg& guild) {
  // A reference to GangProxy's own pointer, so a new record is stored there. An existing one is
  // changed in place and stays valid for whoever holds it. Member count, leader and texts aren't
  // set here; they come with DetailSetGangVo.
  auto& record = GangProxy::Instance()->gangVO;
  if (!record) record = New<GangVO>();
  record->id = guild.guildId;
  record->name = guild.guildName.Text();
  record->building1Lv = guild.guildLevel;
  record->gold = guild.gold;
}

// Stores the value before notifying, so that listeners read the new one. Gold and level both
// refresh the red point for levelling up the building; the level also refreshes the one for
// skills.
void GangMessageProxy::RefreshGangVo(GangVO& guild, const msg::S2CGuildRefresh& change) {
  switch (change.guildParam) {
    case msg::GuildParam::GOLD:
      guild.gold = change.gold;
      SendNotification(NotificationConstant::GANG_VIEW_REFRESH_INFO_BASE);
      return RedPointMgr::UpdatePoint(RedPointType::GANG_INFO_BUILDING_LEVELUP);
    case msg::GuildParam::MEMBER_COUNT:
      guild.memberAmount = change.memberCount;
      return SendNotification(NotificationConstant::UPDATE_GANG_MEMBER_COUNT);
    case msg::GuildParam::IS_OPEN_BOX:
      // The box state belongs to GangTreasureProxy, not to the guild record. A change to false is
      // stored without announcing a treasure.
      GangTreasureProxy::Instance().SetHaveBox(change.isOpenBox);
      if (change.isOpenBox) SendNotification(NotificationConstant::GUILD_TREASURE_EARNED);
      return;
    case msg::GuildParam::GUILD_LV:
      guild.building1Lv = change.guildLv;
      RedPointMgr::UpdatePoint(RedPointType::GANG_INFO_BUILDING_LEVELUP);
      RedPointMgr::UpdatePoint(RedPointType::GANG_SKILL);
      SendNotification(NotificationConstant::GANG_VIEW_REFRESH_INFO_BASE);
      return SendNotification(NotificationConstant::GANG_VIEW_BUILDING_LEVELUP_SUCCESSED);
    case msg::GuildParam::NOTICE:
      // Goes through ShownWords, as the same text does in DetailSetGangVo.
      guild.notice = ShownWords(change.notice);
      return SendNotification(NotificationConstant::GANG_VIEW_REFRESH_INFO_BASE);
    case msg::GuildParam::DECLARATION:
      guild.declaration = ShownWords(change.declaration);
      return SendNotification(NotificationConstant::GANG_VIEW_REFRESH_INFO_BASE);
    default:
      return;
  }
}

// One change can take all three steps: the player's own position, the member record and a new
// leader.
void GangMessageProxy::SetPosition(const msg::GuildMemberType& change) {
  if (change.roleId == MyRole().roleid) {
    GangPowerProxy::Instance().heroPosition = change.type;
    SendNotification(NotificationConstant::GANG_VIEW_REFRESH_INFO_BASE);
  }
  // The role may be missing if the member list wasn't loaded. Both member lists share this record,
  // so they see the new position, but they aren't sorted again here.
  if (const auto* member = GangMemberProxy::Instance().dicGangMembers.Find(change.roleId)) {
    (*member)->position = change.type;
    SendNotification(NotificationConstant::GANG_VIEW_REFRESH_INFO_LIST_SIMPLE);
  }
  if (change.type == GangPosition::GANG_LEADER) SendC2SFindGuild();  // it alone names the leader
}

// Powers belong to a position, not to a role. If the player holds position 3, a change for
// position 4 is ignored.
void GangMessageProxy::SetPowers(const msg::GuildTypePowers& change) {
  auto& rights = GangPowerProxy::Instance();
  if (change.type != rights.heroPosition) return;
  rights.heroPower = change.powers;
  SendNotification(NotificationConstant::GANG_VIEW_REFRESH_INFO_BASE);
  // Both red points are refreshed because the powers have changed.
  RedPointMgr::UpdatePoint(RedPointType::GANG_INFO_BUILDING_LEVELUP);
  RedPointMgr::UpdatePoint(RedPointType::GANG_MEMBER_APPLY_FOR_JOIN);
}

// Stored before the notification so that listeners see the new count. GangMemberProxy also uses it
// to decide whether to ask for the applicant list.
void GangMessageProxy::SetApplyCount(int count) {
  GangMemberProxy::Instance().applyCount = count;
  SendNotification(NotificationConstant::GANG_APPLICANTS_CHANGED);
  RedPointMgr::UpdatePoint(RedPointType::GANG_MEMBER_APPLY_FOR_JOIN);
}

// Merges and removes nothing: with levels {1: 3, 2: 5}, a change of skill 2 to 6 gives {1: 3, 2:
// 6}. Levels of a former role therefore stay until Reset clears the map.
void GangMessageProxy::SetSkills(const std::vector<msg::GuildSkillMsg>& skills) {
  for (const auto& skill : skills) _dicGuildSkillLevelByType[skill.type] = skill.level;
  SendNotification(NotificationConstant::GET_INERNAL_FORCEINFO);
  RedPointMgr::UpdatePoint(RedPointType::GANG_SKILL);
}

}  // namespace G
