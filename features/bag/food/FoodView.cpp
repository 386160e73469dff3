/*
 * Draws the wheel of foods, the rows of effects and the animation of a draw. A click on a food
 * only sends FOOD_CHANGE; the lasting mark moves when UpdateSelect is called with the new choice.
 * For a draw, StartDrawAnima raises isInDrawAnima in FoodProxy and starts Spin, which moves the
 * mark along the wheel until it meets drawFood. EndDrawAnima then lowers the flag, puts the marks
 * right and sends the drawn food as the new choice. While the flag is up, clicks on foods and
 * changes of their red points are held back.
 */
#include "features/bag/food/FoodView.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/LoopList.h"
#include "features/bag/BagNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemLook.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "world/combat/TweenEffectController.h"

namespace G {

void FoodItem::Fields(Binder& b) {
  b.Part(btn, "");
  b.Part(imgQuality, "Mask/Quality");
  b.Part(imgIcon, "Food");
  b.Part(beSelectGo, "BeSelect");
  b.Part(imgRedPoint, "Red");
}

// Has to come before UpdateRed and CheckIsThisItem, which read po without a test.
void FoodItem::SetFood(Row<NewItemPo> food) {
  po = food;
  imgQuality->SetSprite(ItemQualityUtil::kFrameAtlas, po->GetQualityIconImgName());
  ItemIcon(imgIcon, po->id, true);
  Click(btn, [this] { onBtnSelectClick(); });
}

void FoodItem::UpdateSelect(Row<NewItemPo> selectedPo) {
  // Remembers the real choice. The spin moves the mark through UpdateSelectDirect and leaves this
  // alone, so EndDrawAnima can restore the mark from it.
  isSelect = selectedPo == po;
  UpdateSelectDirect(isSelect);
}

void FoodItem::UpdateSelectDirect(bool marked) const { beSelectGo->SetActive(marked); }

// During a draw the mark would give the result away.
void FoodItem::UpdateRed() const {
  const FoodProxy& model = FoodProxy::Instance();
  if (!model.isInDrawAnima) imgRedPoint->SetActive(model.IsRed(po->id));
}

void FoodItem::onBtnSelectClick() const {
  if (isSelect || FoodProxy::Instance().isInDrawAnima) return;
  NoteSender::SendNotification(NotificationConstant::FOOD_CHANGE, po);
}

bool FoodItem::CheckIsThisItem(int itemId) const { return po->id == itemId; }

void FoodEffectLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(txtPopertyName, "txtPopertyName");
  b.Part(txtParam1, "txtEffectParam1");
  b.Part(txtParam2, "txtEffectParam2");
}

void FoodEffectLoopItem::ScrollCellContent(const List<Any>& entry) {
  // The entry holds the row's index at 0 and its line at 1.
  const auto line = entry.at(1).As<Line>();
  Node().SetName(std::to_string(entry.at(0).As<int>()));
  txtPopertyName->SetText(line.effect.attributeName);
  const auto& [effect, eaten] = line;
  // The total so far, beside the gain of one portion: with 3 eaten and a value of 5, the texts
  // show 15 and 5.
  txtParam1->SetText(FoodProxy::ShownValue(effect.isPercent, static_cast<float>(eaten) * effect.value));
  txtParam2->SetText(FoodProxy::ShownValue(effect.isPercent, effect.value));
}

void FoodView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(foodItemParent, "FoodItemParent");
  b.Part(foodItem, "FoodItem");
  b.Part(btnDraw, "btnDraw");
  b.Part(txtDraw, "btnDraw/Text");
  b.Part(btnMedicine, "btnMedicine");
  b.Part(imgResultFood, "ResultFood");

  b.Part(panelR, "panelR");
  b.Part(txtFoodName, "panelR/txtsBasicPoperty/txtItemName");
  b.Part(txtNowUseInfo, "panelR/txtsBasicPoperty/txtNowUseInfo");
  b.Part(txtLevelUpUseInfo, "panelR/txtsBasicPoperty/txtNextUse");
  b.Part(effectTitle, "panelR/panelEatEffect/title");
  b.Rows<FoodEffectLoopItem>(scrollRectEffect, "panelR/panelEatEffect/MainEffect/Loop Vertical Scroll Rect");
  b.Part(itemCell, "panelR/itemCircle/ItemCell");
  b.Part(btnEat, "panelR/btnUse");
  b.Part(txtReachLimit, "panelR/txtLimitTips");
  b.Part(btnAll, "panelR/AllButton");

  b.Part(panelAll, "PanelAll");
  b.Part(btnBack, "PanelAll/BackButton");
  b.Part(txtAll, "PanelAll/AllText");
  b.Part(txtEffectName, "PanelAll/EffectNameText");
  b.Part(txtEffectValue, "PanelAll/EffectValueText");
  b.Part(powerRoot, "PanelAll/PowerRoot");
}

void FoodView::BuildWheel(const std::vector<Row<NewItemPo>>& foods) {
  constexpr float kRadius = 210;
  const auto count = static_cast<int>(foods.size());
  wheel.clear();
  FillRows(foodItemParent, RefTo(&foodItem->Node()), count, [&](SceneNode& entry, int i) {
    // Sine for x and cosine for y put the first food at the top and go on clockwise. Of 4 foods,
    // number 1 has a quarter turn and lands at (210, 0), on the right.
    const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(count);
    entry.Transform().SetLocalPosition({std::sin(angle) * kRadius, std::cos(angle) * kRadius, 0});
    wheel.emplace_back(entry.Get<FoodItem>())->SetFood(foods.at(i));
  });
}

void FoodView::StartDrawAnima(int startIdx) {
  // The shared flag blocks clicks and further draws; drawing_ records that this very view began
  // the draw and has to end it.
  drawing_ = FoodProxy::Instance().isInDrawAnima = true;
  // Forgets the last result, or Spin could stop at the food of the previous draw.
  FoodProxy::Instance().drawFood = 0;
  StopRoutines();
  StartRoutine(Spin(startIdx));
}

// The mark goes round once, then on to the drawn food. When the server names none of the wheel, it gives up.
Routine FoodView::Spin(int start) {
  constexpr float kEntriesPerSecond = 10;
  constexpr int kPatience = 100;  // entries beyond the second round
  // Bounds the wait for an answer: 8 foods allow 116 entries, about 11.6 seconds at this speed.
  const int count = static_cast<int>(wheel.size()), most = 2 * count + kPatience;
  int passed = 0;
  bool arrived = false;
  // Wraps round the wheel: from 6, after 3 steps on 8 foods, it is entry 1. The wheel must not be
  // empty, which drawOnClick checks before it starts a draw.
  const auto current = [&] { return wheel.at((start + passed) % count); };
  for (float distance = 0; !arrived && passed < most && FoodProxy::Instance().drawFood != FoodProxy::kNone;) {
    distance += kEntriesPerSecond * Clock::DeltaTime();
    current()->UpdateSelectDirect(false);
    // A long frame passes several, and the drawn one may be among them.
    while (passed < ToInt(distance) && !arrived) {
      ++passed;
      // The first round never counts as an arrival. drawFood is read at every step, because the
      // answer may come while the mark is moving.
      arrived = passed >= count && current()->CheckIsThisItem(FoodProxy::Instance().drawFood);
    }
    current()->UpdateSelectDirect(true);
    co_await NextFrame();
  }
  EndDrawAnima();
}

void FoodView::EndDrawAnima() {
  // Both the end of Spin and Disabled come here. The exchange lets the first call through and
  // turns a second one into nothing, so the item is announced once.
  if (!std::exchange(drawing_, false)) return;
  FoodProxy& model = FoodProxy::Instance();
  // Lowered before the loop below, since UpdateRed changes nothing while the flag is up.
  model.isInDrawAnima = false;
  if (G::Find<NewItemPo>(model.drawFood)) {
    PopTips::ShowItems(model.drawFood, 1);
    if (const auto effects = TweenEffectController::Instance()) effects->addFlyIconList(model.drawFood);
  }
  if (!RefTo(this)) return;  // destroyed in mid-draw

  for (const auto& entry : wheel) {
    entry->UpdateRed();
    entry->UpdateSelectDirect(entry->isSelect);
  }
  const auto drawn = FirstWhere(wheel, [&](const auto& entry) { return entry->CheckIsThisItem(model.drawFood); });
  // A result that is not on the wheel leaves the choice as it was.
  if (!drawn) return;
  NoteSender::SendNotification(NotificationConstant::FOOD_CHANGE, drawn->po);
  ShowResult(*drawn);
}

void FoodView::ShowResult(const FoodItem& drawn) {
  const auto result = RefTo(&imgResultFood->Node());
  ItemIcon(imgResultFood, drawn.po->id, true);
  result->SetActive(true);
  result->Transform().SetLocalScale({1, 1, 1});
  result->Transform().SetPosition(drawn.Node().Transform().Position());
  imgResultFood->SetColor(Color::White);
  // An earlier flight would go on moving this same image, and its last step would hide it in the
  // middle of the new one.
  sequence.Kill();
  // The image flies to the centre in one second and doubles its size meanwhile, as the scaling is
  // inserted at time 0. It then fades for half a second and is hidden.
  sequence = engine::Sequence()
                 .Append(Tween::Move(result, foodItemParent->Transform().Position(), 1))
                 .Append(Tween::Fade(imgResultFood, 0, 0.5f))
                 .Call([result] { result->SetActive(false); })
                 .Insert(0, Tween::Scale(result, {2, 2, 2}, 1));
}

}  // namespace G
