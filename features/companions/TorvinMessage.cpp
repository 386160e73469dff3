/*
 * Turns the server's replies about hero companions into changes of the state that TorvinProxy
 * holds, then notifies the windows. Bind registers a handler for each command; a handler reads its
 * fields in wire order, finds the hero, writes the new values and sends a notification. Some
 * replies open with a result byte, which Succeeded checks. Where a reply carries the hero's id,
 * Named looks it up; where it doesn't, NamedBy takes the hero that the request left in the proxy's
 * named map. Reads advance the buffer, so a field that nobody needs must still be read when others
 * follow it.
 */
#include "features/companions/TorvinMessage.h"

#include "features/companions/CompanionNotes.h"
#include "features/companions/OwnNotes.h"
#include "features/companions/TorvinProxy.h"
#include "features/role/RoleAttributeType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/CommandManager.h"
#include "net/wire/MessageUtil.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "net/wire/ReadVarints.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"

namespace Message::torvin {

namespace N = G::NotificationConstant;
using engine::Ptr;
using G::ByteArray;
using G::ProtocolIn;
using G::ReadVarints;
using G::TorvinVO;

static G::TorvinProxy& Model() { return *G::TorvinProxy::Instance(); }

static void Notify(const auto& name, const auto&... body) { G::NoteSender::SendNotification(name, body...); }

// Reads the result. The tips are those of the codes from 2 on.
static bool Succeeded(ByteArray& bytes, std::initializer_list<int> tips = {}) {
  const int result = bytes.ReadByte();
  // The tips are counted from 1, so code 2 picks the first. In HeroXiLian code 3 gives 22500086,
  // while code 1 asks for place 0 and gets the default 0, which shows nothing.
  if (const int tip = G::At1(tips, result - 1, 0)) G::Tip(tip);
  return result == 1;
}

static std::vector<int> ReadSkills(ByteArray& bytes) {
  // The size must be set first, since the vector's length tells ReadVarints how many ids to read.
  std::vector<int> ids(bytes.ReadByte());
  ReadVarints(bytes, ids);
  return ids;
}

// Uses up the eight bytes of the id even when the list lacks the hero; the result is then null,
// and the callers must check it.
static Ptr<TorvinVO> Named(ByteArray& bytes) { return Model().GetTorvinVO(bytes.ReadLong()); }

// For the reply at hand, which may also be a no.
static Ptr<TorvinVO> NamedBy(int command) {
  // The key is the ProtocolIn command that RequestFor sent, not the ProtocolOut one under which
  // the handler is bound.
  auto& last = Model().named[command];
  // Closes the request, so that RequestFor can accept another hero. Handlers therefore call this
  // before they look at the result: a refusal has to close it too.
  last.open.Take();
  return Model().GetTorvinVO(last.hero);
}

// Takes out a single occurrence and leaves the list alone when the id isn't there.
static void RemoveFirst(std::vector<int>& ids, int id) {
  if (const auto found = std::ranges::find(ids, id); found != ids.end()) ids.erase(found);
}

static constexpr int kNoSuchHero = 22500083;

static void HeroCreate(ByteArray&) {
  G::SystemOpenProxy::Instance()->saveSystemOpenStateByType(G::SystemOpenTriggerType::GET_HERO);
  // The reply's own content isn't read; the new hero comes in with the whole list, which is asked
  // for again.
  Model().RequestHeroList();
}

// Builds a hero from one entry of the list. The order of the statements is the order of the fields
// on the wire, so a line can't be moved without shifting all that follow.
static Ptr<TorvinVO> ReadHero(ByteArray& bytes) {
  TorvinVO hero;
  hero.id = bytes.ReadLong();
  hero.name = bytes.ReadString();
  hero.templateId = bytes.ReadVarint32();
  hero.lv = bytes.ReadShort();
  ReadVarints(bytes, hero.exp, hero.growth, hero.point);
  hero.addPointway = bytes.ReadString();
  ReadVarints(bytes, hero.points, hero.apMax, hero.apCur, hero.resetTimes);
  hero.isLock = bytes.ReadByte() == 1;
  hero.order = bytes.ReadShort();
  hero.isFight = bytes.ReadByte() == 1;
  bytes.ReadByte();  // how long it is dead, which comes again with the list of the dead
  hero.rebirthCount = bytes.ReadByte();
  hero.devourLv = bytes.ReadByte();
  hero.devourExp = bytes.ReadVarint32();
  hero.breaktrough = bytes.ReadByte();
  // Three lists stand one after the other, each with its own count in front.
  for (auto* skills : {&hero.skillListZ, &hero.skillListB, &hero.sameTagList}) *skills = ReadSkills(bytes);
  hero.power = bytes.ReadLong();
  return engine::New<TorvinVO>(std::move(hero));
}

static void HeroList(ByteArray& bytes) {
  Model().joining = 0;
  Model().wholeList.Forget();
  // RequestHeroList has emptied it already, but a list that comes a second time would otherwise
  // add every hero twice. The heroes are new objects afterwards, so pointers kept from before,
  // such as curFightingTorvin, no longer point into the list and have to be compared by id.
  Model().torvinVOList.clear();
  for (int left = bytes.ReadShort(); left > 0; --left) Model().torvinVOList.push_back(ReadHero(bytes));
  Notify(N::UPDATE_TORVIN_DATA);
  Notify(N::UPDATE_TORVIN_REDPOINT);
}

static void HeroAddPointWay(ByteArray& bytes) {
  const auto hero = NamedBy(ProtocolIn::CMD_HERO_ADDPOINTWAY);
  // Succeeded stands first in the condition, so that its tip shows even when the hero has left the
  // list.
  if (!Succeeded(bytes, {22500078}) || !hero) return;
  // The reply doesn't repeat the five points; they are those that RequestHeroAddPointWay kept.
  // Points of 2, 0, 1, 0, 0 are stored as "2|0|1|0|0".
  const auto [arm, savvy, body, breathing, bone] = Model().named[ProtocolIn::CMD_HERO_ADDPOINTWAY].points;
  hero->addPointway = G::Format("{0}|{1}|{2}|{3}|{4}", arm, savvy, body, breathing, bone);
  Notify(N::UPDATE_TORVIN_DATA);
}

static void HeroResetAddPoint(ByteArray& bytes) {
  const auto hero = NamedBy(ProtocolIn::CMD_HERO_RESETADDPOINT);
  if (!Succeeded(bytes, {22500081, 22500082}) || !hero) return;
  ReadVarints(bytes, hero->point, hero->points, hero->resetTimes);
  hero->points = {};
  G::Tip(22500080);
  Notify(N::UPDATE_TORVIN_ADDPOINT_SUCCESSED);
}

static void HeroConfirmAddPoint(ByteArray& bytes) {
  const auto hero = NamedBy(ProtocolIn::CMD_HERO_CONFIRMADDPOINT);
  if (!Succeeded(bytes, {22500079}) || !hero) return;
  // The request sent the new totals, but named holds what was added, and that is what counts here.
  // With points of 3, 0, 0, 0, 0 and 2, 1, 0, 0, 0 added, the hero ends at 5, 1, 0, 0, 0 and has
  // three fewer points to spend.
  for (int i = 0; const int added : Model().named[ProtocolIn::CMD_HERO_CONFIRMADDPOINT].points) {
    hero->points.at(i++) += added;
    hero->point -= added;
  }
  Notify(N::UPDATE_TORVIN_ADDPOINT_SUCCESSED);
}

// Keeps the washed talents apart from the hero until they are saved. The reply names its hero, so
// no NamedBy is needed, and a later wash of the same hero replaces the earlier one.
static void StoreWash(ByteArray& bytes, const G::NoteName<>& notification) {
  const std::int64_t id = bytes.ReadLong();
  G::TorvinTalents washed;
  ReadVarints(bytes, washed.templateId, washed.growth, washed.apMax, washed.apCur);
  Model().torvinVOXiLianDic[id] = washed;
  Notify(notification);
}

static void HeroXiLian(ByteArray& bytes) {
  // Taken before the result is known, so that a refused wash doesn't leave the request open.
  Model().washing.Take();
  if (Succeeded(bytes, {22500085, 22500086})) StoreWash(bytes, N::UPDATE_TORVIN_XILIAN_SUCCESSED);
}

static void ViewHeroXiLian(ByteArray& bytes) {
  if (Succeeded(bytes, {kNoSuchHero})) StoreWash(bytes, N::UPDATE_TORVIN_XILIAN_DATA);
}

static void HeroSaveXiLian(ByteArray& bytes) {
  const auto hero = NamedBy(ProtocolIn::CMD_HERO_SAVEXILIAN), fighting = Model().curFightingTorvin;
  if (!Succeeded(bytes, {kNoSuchHero, 22500084}) || !hero) return;
  // Takes the entry out of the map, so the same wash can't be applied twice. Without a stored one
  // there is nothing to copy, and the hero stays as it is.
  const auto washed = Model().torvinVOXiLianDic.extract(hero->id);
  if (!washed) return;
  // Replaces just the part that TorvinTalents declares; name, level, skills and the rest of the
  // hero are kept.
  static_cast<G::TorvinTalents&>(*hero) = washed.mapped();
  hero->apCurTemp = {};  // fostering hasn't brought the difference
  if (fighting && fighting->id == hero->id) Notify(N::UPDATE_TORVIN_IS_FIGHT_INFO, fighting);
  Notify(N::UPDATE_TORVIN_ADDPOINT_SUCCESSED);
}

static void HeroSkillLearn(ByteArray& bytes) {
  const auto hero = NamedBy(ProtocolIn::CMD_HEROSKILL_LEARN);
  if (!Succeeded(bytes, {22500094, kNoSuchHero, 22500095, 22500096})) return;
  G::Tip(22500093);
  // The reply carries no figures, so the attributes are asked for anew; HeroGetAttribute stores
  // them.
  if (hero) Model().RequestHeroGetAttribute(hero->id);
}

static void HeroSkillLock(ByteArray& bytes) {
  const auto hero = NamedBy(ProtocolIn::CMD_HEROSKILL_LOCK);
  if (Succeeded(bytes, {kNoSuchHero, 22500089, 22500090, 22500091, 22500081, 22500092}) && hero) {
    Notify(N::UPDATE_TORVIN_SKILLLOCK_DATA);
  }
}

static void HeroAddZiZhi(ByteArray& bytes) {
  const auto hero = NamedBy(ProtocolIn::CMD_HERO_ADDZIZHI);
  if (!Succeeded(bytes, {kNoSuchHero, 22500087, 22500088}) || !hero) return;
  const int type = bytes.ReadByte(), value = bytes.ReadVarint32();
  // Aptitudes count from 1. A type of 0 or one beyond the array is passed over, though the
  // notification still goes out.
  if (type >= 1 && type <= std::ssize(hero->apCur)) G::At1(hero->apCur, type) = value;
  Notify(N::UPDATE_TORVIN_ZIZHIADDPOIN_DATA);
}

static void HeroChangeName(ByteArray& bytes) {
  // The id is read only after a success; on a refusal the hero is null and the handler ends there.
  // The handlers below that pair Succeeded with Named work the same way.
  const auto hero = Succeeded(bytes, {kNoSuchHero, 22500100}) ? Named(bytes) : nullptr;
  if (!hero) return;
  hero->name = bytes.ReadString();
  Notify(N::UPDATE_TORVIN_HEROCHANGENAME_SUCCESSED);
}

static void HeroRecycleItem(ByteArray& bytes) {
  const auto hero = Succeeded(bytes, {kNoSuchHero, 22500099}) ? Named(bytes) : nullptr;
  // Nothing turns back into an item here, so the entry that RequestHeroRecycleItem added for it is
  // withdrawn.
  if (!hero) Model().keptItem.Take();
  if (std::erase(Model().torvinVOList, hero) > 0) Notify(N::UPDATE_TORVIN_DATA);
}

// Serves three commands: levelling by an item, by one level and to the highest.
static void HeroUpLvSuccessed(ByteArray& bytes) {
  const auto hero = Succeeded(bytes, {kNoSuchHero, 22500097, 22500098}) ? Named(bytes) : nullptr;
  if (!hero) return;
  bytes.ReadBool();  // whether the level rose
  ReadVarints(bytes, hero->exp, hero->lv, hero->point, hero->points);
  // The fighting hero may be another object than the listed one with the same id, for instance
  // after a new list, so its level is copied over.
  if (const auto fighting = Model().curFightingTorvin; fighting && fighting->id == hero->id) fighting->lv = hero->lv;
  Notify(N::UPDATE_TORVIN_HEROUPLV_SUCCESSED);
  Notify(N::UPDATE_TORVIN_REDPOINT);
}

static void HeroLineUp(ByteArray& bytes) {
  if (!Succeeded(bytes, {kNoSuchHero})) return;
  // The braces guarantee that the three reads run from left to right; as arguments of a function
  // call they could run in any order.
  const G::TorvinProxy::Line line{bytes.ReadLong(), bytes.ReadLong(), bytes.ReadLong()};
  for (const auto& hero : Model().torvinVOList) {
    const auto place = std::ranges::find(line, hero->id);
    hero->order = place == line.end() ? -1 : static_cast<int>(place - line.begin());
  }
  Notify(N::UPDATE_TORVIN_HEROLINEUP_SUCCESSED, engine::List<std::int64_t>{line.at(0), line.at(1), line.at(2)});
}

static void HeroLock(ByteArray& bytes) {
  const auto hero = Succeeded(bytes, {kNoSuchHero, 22500099}) ? Named(bytes) : nullptr;
  if (!hero) return;
  const int lock = bytes.ReadByte();
  hero->isLock = lock == 1;
  Notify(N::UPDATE_TORVIN_HEROLOCK_SUCCESSED, lock);
}

static void HeroSetIsFight(ByteArray& bytes) {
  const auto hero = Succeeded(bytes, {kNoSuchHero, 22500101, 22500102}) ? Named(bytes) : nullptr;
  if (!hero) return;
  const bool fights = bytes.ReadByte() == 1;
  // Goes through the whole list so that at most one hero is marked. When the byte says that it
  // doesn't fight, all marks are cleared. curFightingTorvin isn't touched; HeroIsFightInfo sets
  // it.
  for (const auto& listed : Model().torvinVOList) listed->isFight = fights && listed == hero;
  Notify(N::UPDATE_TORVIN_HEROSETISFIGHT_SUCCESSED);
}

static void HeroSetPriority(ByteArray& bytes) {
  if (Succeeded(bytes)) Notify(N::UPDATE_TORVIN_HEROSETPRIORITY_SUCCESSED, bytes.ReadByte());
}

static void HeroIsFightInfo(ByteArray& bytes) {
  const int sceneHeroId = bytes.ReadVarint32();
  const std::int64_t id = bytes.ReadLong();
  // A listed hero is updated in place, so the list and curFightingTorvin share one object;
  // otherwise a fresh one is filled. With id 0 nobody fights, but the fields are still read, since
  // torvinAllLevel comes after them.
  const auto listed = Model().GetTorvinVO(id), hero = listed ? listed : engine::New<TorvinVO>();
  hero->id = id;
  hero->sceneHeroId = sceneHeroId;
  ReadVarints(bytes, hero->templateId, hero->lv);
  bytes.ReadInt();  // the health that it has left
  hero->real[G::RoleAttributeType::ATTRIBUTE_TYPE_ZUIDAQIXUE] = bytes.ReadInt();
  bytes.ReadByte();  // how long it is dead
  for (auto* skills : {&hero->skillListZ, &hero->skillListB, &hero->sameTagList}) *skills = ReadSkills(bytes);
  Model().torvinAllLevel = bytes.ReadShort();
  Model().curFightingTorvin = id != 0 ? hero : nullptr;
  Notify(N::UPDATE_TORVIN_IS_FIGHT_INFO, Model().curFightingTorvin);
}

static G::TorvinDeadInfo ReadDead(ByteArray& bytes) {
  // The braces keep the order of the reads: the id, then the seconds in one byte.
  return {bytes.ReadLong(), G::ExactTimeRecord(static_cast<float>(bytes.ReadByte()))};
}

// No seconds: it lives again.
static void HeroDead(ByteArray& bytes) {
  const G::TorvinDeadInfo dead = ReadDead(bytes);
  if (dead.heroId <= 0) return;
  // An earlier record goes first, so a hero has at most one. With 0 seconds none is added again,
  // which ends its death.
  std::erase_if(Model().torvinDeadInfoList, [&](const auto& earlier) { return earlier.heroId == dead.heroId; });
  if (dead.record.m_DelaySec != 0) Model().torvinDeadInfoList.push_back(dead);
  // The first notification is sent just for a hero in the list, the second for any, with its text
  // as "id,seconds".
  if (Model().GetTorvinVO(dead.heroId)) Notify(N::UPDATE_TORVIN_DEAD_INFO, dead.heroId);
  Notify(N::UPDATE_TORVIN_DEAD_MAIN_INFO, G::Format("{0},{1}", dead.heroId, dead.record.m_DelaySec));
}

static void HeroGetReliveList(ByteArray& bytes) {
  const auto dead = G::ReadList<std::uint8_t, G::TorvinDeadInfo>(bytes, ReadDead);
  if (dead.size() == 0) return;
  Model().torvinDeadInfoList.assign(dead.begin(), dead.end());
  Notify(N::UPDATE_TORVIN_DEADLIST_INFO);
}

static void HeroGetAttribute(ByteArray& bytes) {
  // RequestHeroGetAttribute overwrites the name with each request, so the figures go to the hero
  // asked for last.
  if (const auto hero = NamedBy(ProtocolIn::CMD_HERO_GETATTRIBUTE)) {
    // The cap keeps the keys from 1 to kAttributes, however many figures the server announces.
    const int count = std::min(bytes.ReadByte(), TorvinVO::kAttributes);
    for (int key = 1; key <= count; ++key) hero->real[key] = bytes.ReadVarint32();
  }
  Notify(N::UPDATE_TORVIN_ATTRIBUTE);
}

static void HeroTotalLv(ByteArray& bytes) { Model().torvinAllLevel = bytes.ReadShort(); }

// Like the handlers of fostering, breakthrough, devouring and power, it gets no result byte: the
// reply begins with the hero's id.
static void TorvinRebirth(ByteArray& bytes) {
  const auto hero = Named(bytes);
  if (!hero) return;
  ReadVarints(bytes, hero->rebirthCount, hero->lv, hero->exp);
  Notify(N::TORVIN_REBIRTH_SUC);
}

static void TorvinFoster(ByteArray& bytes) {
  const auto hero = Named(bytes);
  if (!hero) return;
  // Must come before the read, which overwrites apCur. The old aptitudes stay beside the new ones,
  // so the gain can be worked out: 100 before and 130 after make 30.
  hero->apCurTemp = hero->apCur;
  ReadVarints(bytes, hero->apCur);
  Notify(N::TORVIN_CULTURE_SUC);
}

static void TorvinBreaktrough(ByteArray& bytes) {
  const auto hero = Named(bytes);
  if (!hero) return;
  ReadVarints(bytes, hero->breaktrough, hero->apMax);
  Notify(N::TORVIN_BREACH_SUC);
}

static void TorvinDevour(ByteArray& bytes) {
  const auto hero = Named(bytes);
  if (!hero) return;
  ReadVarints(bytes, hero->devourLv, hero->devourExp, hero->growth);
  hero->skillListZ = ReadSkills(bytes);
  // The ids of the devoured follow, and each leaves the list. An unknown id gives null, which
  // matches no entry, but its bytes are still used up.
  for (int left = bytes.ReadByte(); left > 0; --left) std::erase(Model().torvinVOList, Named(bytes));
  Notify(N::UPDATE_TORVIN_DATA);
}

static void TorvinLearnPassiveSkill(ByteArray& bytes) {
  // Stands before the search for the hero, so the next skill can be learned even if this one has
  // left the list.
  Model().learning.Take();
  const auto hero = Named(bytes);
  if (!hero) return;
  const int learned = bytes.ReadVarint32(), replaced = bytes.ReadVarint32(), sameTag = bytes.ReadVarint32();
  hero->skillListB.push_back(learned);
  // Drops the older entry if both ids are the same, since the new one was added at the end. An id
  // that isn't in the list removes nothing.
  RemoveFirst(hero->skillListB, replaced);
  RemoveFirst(hero->sameTagList, replaced);
  hero->sameTagList.push_back(sameTag);
  Notify(N::UPDATE_TORVIN_STUDYSKILL_SUCCESSED);
}

static void TorvinDecompose(ByteArray& bytes) {
  auto& model = Model();
  const auto hero = Named(bytes);
  // Also catches an unknown hero: null is not in the list, nothing is erased, and the lines below
  // can use hero without a check.
  if (std::erase(model.torvinVOList, hero) == 0) return;
  // Compared by id, because the window may hold an object from before the last list. The choice is
  // also dropped once no hero is left.
  if (model.torvinVOList.empty() || (model.curTorvinVO && model.curTorvinVO->id == hero->id)) model.curTorvinVO = {};
  Notify(N::UPDATE_TORVIN_DATA);
}

static void TorvinPower(ByteArray& bytes) {
  const auto hero = Named(bytes);
  if (!hero) return;
  hero->power = bytes.ReadLong();
  Notify(N::UPDATE_TORVIN_POWER);
}

}  // namespace Message::torvin

// Must run before the replies arrive. A new command needs its line here as well as its handler,
// and one whose reply doesn't name the hero must be sent through RequestFor.
void Message::TorvinMessage::Bind() {
  using G::CommandManager;
  using G::ProtocolOut;
  CommandManager::Bind(ProtocolOut::CMD_HERO_CREATE, &torvin::HeroCreate);
  CommandManager::Bind(ProtocolOut::CMD_HERO_LIST, &torvin::HeroList);
  CommandManager::Bind(ProtocolOut::CMD_HERO_ADDPOINTWAY, &torvin::HeroAddPointWay);
  CommandManager::Bind(ProtocolOut::CMD_HERO_RESETADDPOINT, &torvin::HeroResetAddPoint);
  CommandManager::Bind(ProtocolOut::CMD_HERO_CONFIRMADDPOINT, &torvin::HeroConfirmAddPoint);
  CommandManager::Bind(ProtocolOut::CMD_HERO_XILIAN, &torvin::HeroXiLian);
  CommandManager::Bind(ProtocolOut::CMD_HEROSKILL_LEARN, &torvin::HeroSkillLearn);
  CommandManager::Bind(ProtocolOut::CMD_HEROSKILL_LOCK, &torvin::HeroSkillLock);
  CommandManager::Bind(ProtocolOut::CMD_HERO_SAVEXILIAN, &torvin::HeroSaveXiLian);
  CommandManager::Bind(ProtocolOut::CMD_HERO_ADDZIZHI, &torvin::HeroAddZiZhi);
  CommandManager::Bind(ProtocolOut::CMD_VIEW_HERO_XILIAN, &torvin::ViewHeroXiLian);
  CommandManager::Bind(ProtocolOut::CMD_HERO_CHANGENAME, &torvin::HeroChangeName);
  CommandManager::Bind(ProtocolOut::CMD_HERO_RECYCLEITEM, &torvin::HeroRecycleItem);
  CommandManager::Bind(ProtocolOut::CMD_HERO_UPLV_USEITEM, &torvin::HeroUpLvSuccessed);
  CommandManager::Bind(ProtocolOut::CMD_HERO_UPLV_ONE, &torvin::HeroUpLvSuccessed);
  CommandManager::Bind(ProtocolOut::CMD_HERO_UPLV_HIGHEST, &torvin::HeroUpLvSuccessed);
  CommandManager::Bind(ProtocolOut::CMD_HERO_LINEUP, &torvin::HeroLineUp);
  CommandManager::Bind(ProtocolOut::CMD_HERO_LOCK, &torvin::HeroLock);
  CommandManager::Bind(ProtocolOut::CMD_HERO_SET_ISFIGHT, &torvin::HeroSetIsFight);
  CommandManager::Bind(ProtocolOut::CMD_HERO_SET_PRIORITY, &torvin::HeroSetPriority);
  CommandManager::Bind(ProtocolOut::CMD_HERO_ISFIGHT_INFO, &torvin::HeroIsFightInfo);
  CommandManager::Bind(ProtocolOut::CMD_HERO_DEAD, &torvin::HeroDead);
  CommandManager::Bind(ProtocolOut::CMD_HERO_GETRELIVELIST, &torvin::HeroGetReliveList);
  CommandManager::Bind(ProtocolOut::CMD_HERO_GETATTRIBUTE, &torvin::HeroGetAttribute);
  CommandManager::Bind(ProtocolOut::CMD_HERO_TOTALLV, &torvin::HeroTotalLv);
  CommandManager::Bind(ProtocolOut::CMD_HERO_ZHUANSHENG, &torvin::TorvinRebirth);
  CommandManager::Bind(ProtocolOut::CMD_HERO_FOSTER, &torvin::TorvinFoster);
  CommandManager::Bind(ProtocolOut::CMD_HERO_BREAKTROUGH, &torvin::TorvinBreaktrough);
  CommandManager::Bind(ProtocolOut::CMD_HERO_PHAGO, &torvin::TorvinDevour);
  CommandManager::Bind(ProtocolOut::CMD_HERO_LEARNPASSIVESKILL, &torvin::TorvinLearnPassiveSkill);
  CommandManager::Bind(ProtocolOut::CMD_HERO_DECOMPOSE, &torvin::TorvinDecompose);
  CommandManager::Bind(ProtocolOut::CMD_HERO_POWER, &torvin::TorvinPower);
}
