/*
 * Holds the player's companions and sends the requests about them; the handlers in TorvinMessage
 * write the answers back into its public fields. Requests whose reply doesn't name the hero go
 * through RequestFor, which remembers the hero by command and refuses a second one until the reply
 * is in. The others are sent directly. Update asks for the revival of dead companions whose time
 * is up, and the remaining methods search, sort and check the list.
 */
#include "features/companions/TorvinProxy.h"

#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/records/HeroPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/SystemParamPo.h"
#include "features/companions/QTRecruitProxy.h"
#include "features/companions/TorvinDaoProxy.h"
#include "features/companions/TorvinGrowth.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "net/NetworkProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Text.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"
#include "world/states/CharacterStatus.h"

namespace G {

Row<HeroPo> TorvinVO::Po() const { return Find<HeroPo>(templateId); }

int TorvinVO::GetDeadTime() const {
  const auto dead = TorvinProxy::Instance()->GetHeroDeadInfo(id);
  // Zero stands both for a hero without a record and for one whose time has run out but who hasn't
  // been revived yet.
  return dead ? std::max(ToInt(dead->record.GetRemainSec()), 0) : 0;
}

bool TorvinProxy::AnythingToDo() {
  const auto recruiting = QTRecruitProxy::Instance();
  return TorvinGrowth::getHeroRedPoint() || TorvinGrowth::getHeroCanCultureRedPoint() ||
         TorvinGrowth::getCanDevourTorvinRedPoint() || TorvinGrowth::AnyoneCanLearn() || recruiting->CanAnyQtRecuit() ||
         recruiting->AwaitsAward() || TorvinDaoPracticeProxy::Instance()->TorvinDaoPraRedPoint;
}

// The registration is what gets Update called.
TorvinProxy::TorvinProxy() : ModelProxy("TorvinProxy") { DataModelManager::RegisterDataUpdater(this); }

void TorvinProxy::Reset() {
  torvinVOList.clear();
  torvinVOXiLianDic.clear();
  torvinDeadInfoList.clear();
  // Forgets the open requests too. One left open would make RequestFor refuse every other hero for
  // that command.
  named.clear();
  washing.Forget();
  learning.Forget();
  curFightingTorvin = curTorvinVO = {};
  keptItem.Forget();
  wholeList.Forget();
  joining = 0;
}

void TorvinProxy::Update() {
  // Offline, or while the player's own character is dead, the records stay where they are and are
  // looked at again on a later call.
  if (torvinDeadInfoList.empty() || !NetworkProxy::Instance().connected()) return;
  if (const auto hero = SceneController::CurrentHero(); hero && hero->currentStatus() == CharacterStatusType::DIE)
    return;
  // Walks from the end, so that erasing entry i doesn't move those still to be visited.
  WalkBack(torvinDeadInfoList, [this](const TorvinDeadInfo& dead, int i) {
    if (!dead.record.IsOutdated()) return;
    // Must come before the erase, which destroys the record that dead refers to. Erasing it at
    // once also keeps the request from being repeated on the next update.
    RequestHeroRelive(dead.heroId);
    torvinDeadInfoList.erase(torvinDeadInfoList.begin() + i);
  });
}

Ptr<TorvinVO> TorvinProxy::GetTorvinVO(HeroId id) const {
  return FirstWhere(torvinVOList, [id](const auto& hero) { return hero->id == id; });
}

TorvinProxy::Heroes TorvinProxy::GetSortTorvinVOListData() const {
  Heroes sorted = torvinVOList;
  std::ranges::stable_sort(sorted, {}, [](const auto& hero) {
    // Smaller tuples come first, and false is below true. The fighting hero begins with false; a
    // hero at place 0 gives (true, false, 0), and one outside the line-up with template 12 gives
    // (true, true, 12). Heroes with equal tuples keep the order of the list.
    return std::tuple(!hero->isFight, hero->order < 0, hero->order < 0 ? hero->templateId : hero->order);
  });
  return sorted;
}

TorvinProxy::Heroes TorvinProxy::GetTorvinBagList() const {
  constexpr std::size_t kLeastCells = 6;
  Heroes cells = GetSortTorvinVOListData();
  while (cells.size() < kLeastCells) cells.push_back(New<TorvinVO>());
  return cells;
}

// Points into torvinDeadInfoList, so it holds only until that list next changes; don't keep it.
// Null when the hero has no record.
const TorvinDeadInfo* TorvinProxy::GetHeroDeadInfo(HeroId id) const {
  const auto found = std::ranges::find(torvinDeadInfoList, id, &TorvinDeadInfo::heroId);
  return found == torvinDeadInfoList.end() ? nullptr : &*found;
}

bool TorvinProxy::IsUseTorvinItem(int more) const {
  const auto level = Find<NewLvConfigPo>(MyRole().level);
  // With room for 10 and 8 in the list, one more beside 1 still fits, as 9 < 10, but beside 2 it
  // doesn't. Without a row for the player's level the answer is no.
  return level && std::ssize(torvinVOList) + more < level->usePet;
}

bool TorvinProxy::checkNumAndLevel(const TorvinVO& torvinVo) {
  constexpr int kItemLevelsParam = 238;
  // The two lists belong together by position: the level at a place is the one needed for the item
  // at that place.
  const auto items = text::Ints(Param(SystemParamType::Hero_Exp_Item), '|'),
             levels = text::Ints(Param(kItemLevelsParam), '|');
  std::optional<int> firstTooHigh;
  for (int i = 0; i < std::ssize(items); ++i) {
    if (ItemProxy::Instance()->GetParcelItemNumByID(items.at(i)) < 1) continue;
    // One usable item is enough. With items for levels 10 and 30 both in the bag, a hero of level
    // 20 passes at the first, while one of level 5 fails both and the tip names 10, the first that
    // was too high.
    if (torvinVo.lv >= levels.at(i)) return true;
    if (!firstTooHigh) firstTooHigh = levels.at(i);
  }
  // An empty value means that the bag held none of the items, which has a tip of its own.
  firstTooHigh ? Tip(22500077, *firstTooHigh) : Tip(21800620);
  return false;
}

void TorvinProxy::OnekeyRecoveryPet() const {
  if (curFightingTorvin && curFightingTorvin->isFight) setPetOffBattle();
}

void TorvinProxy::setPetOffBattle() const {
  // The same command sends a hero into the fight and withdraws it, so this must name the one that
  // is fighting.
  if (curFightingTorvin) RequestHeroSetIsFight(curFightingTorvin->id);
}

void TorvinProxy::RequestHeroList() {
  torvinVOList.clear();
  // Marks the list as on its way, so that its being empty now isn't taken for having no
  // companions.
  wholeList.Add();
  Request(ProtocolIn::CMD_HERO_LIST);
  RequestHeroGetReliveList();  // the list doesn't tell who is dead
}

// False while one for somebody else is out: the replies would be taken for each other.
bool TorvinProxy::RequestFor(HeroId hero, int command, const auto&... args) {
  auto& last = named[command];
  // The same hero may be named again while its request is open, since the replies then belong to
  // it anyway. With a lock open for hero 7, one for hero 9 gets the tip, but other commands for
  // hero 9 still go out, as each has its own entry.
  if (last.open && last.hero != hero) return Tip(22500103), false;
  last.hero = hero;
  last.open.Add();
  Request(command, hero, args...);
  return true;
}

void TorvinProxy::RequestHeroAddPointWay(HeroId id, const TorvinVO::Points& dic) {
  constexpr int kCommand = ProtocolIn::CMD_HERO_ADDPOINTWAY;
  // The points are kept only if the request went out; otherwise they would replace those that an
  // open request still needs for its reply.
  if (RequestFor(id, kCommand, std::vector<std::uint8_t>(dic.begin(), dic.end()))) named[kCommand].points = dic;
}

void TorvinProxy::RequestHeroResetAddPoint(HeroId id) { RequestFor(id, ProtocolIn::CMD_HERO_RESETADDPOINT); }

bool TorvinProxy::RequestHeroConfirmAddPoint(HeroId id, const TorvinVO::Points& dic) {
  constexpr int kCommand = ProtocolIn::CMD_HERO_CONFIRMADDPOINT;
  const auto hero = GetTorvinVO(id);
  if (!hero) return false;
  std::vector<int> totals;
  // The server gets the totals, while named keeps just the additions, which HeroConfirmAddPoint
  // adds up once the reply confirms them.
  std::ranges::transform(dic, hero->points, std::back_inserter(totals), std::plus());
  if (!RequestFor(id, kCommand, totals)) return false;
  named[kCommand].points = dic;
  return true;
}

void TorvinProxy::RequestHeroSkillLearn(HeroId heroId, int sid) {
  RequestFor(heroId, ProtocolIn::CMD_HEROSKILL_LEARN, sid);
}

void TorvinProxy::RequestHeroSkillLock(HeroId heroId, int sid) {
  RequestFor(heroId, ProtocolIn::CMD_HEROSKILL_LOCK, sid);
}

void TorvinProxy::RequestHeroSaveXiLian(HeroId id) { RequestFor(id, ProtocolIn::CMD_HERO_SAVEXILIAN); }

void TorvinProxy::RequestHeroAddZiZhi(HeroId heroId, int type, int itemId) {
  RequestFor(heroId, ProtocolIn::CMD_HERO_ADDZIZHI, static_cast<std::uint8_t>(type), itemId);
}

// Never refused: each choice asks, and the last reply is the one that stays.
void TorvinProxy::RequestHeroGetAttribute(HeroId heroId) {
  named[ProtocolIn::CMD_HERO_GETATTRIBUTE].hero = heroId;
  Request(ProtocolIn::CMD_HERO_GETATTRIBUTE, heroId);
}

// Needs no RequestFor, because a successful reply names the hero itself.
void TorvinProxy::RequestHeroXiLian(HeroId id) { Request(ProtocolIn::CMD_HERO_XILIAN, id); }

void TorvinProxy::RequestViewHeroXiLian(HeroId id) { Request(ProtocolIn::CMD_VIEW_HERO_XILIAN, id); }

void TorvinProxy::RequestHeroRecycleItem(HeroId heroId) {
  const auto hero = Instance()->GetTorvinVO(heroId);
  const auto po = hero ? hero->Po() : nullptr;
  // Noted now, because the hero and its template may be gone from the list by the time the item
  // arrives. Without a row in the tables nothing is noted, but the request is still sent.
  if (po) Instance()->keptItem.Add(po->itemId);
  Request(ProtocolIn::CMD_HERO_RECYCLEITEM, heroId);
}

void TorvinProxy::RequestHeroUpLvOne(HeroId heroId) { Request(ProtocolIn::CMD_HERO_UPLV_ONE, heroId); }

void TorvinProxy::RequestHeroUpLvHighest(HeroId heroId) { Request(ProtocolIn::CMD_HERO_UPLV_HIGHEST, heroId); }

void TorvinProxy::RequestHeroLock(HeroId heroId) { Request(ProtocolIn::CMD_HERO_LOCK, heroId); }

void TorvinProxy::RequestHeroSetIsFight(HeroId heroId) { Request(ProtocolIn::CMD_HERO_SET_ISFIGHT, heroId); }

void TorvinProxy::RequestHeroRelive(HeroId heroId) { Request(ProtocolIn::CMD_HERO_RELIVE, heroId); }

void TorvinProxy::RequestTorvinRebirth(HeroId heroId) { Request(ProtocolIn::CMD_HERO_ZHUANSHENG, heroId); }

void TorvinProxy::RequestTorvinBreaktrough(HeroId heroId) { Request(ProtocolIn::CMD_HERO_BREAKTROUGH, heroId); }

void TorvinProxy::RequestTorvinDecompose(HeroId heroId) { Request(ProtocolIn::CMD_HERO_DECOMPOSE, heroId); }

void TorvinProxy::RequestHeroChangeName(HeroId heroId, const std::string& name) {
  Request(ProtocolIn::CMD_HERO_CHANGENAME, heroId, name);
}

void TorvinProxy::RequestHeroUpLvUseItem(HeroId heroId, int itemId) {
  Request(ProtocolIn::CMD_HERO_UPLV_USEITEM, heroId, itemId);
}

void TorvinProxy::RequestHeroLineUp(const Line& line) {
  Request(ProtocolIn::CMD_HERO_LINEUP, line.at(0), line.at(1), line.at(2));
}

void TorvinProxy::RequestHeroSetPriority(int check) {
  Request(ProtocolIn::CMD_HERO_SET_PRIORITY, static_cast<std::uint8_t>(check));
}

void TorvinProxy::requestHeorIsFightInfo() { Request(ProtocolIn::CMD_HERO_ISFIGHT_INFO); }

void TorvinProxy::RequestHeroGetReliveList() { Request(ProtocolIn::CMD_HERO_GETRELIVELIST); }

void TorvinProxy::RequestTorvinFoster(HeroId heroId, int type) { Request(ProtocolIn::CMD_HERO_FOSTER, heroId, type); }

void TorvinProxy::RequestTorvinDevour(HeroId id, const std::vector<HeroId>& devourIdList) {
  const auto count = static_cast<std::uint8_t>(devourIdList.size());
  // The count travels as one byte ahead of the ids. A list of 300 would be cut to 44, which
  // differs from its size, so nothing is sent; 255 still passes.
  if (count == devourIdList.size()) Request(ProtocolIn::CMD_HERO_PHAGO, id, count, devourIdList);
}

void TorvinProxy::RequestTorvinLearnPassiveSkill(HeroId heroId, int skillId, const std::vector<int>& lockIdList) {
  const auto count = static_cast<std::uint8_t>(lockIdList.size());
  // The same test of the size as in RequestTorvinDevour; an empty list is valid and goes out with
  // a count of 0.
  if (count == lockIdList.size()) Request(ProtocolIn::CMD_HERO_LEARNPASSIVESKILL, heroId, skillId, count, lockIdList);
}

}  // namespace G
