/*
 * Puts one reward on show by switching between three child previews: a dressed figure, a pet and a
 * mount. ShowModel reads a configured text, picks the entry that fits and passes kind and id to
 * ShowModelType, which hides everything before it turns one preview on; UnlockedBy finds such a
 * kind and id for an item. The last group passed in is remembered, so that Destroyed can release
 * it.
 */
#include "ui/previews/ShowModelView.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DressPo.h"
#include "config/records/NewItemPo.h"
#include "engine/scene/Binder.h"
#include "features/appearance/widgets/ApperanceModelView.h"
#include "features/pets/widgets/PetModelView.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/previews/HorseShowModelView.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void ShowModelView::Fields(Binder& b) {
  b.Part(apperanceModelView, "Appearance");
  b.Part(petModelSceneNode, "PetModelMask");
  b.Part(petModelView, "PetModelMask/PetModelView");
  b.Part(horseModelSceneNode, "HorseModelMask");
  b.Part(horseShowModelView, "HorseModelMask/HorseModelView");
}

std::optional<ShowModelView::Subject> ShowModelView::UnlockedBy(const NewItemPo& item) {
  static constexpr std::array<int, 4> kOfDressType{Fashion, Horse, Dazzle, Weapon};
  if (item.subType == CommonEnum::PropSubType::PetUnlockItem) return Subject{Pet, item.useValue};
  if (item.subType != CommonEnum::PropSubType::FashionMaterial) return {};
  // A condition is "kind|id|count", and kind 1 asks for an item.
  const auto namesItem = [id = std::to_string(item.id)](const std::vector<std::string>& condition) {
    return condition.size() >= 2 && condition.at(0) == "1" && condition.at(1) == id;
  };
  // The search takes the first row with a positive id and a condition naming the item: item 3001
  // matches 1|3001|5 but not 2|3001|5.
  const auto dress = FirstWhere(All<DressPo>(), [&](Row<DressPo> row) {
    return row->id > 0 && std::ranges::any_of(StringUtil::SplitToList1(row->unlockCondition3), namesItem);
  });
  if (!dress) return {};
  return Subject{At1(kOfDressType, dress->type, 0), dress->id};
}

void ShowModelView::ShowModel(Cell str, G::ShowModelType modelType) {
  const auto entries = StringUtil::SplitToList1(str);
  const int kind = text::Int(entries.at(0).at(0));
  // A lone entry holds the id right behind the kind: 1|305 shows pet 305.
  if (entries.size() == 1) return ShowModelType(kind, text::Int(entries.front().at(1)), modelType);
  // With 2|1|501,2|2|502 a player of clan 2 gets 502. The kind comes from the first entry alone,
  // and without a match the earlier preview and its group stay.
  for (const auto& entry : entries) {
    if (text::Int(entry.at(1)) == MyRole().clan) return ShowModelType(kind, text::Int(entry.at(2)), modelType);
  }
}

void ShowModelView::ShowModelType(int type, int id, G::ShowModelType modelType) {
  Type = modelType;
  // All three go off first, so an unknown kind, such as a Subject's type 0, leaves none of them
  // showing.
  apperanceModelView->Node().SetActive(false);
  petModelSceneNode->SetActive(false);
  horseModelSceneNode->SetActive(false);
  switch (type) {
    case Pet:
      petModelSceneNode->SetActive(true);
      return petModelView->SetPetView(id, static_cast<int>(modelType), true);
    case Fashion:
      return ShowLook(id, "fashion");
    case Weapon:
      return ShowLook(id, "weaponDecoration");
    case Dazzle:
      return ShowLook(id, "dazzle");
    case Horse:
      horseModelSceneNode->SetActive(true);
      return horseShowModelView->SetHorseView(id, static_cast<int>(modelType));
  }
}

void ShowModelView::ShowLook(int dressId, std::string_view part) {
  apperanceModelView->Node().SetActive(true);
  apperanceModelView->ShowModel(dressId, Find<DressPo>(dressId)->resourceId, part);
}

void ShowModelView::UnShowModel(G::ShowModelType modelType) {
  if (const auto kit = RenderTextureKit::GetInstance()) kit->ClearAll(static_cast<int>(modelType));
}

// The windows of the other groups release theirs when they close.
void ShowModelView::Destroyed() {
  using enum G::ShowModelType;
  // A view that has shown nothing still has Default, which isn't listed, so nothing is released.
  if (Type == Free_buy || Type == EveryDayAward || Type == SevenDayTarget || Type == Vip) UnShowModel(Type);
}

}  // namespace G
