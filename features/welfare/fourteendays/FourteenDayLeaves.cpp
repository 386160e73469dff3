/*
 * Draws the leaves of a page of daily rewards, each either narrow or wide. SetData stores the day
 * and fills the texts; the picture or model waits for Expand, which calls ShowContent only when
 * data is there. One kind of leaf shows a single day's rewards, the other the progress of the
 * monthly sign-in. For dragging, the base asks each kind for its Rig, which must find the same
 * model that ShowContent rendered.
 */
#include "features/welfare/fourteendays/FourteenDayLeaves.h"

#include "config/StaticGroup.h"
#include "config/records/DressPo.h"
#include "config/records/ResourcePo.h"
#include "config/records/SevenDayRewardPo.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/widgets/TextureImage.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/welfare/EveryDayAwardProxy.h"
#include "features/welfare/FourteenDayProxy.h"
#include "ui/Widgets.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/previews/HorseShowModelView.h"
#include "ui/previews/RotateModelView.h"

namespace G {

void IFourteenDay::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(narrowBack_, "BG");
  b.Part(wideBack_, "BG1");
  b.Part(txtDay, "TxtDay");
  b.Part(child, "Child");
  b.Part(picture, "Child/ModelView");
  b.Part(turner_, "Child/ModelView");
}

void IFourteenDay::Created() {
  child->SetActive(false);
  // Stays off until Frame finds a texture, so no empty picture shows while the model is being
  // rendered.
  picture->SetEnabled(false);
  turner_->onDragStartHandler = [this](const PointerData&) {
    // The rig depends on the data and on a render that Expand starts, so it is sought when a drag
    // begins rather than at creation. Once found it is kept for later drags.
    if (turned_ || !data_) return;
    if (const auto rig = Rig()) turned_ = rig->m_GO;
  };
  turner_->onDragHandler = [this](const PointerData& drag) {
    // Negated, so a delta of 10 turns the model by -10 about the up axis.
    if (turned_) turned_->Transform().Turn(Vector3::Up, -drag.delta.x);
  };
}

void IFourteenDay::Frame() {
  if (!picture->IsEnabled() && picture->GetTexture()) picture->SetEnabled(true);
}

void IFourteenDay::Expand() {
  SetWide(true);
  // A leaf without data still widens but has nothing to draw; data that comes later shows its
  // content at the next Expand.
  if (data_) ShowContent();
}

void IFourteenDay::Collapse() { SetWide(false); }

bool IFourteenDay::IsExpanded() const { return child->Active(); }

void IFourteenDay::SetWide(bool wide) {
  child->SetActive(wide);
  narrowBack_->SetActive(!wide);
  wideBack_->SetActive(wide);
}

void FourteenDayItemView::Fields(Binder& b) {
  IFourteenDay::Fields(b);
  b.Part(narrowPicture_, "BG/BG");
  b.Part(widePicture_, "BG1/BG");
  b.Part(cellTemplate_, "ItemIconCell");
  b.Part(pic, "Child/Pic");
  b.Part(txtTitle, "Child/TxtTitle");
  b.Part(txtDes, "Child/TxtDes");
  b.Part(txtModelName, "Child/TxtModelName");
  b.Part(battlePower, "Child/BattlePower");
  b.Part(txtPower, "Child/BattlePower/TxtPower");
  b.Part(rewards, "Child/Reward");
  b.Part(txtState, "Child/TxtState");
  b.Part(btnTake, "Child/BtnTake");
}

void FourteenDayItemView::SetData(const Ptr<FourteenDayVO>& day) {
  data_ = day;
  const auto po = day->po;
  txtDay->SetText(Format("第{0}天", day->day));
  ShowState();
  Click(btnTake, [number = day->day] { FourteenDayProxy::Instance().RequestTakeReward(number); });
  const auto items = day->GetRewards();
  FillRows(rewards, cellTemplate_, static_cast<int>(items.size()), [&](SceneNode& cell, int i) {
    cell.Get<ItemIconCell>()->UpdateItemById(items.at(i).itemId, items.at(i).itemNum);
  });
  Localize(txtDes, po->word);
  Localize(txtTitle, po->word);
  Localize(txtModelName, po->name);
  battlePower->SetActive(po->combat > 0);
  txtPower->SetText(Format("战斗力+{0}", po->combat));
  for (const auto& back : {narrowPicture_, widePicture_}) ShowSprite(back, kAtlas, po->resourceIdpic.Text());
}

void FourteenDayItemView::ShowState() const {
  using enum FourteenDayState;
  const FourteenDayState state = data_->state;
  ShowPart(btnTake, state == Can);
  ShowPart(txtState, state != Can);
  if (state == Can) return txtState->SetText("可领取");
  // Can_NoT and Next_Day have texts of their own, and any state besides Can and these two gets the
  // last one.
  Localize(txtState, state == Can_NoT ? 19911339 : state == Next_Day ? 19911340 : 19910034);
}

Row<ResourcePo> FourteenDayItemView::Model() const {
  // The field is text, since for a Pic it names a sprite; where it is no number there is no model.
  const auto id = text::TryInt(data_->po->resourceIdNum);
  return id ? Find<ResourcePo>(*id) : Row<ResourcePo>();
}

void FourteenDayItemView::ShowContent() {
  using enum FourteenDayShow;
  const auto kind = static_cast<FourteenDayShow>(data_->po->resourceIdType);
  if (kind == Pic) return ShowSprite(pic, kAtlas, data_->po->resourceIdNum.Text(), true);
  const auto model = Model();
  // Relies on the enum's order: kinds outside the span from Horse to Pet draw nothing.
  if (!model || kind < Horse || kind > Pet) return;
  const auto kit = RenderTextureKit::GetInstance();
  if (kind == Weapon) return kit->SetWeaponRenderTexture(model->id, picture);
  kit->SetRoleRenderTexture(model->id, 0, "", 1, 1, kModelSize, {.FieldOfView = 40, .LocalPosition = {0, 1, 4}}, {},
                            picture, kModelGroup);
}

Ptr<SceneNodeRenderTexture> FourteenDayItemView::Rig() const {
  const auto model = Model();
  if (!model) return {};
  const auto kit = RenderTextureKit::GetInstance();
  // Weapons are looked up by a key of their own, such as Role_Weapon12 for id 12; the others are
  // found by id and size, which have to equal those in ShowContent.
  const bool isWeapon = static_cast<FourteenDayShow>(data_->po->resourceIdType) == FourteenDayShow::Weapon;
  return isWeapon ? kit->GetRoleRenderObjectByKey(Format("Role_Weapon{0}", model->id))
                  : kit->GetRoleRenderObject(model->id, "", kModelSize, 0);
}

void FourteenDaySignView::Fields(Binder& b) {
  IFourteenDay::Fields(b);
  b.Part(txtName, "Child/TxtName");
  b.Part(bar, "Child/Bar/Bar");
  b.Parts(listReward, "Child/Reward/ItemCell{0}", 1, kRewards);
  b.Parts(rewardDays, "Child/Reward/ItemCell{0}/Text", 1, kRewards);
}

void FourteenDaySignView::SetData(const Ptr<FourteenDayVO>& day) {
  constexpr float kDays = 28;
  // The day is stored so that Expand and dragging work; the leaf's own figures come from
  // EveryDayAwardProxy. Day 7 of 28 fills a quarter of the bar.
  data_ = day;
  txtDay->SetText("每月签到");
  bar->SetFillAmount(static_cast<float>(EveryDayAwardProxy::Instance().day) / kDays);
  if (const auto mount = Find<DressPo>(kMount)) txtName->SetText(mount->name().Text());
}

void FourteenDaySignView::ShowContent() {
  // Without the mount's row the model is left out, but the month's rewards still show.
  if (const auto mount = Find<DressPo>(kMount)) HorseShowModelView::Render(*mount, kModelSize, picture, kModelGroup);
  ShowMonthRewards();
}

Ptr<SceneNodeRenderTexture> FourteenDaySignView::Rig() const {
  const auto mount = Find<DressPo>(kMount);
  return mount ? HorseShowModelView::RigOf(*mount, kModelSize) : Ptr<SceneNodeRenderTexture>();
}

void FourteenDaySignView::ShowMonthRewards() const {
  const auto& rewards = EveryDayAwardProxy::Instance().Current().cumulativeAwardItemDic;
  // The cells are fixed in number, so any other count of rewards leaves them untouched; this also
  // keeps at(i) in range.
  if (rewards.size() != listReward.size()) return;
  int i = 0;
  for (const auto& [day, entry] : rewards) {
    const Reward reward = entry.RewardOfRole();
    listReward.at(i)->UpdateItemCell2(reward.itemId, reward.itemNum);
    rewardDays.at(i++)->SetText(Format("{0}天", day));
  }
}

}  // namespace G
