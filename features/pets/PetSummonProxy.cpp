/*
 * Holds the two kinds of summon, the server's draw counts and the prize pages, and tells the
 * windows when the counts change. Summons and pages are built from config tables when first asked
 * for and dropped by Reset, so the next call builds them anew. SetDraws turns the server's figures
 * into what is left, while OnInfo and OnRecruited both pass through SetCounts.
 */
#include "features/pets/PetSummonProxy.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewPetChouPo.h"
#include "config/records/NewPetPo.h"
#include "config/records/SystemParamPo.h"
#include "features/pets/OwnNotes.h"
#include "framework/Facade.h"
#include "net/messages/Pets.h"

namespace G {

void PetSummonProxy::Init() {
  DataModelManager::RegisterDataModel(this);
  On(&PetSummonProxy::OnInfo);
  On(&PetSummonProxy::OnRecruited);
}

void PetSummonProxy::Reset() {
  for (const auto& [type, kind] : summons) kind->StopTicking();  // a window may still hold it
  summons.clear();
  _dicSummonInfo.clear();
}

const OrderedMap<PetSummonType, Ptr<PetSummon>>& PetSummonProxy::Summons() {
  if (summons.empty()) CreateSummons();
  return summons;
}

// The price parameter has two parts, the item at index 0 and its number at index 1.
Ptr<PetSummon> PetSummonProxy::MakeKind(PetSummonType type, int priceParam, int intervalParam) {
  const auto kind = New<PetSummon>(type);
  kind->drawItemId = ParamInt(priceParam, 0);
  kind->drawItemNumber = ParamInt(priceParam, 1);
  kind->freeDrawInterval = ParamInt(intervalParam);
  return kind;
}

void PetSummonProxy::CreateSummons() {
  using enum PetSummonType;
  constexpr int kFirstDrawsItem = 562, kNormalPrice = 563, kAdvancedPrice = 564, kNormalFreeDraws = 565,
                kNormalInterval = 566, kAdvancedInterval = 567, kAdvancedAward = 572;
  const auto normal = summons.Add(Normal, MakeKind(Normal, kNormalPrice, kNormalInterval));
  normal->maxFreeCountDay = ParamInt(kNormalFreeDraws);

  const auto advanced = summons.Add(Advanced, MakeKind(Advanced, kAdvancedPrice, kAdvancedInterval));
  advanced->firstTenDrawId = ParamInt(kFirstDrawsItem);
  advanced->highDrawCount = 10;
  advanced->pigStoneId = ParamInt(kAdvancedAward, 0);
  advanced->pigStoneCount = ParamInt(kAdvancedAward, 1);
  advanced->maxFreeCountDay = 1;
  // Comes after MakeKind has set the interval, as the setter runs updateState, which reads it.
  advanced->SetRestFreeCountDay(1);  // never used up: only its interval limits it
}

// Takes what is used and stores what is left: with a guarantee every 10 draws and 3 made toward
// it, restHighDrawCount becomes 7. The advanced kind's free count is not passed, as CreateSummons
// fixed it at 1.
void PetSummonProxy::SetDraws(int normalTime, int normalFreeDraws, int advancedTime, int towardGuarantee) {
  const auto normal = Summons().At(PetSummonType::Normal), advanced = Summons().At(PetSummonType::Advanced);
  normal->SetLastFreeDrawTime(normalTime);
  normal->SetRestFreeCountDay(normal->maxFreeCountDay - normalFreeDraws);
  advanced->SetLastFreeDrawTime(advancedTime);
  advanced->restHighDrawCount = advanced->highDrawCount - towardGuarantee;
}

const std::map<int, PetSummonProxy::PetSummonInfo>& PetSummonProxy::DicSummonInfo() {
  if (!_dicSummonInfo.empty()) return _dicSummonInfo;
  // Filled aside and moved in whole at the end, since a filled _dicSummonInfo is what marks the
  // pages as built.
  std::map<int, PetSummonInfo> pages;
  for (const auto prize : All<NewPetChouPo>()) AddPrize(pages[prize->showType], prize->showType, prize->itemId);
  for (auto& [showType, page] : pages) Sort(page);
  return _dicSummonInfo = std::move(pages);
}

void PetSummonProxy::AddPrize(PetSummonInfo& page, int showType, int itemId) {
  const auto addOnce = [](auto& list, auto entry) {
    if (std::ranges::count(list, entry) == 0) list.push_back(entry);
  };
  const auto item = Find<NewItemPo>(itemId);
  if (item->subType != CommonEnum::PropSubType::PetUnlockItem) return addOnce(page.ListItemIds, itemId);
  // Here useValue is the id of the pet that the item unlocks. Pets are listed only for showType 1
  // and 2, other items for any showType.
  if (PetSummon::KindOnWire(showType)) addOnce(page.ListNewPetPo, Find<NewPetPo>(item->useValue));
}

void PetSummonProxy::Sort(PetSummonInfo& page) {
  // Negated, so the highest quality comes first and equal ones go by rising id: quality 5 with id
  // 9 stands before quality 4 with id 2.
  std::ranges::sort(page.ListNewPetPo, {}, [](Row<NewPetPo> pet) { return std::pair(-pet->quality, pet->id); });
  std::ranges::sort(page.ListItemIds, {}, [](int id) { return std::pair(-Find<NewItemPo>(id)->quality, id); });
}

// A draw that it counts and no answer told of: the window would go on showing the prizes of the one before.
void PetSummonProxy::OnInfo(const msg::S2CPetInfo& info) {
  // Compared before SetCounts overwrites the old counts. OnRecruited has stored those of an
  // answered draw, so an info that repeats them leaves the result view open, and so does a count
  // that fell.
  if (info.seniorRecruitSum > HighSummonNumber || info.commonEverydayCount > commonEverydayCount) {
    Facade::SendNotification(NotificationConstant::HIDE_PET_SUMMON_RESULT_VIEW);
  }
  SetCounts(info.seniorRecruitSum, info.commonEverydayCount, info.seniorEverydayCount);
}

void PetSummonProxy::OnRecruited(const msg::S2CPetRecruit& drawn) {
  if (!PetSummon::KindOnWire(drawn.type)) return;
  SetCounts(drawn.seniorRecruitSum, drawn.commonEverydayCount, drawn.seniorEverydayCount);
}

// All three are set before the notice goes out, so a listener reads them together.
void PetSummonProxy::SetCounts(int advancedEver, int normalToday, int advancedToday) {
  HighSummonNumber = advancedEver;
  commonEverydayCount = normalToday;
  seniorEverydayCount = advancedToday;
  Facade::SendNotification(NotificationConstant::UPDATE_PET_SUMMON_VIEW_HIGH);
}

}  // namespace G
