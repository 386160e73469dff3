/*
 * Runs the money tree page, which offers one shake at a time, free or paid, and plays what it
 * brought. UpdateView picks the config row of the next shake from the state in NewWelfareProxy,
 * and SetInfo keeps that row's sum, VIP percent and cost in fields. UseMoneyTree pays by that cost
 * and ShowReward computes the shown sum from the same fields, so a reply has to be shown before an
 * update moves them on to the next shake.
 */
#include "features/shop/moneytree/MoneyTreeMediator.h"

#include "config/StaticGroup.h"
#include "config/define/ChatType.h"
#include "config/records/MoneyTreePo.h"
#include "engine/assets/Font.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/motion/Tween.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextureImage.h"
#include "features/chat/ChatProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemLook.h"
#include "features/recharge/VipProxy.h"
#include "features/shop/OwnNotes.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "features/welfare/NewWelfareProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "net/messages/Welfare.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/NADUtils.h"
#include "ui/previews/GRender.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Text.h"
#include "util/TimerMgr.h"

namespace G {

void MoneyTreeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(defaultTree, "Tree");
  b.Part(imgEffect, "Effect");
  b.Part(camera, "Stage/Camera");
  b.Part(panelEffect1, "Stage/Idle");
  b.Part(panelEffect2, "Stage/Shake");
  b.Part(getInfo1, "Award");
  b.Part(awardName, "Award/Name");
  b.Part(getGoldText, "Award/Count");
  b.Part(getInfo2, "Bonus");
  b.Part(vipGainText, "Bonus/Text");
  b.Part(useNumText, "UseNum");
  b.Part(timerGroup, "Timer");
  b.Part(timerText, "Timer/Text");
  b.Part(rewardGroup, "Reward");
  b.Part(rewardCRT, "Reward/Multiple");
  b.Part(rewardNum, "Reward/Count");
  b.Part(btnUse, "Use");
  b.Part(costIcon, "Use/CostIcon");
  b.Part(costNum, "Use/CostNum");
  b.Part(useFree, "Use/Free");
  b.Part(redPoint, "Use/RedPoint");
  b.Part(useGray, "UseGray");
}

// The camera renders the effects into imgEffect, which stays hidden until a shake. The reward
// starts at alpha 0 because ShowMoneyTreeEffect fades it in.
void MoneyTreeView::Created() {
  BaseUIView::Created();
  GRender::CreateGRender(camera, imgEffect, 1024, "GRenderShaderM");
  ShowPart(imgEffect, false);
  rewardGroup->alpha = 0;
  UiEffect(panelEffect1, "moneyTree_01");
}

MoneyTreeMediator::MoneyTreeMediator() : WindowMediator("MONEYTREE_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_MONEYTREE_VIEW, &MoneyTreeMediator::Show);
  On(N::HIDE_MONEYTREE_VIEW, &MoneyTreeMediator::Hide, When::Live);
  On(N::USER_MONEYTREE, &MoneyTreeMediator::ShowMoneyTreeEffect, When::Live);
  // VIP news counts too, since the level sets both the number of paid shakes and the percent
  // added.
  On({N::UPDATE_MONEYTREE_VIEW, N::OnUpdateVipInfo}, &MoneyTreeMediator::UpdateView, When::Live);
}

void MoneyTreeMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  if (!view) return;
  tookFree_ = false;
  NewWelfareProxy::Instance().SendMoneyTree();
  ClickEnabled(view->btnUse, [this] { UseMoneyTree(); });
  UpdateView();
}

void MoneyTreeMediator::UpdateView() {
  constexpr float kPause = 2;
  const auto& welfare = NewWelfareProxy::Instance();
  const bool free = welfare.isFree;
  const int cap = PaidShakes();
  // Row 1 is the free shake and paid ones start at row 2, so after 3 paid shakes the next is row
  // 5. With none left there is no row: the button turns grey and the fields of SetInfo keep their
  // last values.
  const auto shake = free                   ? Find<MoneyTreePo>(1)
                     : welfare.payNum < cap ? Find<MoneyTreePo>(welfare.payNum + 2)
                                            : nullptr;
  view->useNumText->SetText(Format("（{0}/{1}）", cap - welfare.payNum, cap));
  for (const auto& part : {view->useFree, view->redPoint}) part->SetActive(free);
  for (const auto& part : {view->getInfo1, view->getInfo2}) part->SetActive(bool(shake));
  view->useGray->SetActive(!shake);
  view->btnUse->interactable = bool(shake);
  ShowPart(view->costIcon, shake && !free);
  ShowPart(view->costNum, shake && !free);
  if (shake) SetInfo(*shake);
  // The guard set by a free shake holds for 2 more seconds once the price is on show, so that a
  // quick second tap doesn't pay.
  if (!free && tookFree_) view->Later(kPause, [this] { tookFree_ = false; });
  view->timerGroup->SetActive(!free);
  if (!free) SetTimeText();
}

// Needs the rows in rising order of VIP level. The first row above the player's level ends the
// range: if its num is 6, 5 paid shakes are allowed. If no row is above it, the last row's num is
// the cap.
int MoneyTreeMediator::PaidShakes() {
  const auto shakes = All<MoneyTreePo>();
  if (shakes.empty()) return 0;
  const auto beyond = FirstWhere(shakes, [](auto row) { return row->vip > VipProxy::Instance()->Level(); });
  return beyond ? beyond->num - 1 : shakes.back()->num;
}

void MoneyTreeMediator::SetInfo(const MoneyTreePo& shake) {
  // The cost reads as id|amount. With fewer than two numbers the last cost stays, both in curCost
  // and on the button.
  if (const auto cost = text::Ints(shake.cost, '|', text::Bad::Skip); cost.size() >= 2) {
    curCost = {cost.at(0), cost.at(1)};
    ItemIcon(view->costIcon, curCost.id);
    view->costNum->SetText(std::to_string(curCost.num));
  }
  // Item id and sum; here both must be present.
  const auto reward = text::Ints(shake.condition, '|');
  const auto vip = VipProxy::Instance();
  goldNum = reward.at(1);
  vipGain = vip->GetCurVipFunctionCount(VipProxy::Function::MoneyTree);
  view->awardName->SetText(CUtils::GetItemName(reward.at(0)));
  view->getGoldText->SetText(NADUtils::NumToAdvancedChinese(goldNum));
  view->vipGainText->SetText(Format("（vip{0}+{1}%）", vip->Level(), vipGain));
}

// And again in a second.
void MoneyTreeMediator::SetTimeText() {
  const auto& welfare = NewWelfareProxy::Instance();
  if (!view) return;
  // UpdateView doesn't call back here while a shake is free, so the chain of one-second timers
  // ends with this call. It also ends once the view is gone.
  if (welfare.isFree) return UpdateView();
  const std::int64_t left = welfare.SecondsUntilFree();
  // 3725 seconds give 1, 2 and 5.
  Localize(view->timerText, 21200005, left / 3600, left / 60 % 60, left % 60);
  TimerMgr::Instance()->CreateTimerByTime(
      "FreeMoneyTree", [this] { SetTimeText(); }, 1, 1);
}

// A free shake needs no check of funds. For a paid one a shortage only gets a tip, except in gold
// ingots, where PayOrPrompt takes over with the same callback.
void MoneyTreeMediator::UseMoneyTree() {
  constexpr int kFree = 1, kPaid = 2;
  if (NewWelfareProxy::Instance().isFree) {
    tookFree_ = true;
    return NewWelfareProxy::SendUseMoneyTree(kFree);
  }
  if (tookFree_) return Tip(22500103);
  const auto pay = [] { NewWelfareProxy::SendUseMoneyTree(kPaid); };
  if (ResourcePointProxy::Instance()->getPoint(curCost.id) >= curCost.num) return pay();
  if (curCost.id != ResourcePointType::GOLDINGOT) return Tip(19910106);
  PayOrPrompt(curCost.id, curCost.num, pay, {.whole = true});
}

void MoneyTreeMediator::ShowMoneyTreeEffect(const Ptr<msg::S2CUseMoneyTree>& shaken) {
  const auto shakes = [this](bool on) {
    view->defaultTree->SetActive(!on);
    ShowPart(view->imgEffect, on);
  };
  shakes(true);
  UiEffect(
      view->panelEffect2, "moneyTree_02", [shakes] { shakes(false); }, true);
  engine::Tween::Shake(view->panelEffect2, 1, 14, 12, 10);
  ShowReward(shaken->multiple);
  engine::Tween::Fade(view->rewardGroup, 1, 1);
  // Holds the group itself, guarded by WhenAlive, because the page may close before the 3 seconds
  // are up.
  const auto fade = [group = view->rewardGroup] { engine::Tween::Fade(group, 0, 1); };
  TimerMgr::Instance()->CreateTimerByTime("MoneyTreeReward", WhenAlive(view->rewardGroup, fade), 3, 1);
}

void MoneyTreeMediator::ShowReward(int multiple) {
  const float withVip = static_cast<float>(vipGain) / 100 + 1;
  // A sum of 1000, tripled and with 50 percent for VIP, gives 1000 * 3 * 1.5 = 4500.
  const std::string sum = NADUtils::NumToAdvancedChinese(ToInt(static_cast<float>(goldNum * multiple) * withVip));
  // Multiples 3 and 5 have fonts of their own; others above 1, such as 2 or 10, share font 2.
  const int fontNumber = multiple <= 1 ? 1 : multiple == 3 ? 3 : multiple == 5 ? 4 : 2;
  const auto font = ResourcesMgr::Load<engine::Font>(Format("Font/ImageFont/ImageFont{0}", fontNumber));
  for (const auto& text : {view->rewardCRT, view->rewardNum}) text->SetFont(font);
  // Only the label swaps the character; the chat message below keeps sum as it was.
  view->rewardNum->SetText("+" + text::Replaced(sum, "万", "W"));
  view->rewardCRT->SetText(Format("{0}倍", multiple));
  view->rewardCRT->SetEnabled(multiple > 1);
  if (multiple <= 1) return;
  ChatProxy::Instance()->sendChat(Localized(21200007, CUtils::GetRoleName(), multiple, sum),
                                  ChatType::CHAT_TYPE_CHANNEL_HORN, false, 0, false);
}

void MoneyTreeMediator::Hide() { view.Close(); }

}  // namespace G
