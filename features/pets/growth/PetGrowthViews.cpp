/*
 * Fills the pages that show a pet's growth: what an unowned pet could become, and what the next
 * level, rank or star gives an owned one and costs. Each view binds its parts by path in `Fields`,
 * and `Show` then rewrites them from the pet and the item counts of `PetProxy`. The three pages of
 * an owned pet share `ShowPetStep` for their attribute rows, each raising just one of level, rank
 * and star. On the rank and star pages `ShowCost` both draws the price and decides whether the
 * button can be pressed. A click on a potion only sends a notification; the counts change with a
 * later `Show`.
 */
#include "features/pets/growth/PetGrowthViews.h"

#include "config/StaticGroup.h"
#include "config/records/AttributePo.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/Slider.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetProxy.h"
#include "features/pets/widgets/PetLook.h"
#include "features/role/RoleNotes.h"
#include "framework/Note.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/NADUtils.h"
#include "ui/widgets/CommonProgressBar.h"
#include "ui/widgets/Star.h"

namespace G {

// The power row and three attributes. The page of an unowned pet has a text of its own for the
// power, so it asks for one row less.
constexpr int kPetAttributeRows = 4;

// What the pet has now, and would have at that level, rank and star.
static void ShowPetStep(const PetAttributeItems& rows, const PlayerPet& own, int level, int rank, int star) {
  const Pet& pet = *own.pet;
  // The pet's real power can differ from the formula's result for its present level, rank and
  // star. That difference is carried over to the next step: with 1250 owned, 1200 by formula and
  // 1300 for the next step, the row shows 1250 and 1350.
  const int beyondFormula = own.power - pet.GetPower(own.level, own.rank, own.star);
  const int nextPower = pet.GetPower(level, rank, star);
  // A negative next power isn't a number to show, so it is replaced before the difference is
  // added; -1 plus 50 would otherwise appear as a next power of 49. The empty name leaves the
  // label of the power row alone.
  rows.at(0)->SetAttribute({}, own.power, nextPower < 0 ? Pet::kBeyond : nextPower + beyondFormula);
  const PetAttributes next = pet.GetPetAttribute(level, rank, star);
  int row = 1;
  // Row 0 is taken by the power, so the attributes start at 1, and those that find no row are left
  // out.
  for (const auto& [id, value] : pet.GetPetAttribute(own.level, own.rank, own.star)) {
    if (row == std::ssize(rows)) break;
    // Matched by id and not by position, so the two sets needn't have the same order. An id that
    // the next step lacks counts as beyond the end.
    const int* nextValue = next.Find(id);
    rows.at(row++)->SetAttribute(Find<AttributePo>(id)->name(), value, nextValue ? *nextValue : Pet::kBeyond);
  }
}

void PetAttributeItem::Fields(Binder& b) {
  b.Part(txtName, "name");
  b.PartIfAny(txtValue0, "value0");
  b.Part(txtValue1, "value1");
  b.PartIfAny(arrow, "arrow");
}

void PetAttributeItem::SetAttribute(const Str& name, int valueOld, int valueNew) {
  if (!name.Empty()) txtName->SetText(name);
  // Templates without an old value leave this reference unset.
  if (txtValue0) txtValue0->SetText(std::to_string(valueOld));
  txtValue1->SetText(std::to_string(valueNew));
  // Zero is a real value and stays visible; only a negative one hides the text and the arrow.
  ShowPart(txtValue1, valueNew >= 0);
  ShowPart(arrow, valueNew >= 0);
}

// The prefix is put before each path as it is, so one that names a parent node must end in a
// slash. `PetLevelUpView` passes an empty one.
void PetNameParts::Fields(Binder& b, const std::string& prefix) {
  b.Part(imgQuality, prefix + "imgQuality");
  b.Part(txtRank, prefix + "bgRank/Text");
  b.Part(txtName, prefix + "txtName");
  b.Part(txtLevel, prefix + "txtLevel");
  b.Part(stars, prefix + "Stars");
}

// The caller chooses the name, because the one of `PlayerPet` and the one of its `Pet` are
// separate; the level page passes `own->name()`.
void PetNameParts::Show(const PlayerPet& own, const std::string& name) const {
  PetLook::Frame(imgQuality, *own.pet);
  txtRank->SetText(std::to_string(own.rank));
  txtName->SetText(name);
  txtLevel->SetText(PetLook::Level(own.level));
  stars->SetStar(own.star);
}

void PetNotActiveView::Fields(Binder& b) {
  b.Part(imageQuality, "imgQuality");
  b.Part(txtName, "txtName");
  b.Part(txtMaxPower, "txtMaxPower/Text");
  b.EachChild(items, "Attributes", kPetAttributeRows - 1);
  b.Part(unlockItem, "ItemCell");
  b.Part(activeInfo, "txtNumber");
  b.Part(activeSlider, "Slider");
  b.Part(btnActive, "btnActive");
  b.Part(txtActiveItem, "txtActiveName");
}

void PetNotActiveView::Show(const Pet& pet) {
  PetLook::Frame(imageQuality, pet);
  txtName->SetText(pet.name);
  txtMaxPower->SetText(std::to_string(pet.GetMaxPower()));
  int row = 0;
  for (const auto& [id, value] : pet.GetMaxAttribute()) {
    if (row == std::ssize(items)) break;
    const auto item = items.at(row++);
    // The maximum goes in as both values: `txtValue1` is the text that each template must have,
    // and `txtValue0` gets the same number where it exists.
    if (const auto attribute = Find<AttributePo>(id)) item->SetAttribute(attribute->name(), value, value);
  }

  const int count = PetProxy::GetParcelItmCount(pet.itemId);
  unlockItem->UpdateItemCell(pet.itemId);
  txtActiveItem->SetText(Find<NewItemPo>(pet.itemId)->name());
  // A single token is enough. Without one this reads "0/1" over an empty slider and a disabled
  // button; three read "3/1", while the slider stays at 1.
  activeInfo->SetText(Format("{0}/1", count));
  activeSlider->SetValue(count > 0 ? 1 : 0);
  btnActive->interactable = count > 0;
}

void PetLevelUpView::Fields(Binder& b) {
  head.Fields(b, "");
  b.Part(btnSetName, "SetNameButton");
  b.Part(txtPower, "powerBG/Text");
  b.EachChild(items, "Attributes", kPetAttributeRows);
  b.Part(txtExp, "txtExp");
  b.Part(sliderLvUp, "Slider");
  b.Parts(potions, "ExpPotion{0}", 0, 2);
  b.Part(tipNotLvMax, "tipTxt");
  b.Part(tipLvMax, "tipTxtMax");
}

void PetLevelUpView::Show(const Ptr<PlayerPet>& own) {
  head.Show(*own, own->name());
  Click(btnSetName,
        [id = own->pet->id] { NoteSender::SendNotification(NotificationConstant::SHOW_PET_CHANGENAME_VIEW, id); });
  txtPower->SetText(std::to_string(own->power));
  ShowPetStep(items, *own, own->level + 1, own->rank, own->star);
  ShowExperience(*own);
  const auto& itemIds = own->pet->levelUpItem;
  FillCells(potions, static_cast<int>(itemIds.size()),
            [&](ItemCell& cell, int i) { ShowPotion(cell, itemIds.at(i), own); });
}

void PetLevelUpView::ShowExperience(const PlayerPet& own) {
  const bool highest = own.isReachMaxLv();
  tipNotLvMax->SetActive(!highest);
  tipLvMax->SetActive(highest);
  const int need = own.GetLvExp(own.level);
  // The text switches to a fixed message at the highest level, where a count towards the next one
  // has no meaning.
  txtExp->SetText(highest ? KLocalization::GetLocalString(19911166).Text() : Format("{0}/{1}", own.exp, need));
  sliderLvUp->SetChangeType(ValueChangeType::Lerp, 0.1f);
  // The casts keep the fraction, so 30 of 120 gives 0.25 and not 0. A need of zero shows a full
  // bar instead of dividing by it.
  sliderLvUp->SetDest(own.level, need > 0 ? static_cast<float>(own.exp) / static_cast<float>(need) : 1);
}

void PetLevelUpView::ShowPotion(ItemCell& cell, int itemId, const Ptr<PlayerPet>& own) {
  const int count = PetProxy::GetParcelItmCount(itemId);
  cell.UpdateItemCell2(itemId, count);
  cell.setCount(count);
  cell.onClickAction = {};  // an empty slot leads to the potion's sources
  // The click runs after this call has ended, so it keeps copies of the count and of the pointer.
  // The count is that of the last `Show`, but the pet's experience is read when the click comes.
  if (count > 0) cell.onClickAction = [=](const Any&) { ExpItemClick(itemId, count, *own); };
}

// As many as the level still needs, or all that there are.
void PetLevelUpView::ExpItemClick(int itemId, int itemCount, const PlayerPet& own) {
  const int need = own.GetLvExp(own.level) - own.exp, potionExp = Find<NewItemPo>(itemId)->useValue2;
  // The rounding below relies on this: a need of 0 would still come out as one potion.
  if (need <= 0) return;
  // Rounds up in whole numbers. With 250 missing and potions of 100, (250 - 1) / 100 + 1 makes 3;
  // with 200 missing it makes 2, not 3. The stock caps the result, and the test of `potionExp`
  // keeps a zero out of the division.
  const int useCount = potionExp > 0 ? std::min(itemCount, (need - 1) / potionExp + 1) : itemCount;
  // Three plain numbers, told apart only by their order: item, count, pet.
  NoteSender::SendNotification(NotificationConstant::SEND_PET_USE_LEVEL_UP_ITEM,
                               List<int>{itemId, useCount, own.pet->id});
}

void PetRankUpView::Fields(Binder& b) {
  b.EachChild(items, "Attributes", kPetAttributeRows);
  b.Part(arrow, "Ranks/arrowObject");
  b.Part(Rank1, "Ranks/bgRank1");
  b.Part(txtRank0, "Ranks/bgRank0/rank0/Text");
  b.Part(txtRank1, "Ranks/bgRank1/rank1/Text");
  b.Part(maxRankGo, "txtMaxRank");
  b.Part(rankUpPanel, "RankUpPanel");
  b.Part(itemCells.at(0), "RankUpPanel/Items/ItemBg/ItemCell");
  b.Part(itemCells.at(1), "RankUpPanel/Items/ItemBg1/ItemCell");
  b.Part(itemCells.at(2), "RankUpPanel/Items/ItemBg2/ItemCell");
  b.Part(btnRankUp, "RankUpPanel/btnRankUp");
  b.Part(effectRankUp0, "Ranks/bgRank0/rankUpeffectRoot");
  b.Part(effectRankUp1, "Ranks/bgRank1/ranUpEffectRoot");
}

void PetRankUpView::Show(const PlayerPet& own) {
  ShowPetStep(items, own, own.level, own.rank + 1, own.star);
  const bool highest = own.isReachMaxRank();
  for (const auto& part : {Rank1, arrow, rankUpPanel}) part->SetActive(!highest);
  maxRankGo->SetActive(highest);
  txtRank0->SetText(std::to_string(own.rank));
  txtRank1->SetText(std::to_string(own.rank + 1));
  // At the highest rank the cost isn't even looked up, as there is no further step to pay for.
  btnRankUp->interactable = !highest && ShowCost(own.rank);
}

bool PetRankUpView::ShowCost(int rank) {
  // The frame around a cell is its parent, so that is what gets hidden. The loop brings back just
  // the slots it fills.
  for (const auto& cell : itemCells) cell->Node().Parent()->SetActive(false);
  bool enough = true;
  int slot = 0;
  for (const auto& [itemId, need] : PlayerPet::GetRankItem(rank)) {
    const int owned = PetProxy::GetParcelItmCount(itemId);
    enough &= owned >= need;
    // Skips the drawing but not the count: a fourth item has no cell, yet a shortage of it still
    // disables the button.
    if (slot == std::ssize(itemCells)) continue;
    ItemCell& cell = *itemCells.at(slot++);
    cell.Node().Parent()->SetActive(true);
    cell.UpdateItemCell(itemId);
    cell.txtItemCount->SetText(Format("{0}/{1}", owned, need));
    ShowPart(cell.txtItemCount, true);
  }
  return enough;
}

// On the badge of the old rank, then on that of the next.
void PetRankUpView::PlayEffect() {
  // Shows the node while the effect plays and hides it when the effect reports its end, then
  // starts whatever was to follow.
  const auto flash = [](const Ref<SceneNode>& root, std::function<void()> then) {
    root->SetActive(true);
    const auto done = [root, then = std::move(then)] {
      root->SetActive(false);
      if (then) then();
    };
    UiEffect(root, "Q_pet_01", done, true);
  };
  // The second flash is the first one's follow-up, so they never overlap. The callback holds the
  // node itself and not the view.
  flash(effectRankUp0, [flash, next = effectRankUp1] { flash(next, {}); });
}

void PetStarUpView::Fields(Binder& b) {
  b.EachChild(petAttributeItems, "Attributes", kPetAttributeRows);
  skills.Fields(b, "Panels/Skill");
  b.Part(stars, "Panels/StarPanel/Star");
  b.Part(panelStarUp, "Panels/StarUpPanel");
  b.Part(starUpItem, "Panels/StarUpPanel/ItemCell");
  b.Part(txtNumber, "Panels/StarUpPanel/txtNumber");
  b.Part(txtName, "Panels/StarUpPanel/txtName");
  b.Part(slider, "Panels/StarUpPanel/Slider");
  b.Part(btnStarUp, "Panels/StarUpPanel/btnStarUp");
  b.Part(imgResource, "Panels/StarUpPanel/btnStarUp/Image");
  b.Part(txtResource, "Panels/StarUpPanel/btnStarUp/txtNumber");
  b.Part(panelMaxStar, "Panels/FinalPanel");
}

void PetStarUpView::Show(const PlayerPet& own) {
  ShowPetStep(petAttributeItems, own, own.level, own.rank, own.star + 1);
  const bool highest = own.isReachMaxStar();
  const auto star = own.GetNowPetStar();
  skills.Show(star, !highest);
  panelMaxStar->SetActive(highest);
  panelStarUp->SetActive(!highest);
  // The star's cost is read only below the highest star; at the top the button is disabled without
  // it.
  const bool affordable = !highest && ShowCost(*star);
  btnStarUp->interactable = affordable;
  stars->EndPikaPika();
  // The `bool` adds 0 or 1: a pet of 3 stars that can pay is drawn with 4, and otherwise with 3.
  stars->SetStar(own.star + affordable, affordable);
}

bool PetStarUpView::ShowCost(const PetStar& star) {
  const auto [itemId, need] = star.needItem;
  const int owned = PetProxy::GetParcelItmCount(itemId);
  starUpItem->UpdateItemCell2(itemId, owned);
  txtName->SetText(Find<NewItemPo>(itemId)->name());
  txtNumber->SetText(Format("{0}/{1}", owned, need));
  // Capped at 1 once there are enough, which also keeps a need of zero out of the division. 3 of
  // 12 gives 0.25.
  slider->SetValue(owned < need ? static_cast<float>(owned) / static_cast<float>(need) : 1);

  const auto [pointId, price] = star.needResource;
  const bool canPay = ResourcePointProxy::Instance()->getPoint(pointId) >= price;
  ItemIcon(imgResource, pointId);
  txtResource->SetText(NADUtils::NumToAdvancedChinese(price));
  // The colour tells of the price alone; a lack of the item shows in its count and slider. The
  // button needs both.
  txtResource->SetColor(NADUtils::StringToColor(canPay ? "#B6752FFF" : "#BC2F18FF"));
  return canPay && owned >= need;
}

}  // namespace G
