/*
 * Holds the outer arts' slots by position, with their levels and placed arts, and works out what
 * the player could do with them. Requests go out through the Send, Study and Understand methods,
 * which change no slot; the On handlers apply the server's replies and then announce the change.
 * OnSlots has to come first, since the other handlers look up slots that it creates. Red points
 * are computed from the slots, kept in a map and merged into one point for the skill panel.
 */
#include "features/cultivation/RoleWuXueSlotProxy.h"

#include "config/records/NewLvConfigPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/SkillProxy.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Cultivation.h"
#include "net/messages/Martial.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

// The answer is false while the slots have not arrived, as there is nothing to test.
bool RoleWuXueSlotProxy::AnySlot(auto test) const {
  return std::ranges::any_of(DicWaiGongWuXueSlot | std::views::values, test);
}

// Of the slots that the player has filled.
bool RoleWuXueSlotProxy::AnyChosenArt(auto test) const {
  // The order matters: the art is checked for null before the test runs, so tests passed in here
  // may use slot->WuXueVo without checking it themselves.
  return AnySlot([&](const Slot& slot) { return slot->Position != kFixedSlot && slot->WuXueVo && test(slot); });
}

// Each handler's parameter type tells which message it receives, so a new reply needs both a
// handler and a line here.
void RoleWuXueSlotProxy::Init() {
  On(&RoleWuXueSlotProxy::OnSlots);
  On(&RoleWuXueSlotProxy::OnLevelled);
  On(&RoleWuXueSlotProxy::OnAllLevelled);
  On(&RoleWuXueSlotProxy::OnOpened);
  On(&RoleWuXueSlotProxy::OnEquipped);
  On(&RoleWuXueSlotProxy::OnUnloaded);
  On(&RoleWuXueSlotProxy::OnStudied);
  On(&RoleWuXueSlotProxy::OnUnderstood);
  DataModelManager::RegisterDataModel(this);
}

// The comparison is by kind of art, not by single book, so a second copy of the same art counts as
// a match. If slots 2 and 3 hold kinds 7 and 9, asking for kind 7 gives false from slot 2 and true
// from slot 3.
bool RoleWuXueSlotProxy::GetIsAssembleSameTypeWuxue(int baseId, int Position) const {
  return AnyChosenArt(
      [&](const Slot& slot) { return slot->Position != Position && slot->WuXueVo->baseWuXueId == baseId; });
}

int RoleWuXueSlotProxy::GetWuXueNumByStar(int starLv) const {
  // The fixed slot counts too, unlike in AnyChosenArt. With arts at 1, 3 and 4 stars and two slots
  // empty, asking for 3 gives 2.
  return static_cast<int>(std::ranges::count_if(DicWaiGongWuXueSlot | std::views::values, [&](const Slot& slot) {
    return slot->WuXueVo && slot->WuXueVo->UnderstandLv >= starLv;
  }));
}

// The art must not be null. It is remembered before the request leaves, because the reply carries
// only an id; a second call replaces the remembered art.
void RoleWuXueSlotProxy::SendWaerWuXue(int posId, const Ptr<WuXueVo>& vo) {
  willEquippedWuXue = vo;
  Send(msg::C2SAddSkillInPosition{.positionId = posId, .id = vo->uId});
}

void RoleWuXueSlotProxy::SendUnloadWuXue(int posId) { Send(msg::C2SDownSkillInPosition{.positionId = posId}); }

void RoleWuXueSlotProxy::SendSlotUp(int slotId) { Send(msg::C2SUpSkillPositionLv{.positionId = slotId}); }

void RoleWuXueSlotProxy::SendUpgradeAllSlots() { Send(msg::C2SAutoUpSkillPositionLv{}); }

void RoleWuXueSlotProxy::StudyWuXue(ArtPlace type, int pos, int num) {
  // The enum's numbers go over the wire, and NamedArt turns them back when the reply comes, so
  // they can't be renumbered freely.
  Send(msg::C2SMartialUpLevel{.type = static_cast<int>(type), .pos = pos, .num = num});
}

void RoleWuXueSlotProxy::UnderstandWuXue(ArtPlace type, int pos, std::vector<std::int64_t> id1,
                                         std::vector<std::int64_t> id2) {
  Send(msg::C2SMartialUpStar{.type = static_cast<int>(type), .pos = pos, .id1 = std::move(id1), .id2 = std::move(id2)});
}

void RoleWuXueSlotProxy::SetQuickStudyWuXue() { SendNotification(NotificationConstant::REFRESH_SET_QUICK_WUXUE_STUDY); }

bool RoleWuXueSlotProxy::GetTab1SkillSlotRedPoint(const Slot& skillSlotVo) const {
  if (skillSlotVo->Position == kFixedSlot || !skillSlotVo->IsOpen()) return false;
  // This may be null for an empty slot. The loop returns on ACTIVATION before it uses the pointer,
  // so that check must stay ahead of the comparison.
  const auto& placed = skillSlotVo->WuXueVo;
  for (const auto& art : WuXueProxy::Instance().waigongWuXueList) {
    if (art->po->career != MyRole().clan) continue;
    // An art whose kind already sits in another changeable slot is no candidate. Copies of this
    // slot's own art pass, so that a better copy can be found.
    if (GetIsAssembleSameTypeWuxue(art->baseWuXueId, skillSlotVo->Position)) continue;
    if (skillSlotVo->State == RoleWuXueSlotState::ACTIVATION) return true;
    // A filled slot is compared only with a copy of the same art, and the first such copy decides.
    // A negative result means that the copy sorts ahead of the placed one; other kinds of art
    // never light a filled slot.
    if (art->baseWuXueId == placed->baseWuXueId) return WuXueVo::Sort(art, placed) < 0;
  }
  return false;
}

bool RoleWuXueSlotProxy::GetTab2SkillSlotRedPoint(const Slot& skillSlotVo) {
  if (!skillSlotVo->IsOpen()) return false;
  const auto role = Find<NewLvConfigPo>(MyRole().level);
  // The role's level caps the slot's level, and no config row means no red point. With a cap of
  // 20, a slot at 19 depends on whether the cost can be paid, while a slot at 20 is never lit.
  return role && skillSlotVo->Level < role->skillUpMax && SkillProxy::CanPayLevelUp(skillSlotVo->Level);
}

bool RoleWuXueSlotProxy::GetWaiGongStudyRedPointBySlotVo(const Slot& vo) {
  return vo->Position != kFixedSlot && vo->WuXueVo && WuXueProxy::Instance().CanGrow(vo->WuXueVo);
}

bool RoleWuXueSlotProxy::GetWaiGongWuXueStudyRedPoint() const { return AnyChosenArt(&GetWaiGongStudyRedPointBySlotVo); }

bool RoleWuXueSlotProxy::GetWaiGongWuXueUnderstandRedPoint() const {
  return AnyChosenArt([](const Slot& slot) { return WuXueProxy::Instance().CheckCanUnderstand(slot->WuXueVo); });
}

void RoleWuXueSlotProxy::SetRedPoint(int pointId, bool show) {
  const auto point = m_dicRedPoint.find(pointId);
  // An unknown id is refused before anything is stored or announced.
  if (point == m_dicRedPoint.end()) {
    throw Fault(Fault::Kind::Index, Format("检查红点数据初始化 SkillProxy redPointId is null redPointId={0}", pointId));
  }
  point->second = show;
  // The panel's point is the union of all stored ones. Clearing SkillTab1 while SkillTab2 is still
  // set therefore leaves it lit.
  RedPointMgr::SetUpdate(RedPointType::SKill, std::ranges::any_of(m_dicRedPoint | std::views::values, std::identity()));
  SendNotification(NotificationConstant::REFRESH_REDPOINT);
}

void RoleWuXueSlotProxy::RefreshRedPoint() {
  RefreshSkillTab1RedPoint();
  RefreshSkillTab2RedPoint();
}

void RoleWuXueSlotProxy::RefreshSkillTab1RedPoint() {
  // A closed feature stores false rather than skipping the update, which also clears an earlier
  // true. SkillPanelWaits relies on this and does not check the feature again.
  SetRedPoint(SkillTab1, SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_WAIGAONG_ASSEMBLE) &&
                             AnySlot([this](const Slot& slot) { return GetTab1SkillSlotRedPoint(slot); }));
}

void RoleWuXueSlotProxy::RefreshSkillTab2RedPoint() {
  SetRedPoint(SkillTab2, SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_WAIGAONG_SKILL) &&
                             AnySlot(&GetTab2SkillSlotRedPoint));
}

// The slot's level stays, since it belongs to the slot and not to the art.
void RoleWuXueSlotProxy::Empty(RoleWuXueSlotVo& slot) {
  slot.WuXueVo = nullptr;
  slot.State = RoleWuXueSlotState::ACTIVATION;
}

// An unknown position is logged and gives an empty pointer, so callers must test the result before
// using it.
RoleWuXueSlotProxy::Slot RoleWuXueSlotProxy::NamedSlot(int position) const {
  if (const auto* slot = DicWaiGongWuXueSlot.Find(position)) return *slot;
  DebugUtil::log(Format("no skill slot {0}", position), DebugUtil::ERROR);
  return {};
}

Ptr<WuXueVo> RoleWuXueSlotProxy::NamedArt(ArtPlace type, int pos) const {
  // At most one of the two pointers is set. A kind that is neither Slot nor Meridian sets none and
  // ends in the log line below, as does a place without an art.
  const auto* slot = type == ArtPlace::Slot ? DicWaiGongWuXueSlot.Find(pos) : nullptr;
  const auto* meridian = type == ArtPlace::Meridian ? JingMaiProxy::Instance().dictJingMai.Find(pos) : nullptr;
  if (slot && (*slot)->WuXueVo) return (*slot)->WuXueVo;
  if (meridian && (*meridian)->wuxueVo) return (*meridian)->wuxueVo;
  DebugUtil::log(Format("no art in place {0} of kind {1}", pos, static_cast<int>(type)), DebugUtil::ERROR);
  return {};
}

// Several requests may be under way, so the last one's art need not be the one that is meant.
Ptr<WuXueVo> RoleWuXueSlotProxy::FindOwnedArt(std::int64_t uId) const {
  // The null check is needed because the remembered art starts out empty and slots may hold none.
  const auto isMeant = [uId](const Ptr<WuXueVo>& art) { return art && art->uId == uId; };
  if (isMeant(willEquippedWuXue)) return willEquippedWuXue;
  // The slots are searched as well as the bag, so an art that moves from one slot to another is
  // found.
  for (const auto& [position, slot] : DicWaiGongWuXueSlot) {
    if (isMeant(slot->WuXueVo)) return slot->WuXueVo;
  }
  return FirstWhere(WuXueProxy::Instance().waigongWuXueList, isMeant);
}

void RoleWuXueSlotProxy::AnnounceChange() { SendNotification(NotificationConstant::REFRESH_WUXUE_SLOT_INFO); }

void RoleWuXueSlotProxy::OnSlots(const msg::S2CMartialPosition& all) {
  held_.clear();
  // Every position gets a fresh object, even one that the message leaves out. Pointers to the
  // former slots no longer follow later changes.
  for (int position = 1; position <= MAX_WAIGONG_WUXUE_SLOT_COUNT; ++position) {
    DicWaiGongWuXueSlot.Set(position, New<RoleWuXueSlotVo>(position));
  }
  for (const auto& told : all.martialSkillPositionMsg) {
    const auto slot = NamedSlot(told.positionId);
    if (!slot) continue;
    slot->Level = told.positionLevel;
    slot->WuXueVo = told.martialSkillMsg ? WuXueProxy::Instance().CreateWuXueVo(*told.martialSkillMsg) : nullptr;
    slot->State = slot->WuXueVo ? RoleWuXueSlotState::EQUIPPED : RoleWuXueSlotState::ACTIVATION;
    if (slot->WuXueVo) held_.insert(slot->WuXueVo->uId);
  }
  // The points are worked out only after all slots are filled, because judging one slot means
  // looking at the arts in the others.
  RefreshRedPoint();
  RefreshWuXueStudyRedPoint();
  AnnounceChange();  // a level that was gained may have opened one
}

void RoleWuXueSlotProxy::OnLevelled(const msg::S2CUpSkillPositionLv& levelled) {
  const auto slot = NamedSlot(levelled.positionId);
  if (!slot) return;
  slot->Level = levelled.positionLevel;
  AnnounceChange();
}

void RoleWuXueSlotProxy::OnAllLevelled(const msg::S2CAutoUpSkillPositionLv& all) {
  for (const auto& levelled : all.skillPositionLvMsg) {
    // A position that is not known is skipped and the rest still apply; a single announcement
    // covers them all.
    if (const auto slot = NamedSlot(levelled.positionId)) slot->Level = levelled.positionLevel;
  }
  AnnounceChange();
}

void RoleWuXueSlotProxy::OnOpened(const msg::S2COpenSkillPositionLv& opened) {
  const auto slot = NamedSlot(opened.skillPositionLvMsg->positionId);
  if (!slot) return;
  slot->State = RoleWuXueSlotState::ACTIVATION;
  slot->Level = opened.skillPositionLvMsg->positionLevel;
  AnnounceChange();
}

void RoleWuXueSlotProxy::OnEquipped(const msg::S2CAddSkillInPosition& equipped) {
  const auto slot = NamedSlot(equipped.positionId);
  if (!slot) return;
  const auto art = FindOwnedArt(equipped.id);
  if (!art) return DebugUtil::log(Format("no outer art {0}", equipped.id), DebugUtil::ERROR);
  // An art can lie in one slot only, so it is taken out of its former one before it is placed.
  // Moving book 42 from slot 2 to slot 4 leaves slot 2 open and empty. Finding the art has to come
  // before this, since the former slot may be where it was found.
  for (const auto& [position, former] : DicWaiGongWuXueSlot) {
    if (former->WuXueVo && former->WuXueVo->uId == art->uId) Empty(*former);
  }
  held_.insert(art->uId);
  slot->WuXueVo = art;
  // An art with UnderstandLv 0 is placed but marked NOSTUDY; from 1 on it is EQUIPPED.
  slot->State = art->UnderstandLv < 1 ? RoleWuXueSlotState::NOSTUDY : RoleWuXueSlotState::EQUIPPED;
  AnnounceChange();
}

void RoleWuXueSlotProxy::OnUnloaded(const msg::S2CDownSkillInPosition& unloaded) {
  const auto slot = NamedSlot(unloaded.positionId);
  if (!slot) return;
  // The book's id stays in held_, so HasHeld remains true for it after it is taken out.
  Empty(*slot);
  AnnounceChange();
}

void RoleWuXueSlotProxy::OnStudied(const msg::S2CMartialUpLevel& studied) {
  const auto art = NamedArt(static_cast<ArtPlace>(studied.type), studied.pos);
  if (!art) return;
  art->studyLv = studied.level;
  AnnounceChange();
}

void RoleWuXueSlotProxy::OnUnderstood(const msg::S2CMartialUpStar& understood) {
  const auto art = NamedArt(static_cast<ArtPlace>(understood.type), understood.pos);
  if (!art) return;
  art->UnderstandLv = understood.starLevelId;
  // The skills are rebuilt after the new star level is set and before the announcement, so that
  // listeners find both up to date.
  WuXueProxy::Instance().CreateSkills(art);
  AnnounceChange();
}

}  // namespace G
