/*
 * Keeps the list of buffs on the player's own role in step with the server and with local
 * countdowns. dicMyBuff records which buff id each server uid stands for, while listBuffs holds
 * one record per buff id, so several uids can share one listed buff. Server updates pass through
 * updateBuffFromServer to addBuff or delBuff, and changes to the list are told through
 * AnnounceBuffs. Each listed buff also has a timer in GameCDMgr under its id, which decides when
 * removeExpireBuff drops it.
 */
#include "config/records/BuffPo.h"
#include "config/records/SystemParamPo.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Lists.h"
#include "world/characters/Hero.h"
#include "world/combat/GameCDMgr.h"
#include "world/combat/ServerBuff.h"
#include "world/scene/SceneController.h"

namespace G {

// A buff id of 0 or no time left means that the buff under this uid has ended; which buff that was
// comes from dicMyBuff, not from the message. Say uids 7 and 9 both stand for buff 30: the end of
// 7 leaves 30 listed because 9 still maps to it, and the end of 9 removes it. An end for an
// unknown uid changes nothing.
void RoleInfoProxy::updateBuffFromServer(int targetId, int uid, int buffID, int overlayCount, int param,
                                         std::int64_t leftTime, int skillLv) {
  if (targetId != getMyUID()) return;
  if (buffID == 0 || leftTime <= 0) {
    const auto ended = dicMyBuff.extract(uid);
    // Another one of its kind may run on.
    if (ended && std::ranges::count(dicMyBuff | std::views::values, ended.mapped()) == 0) delBuff(ended.mapped());
    return;
  }
  const auto dungeon = Facade::Proxy<MainDungeonProxy>();
  dicMyBuff[uid] = buffID;
  addBuff({.id = buffID,
           .remainTime = leftTime,
           .skillLv = dungeon && dungeon->isInNewBieDungeon() ? 1 : skillLv,
           .overlayCount = overlayCount,
           .param = param});
}

// A buff that is already listed is only refreshed, without ROLE_BUFF_ADD. A new one whose
// effectTime is 0, or which has no BuffPo record, stays out of the list but still reaches
// ShowJumpTrail.
void RoleInfoProxy::addBuff(const BufferVO& buffer) {
  if (RefreshBuff(buffer)) return AnnounceBuffs();
  if (const auto buff = Find<BuffPo>(buffer.id); buff && buff->effectTime != 0) {
    AppendBuff(buffer);
    SendNotification(NotificationConstant::ROLE_BUFF_ADD, buffer.id);
    AnnounceBuffs();
  }
  ShowJumpTrail(buffer.id, true);
}

void RoleInfoProxy::delBuff(int buffId) {
  std::erase_if(ListedBuffs(), [&](const auto& buff) { return buff->id == buffId; });
  AnnounceBuffs();
  ShowJumpTrail(buffId, false);
}

// Goes past addBuff, so no ROLE_BUFF_ADD is sent. The duration comes from the config record, and
// the rate travels in param.
void RoleInfoProxy::addWorldBuff(int addRate) {
  const auto buff = Find<BuffPo>(ParamInt(kWorldBuffParam));
  const BufferVO bonus{
      .id = buff->id, .remainTime = buff->effectTime, .skillLv = 1, .overlayCount = 1, .param = addRate};
  if (!RefreshBuff(bonus)) AppendBuff(bonus);
  AnnounceBuffs();
}

void RoleInfoProxy::delWorldBuff() { delBuff(ParamInt(kWorldBuffParam)); }

void RoleInfoProxy::removeExpireBuff() {
  if (listBuffs && std::erase_if(*listBuffs, std::not_fn(&IsCountingDown)) > 0) AnnounceBuffs();
}

void RoleInfoProxy::clearAllBuff() {
  dicMyBuff.clear();
  // The world's bonus isn't among the buffs that a new scene brings.
  const auto ends = [](const auto& buff) { return buff->id != ParamInt(kWorldBuffParam); };
  if (listBuffs && std::erase_if(*listBuffs, ends) > 0) AnnounceBuffs();  // a stun would lock the skills for good
}

void RoleInfoProxy::reSetBuff() {
  clearAllBuff();
  waslockSkill = false;
}

void RoleInfoProxy::requestWorldBuffState() { Request(ProtocolIn::CMD_EXP_ADDREDUCE_SERVERLV); }

void RoleInfoProxy::buffInquire(int targetId) { Request(ProtocolIn::CMD_MAP_BUFF, targetId); }

void RoleInfoProxy::inquireMyBuff() {
  const auto hero = SceneController::CurrentHero();
  if (!hero || !hero->characterVo) return;
  // The old entries must go before the request, or they would mix with what the server reports
  // next.
  clearAllBuff();
  buffInquire(hero->characterVo->id);
}

RoleInfoProxy::Buffs RoleInfoProxy::getBuffInCD(const Buffs& list) { return BuffsWhere(list, &IsCountingDown); }

RoleInfoProxy::Buffs RoleInfoProxy::removeNoneIconBuff(const Buffs& list) {
  return BuffsWhere(list, [](const Ptr<BufferVO>& listed) {
    const auto buff = Find<BuffPo>(listed->id);
    return buff && !buff->icon.Empty();
  });
}

bool RoleInfoProxy::isLockSkillBuff(int buffId) {
  const auto buff = Find<BuffPo>(buffId);
  return buff && std::ranges::any_of(ServerBuff::KindsOf(*buff), [](ServerDebuffType kind) {
           return kind == ServerDebuffType::silence || kind == ServerDebuffType::dizz;
         });
}

bool RoleInfoProxy::isRoleInLockSKill() const {
  return listBuffs && std::ranges::any_of(listBuffs, [](const auto& buff) { return isLockSkillBuff(buff->id); });
}

// The timer's key is the buff id, the same one that IsCountingDown looks up. A negative remaining
// time counts as 0, and an effectTime of -1 is handed to the timer as a flag for a buff without
// end.
void RoleInfoProxy::startBuffCD(const BufferVO& vo) {
  constexpr float kTickSeconds = 0.2f;
  constexpr int kForever = -1;
  const auto buff = Find<BuffPo>(vo.id);
  const auto seconds = static_cast<float>(std::max<std::int64_t>(vo.remainTime, 0));
  GameCDMgr::getInstance().startCDTimer(vo.id, seconds, kTickSeconds, {}, buff && buff->effectTime == kForever);
}

bool RoleInfoProxy::IsCountingDown(const Ptr<BufferVO>& buff) {
  return static_cast<bool>(GameCDMgr::getInstance().getGameCD(buff->id));
}

void RoleInfoProxy::ShowJumpTrail(int buffId, bool show) {
  if (buffId != kJumpTrailBuff) return;
  if (const auto hero = SceneController::CurrentHero()) hero->showOrHideJumpTrailEffect(show);
}

RoleInfoProxy::Buffs RoleInfoProxy::BuffsWhere(const Buffs& list, bool (*test)(const Ptr<BufferVO>&)) {
  return list ? Where(*list, test) : std::vector<Ptr<BufferVO>>();
}

// Creates the list on first use. Paths that only read or erase test listBuffs themselves and leave
// it unset.
std::vector<Ptr<BufferVO>>& RoleInfoProxy::ListedBuffs() {
  if (!listBuffs) listBuffs = std::vector<Ptr<BufferVO>>();
  return *listBuffs;
}

// In place, since the rows of the buff window keep their records. False when the buff isn't listed.
bool RoleInfoProxy::RefreshBuff(const BufferVO& buffer) {
  auto& buffs = ListedBuffs();
  const auto listed = std::ranges::find(buffs, buffer.id, &BufferVO::id);
  if (listed == buffs.end()) return false;
  **listed = buffer;
  startBuffCD(buffer);
  return true;
}

void RoleInfoProxy::AppendBuff(const BufferVO& buffer) {
  ListedBuffs().push_back(New<BufferVO>(buffer));
  startBuffCD(buffer);
}

void RoleInfoProxy::AnnounceBuffs() const { SendNotification(NotificationConstant::BUFF_LIST_UPDATE, listBuffs); }

}  // namespace G
