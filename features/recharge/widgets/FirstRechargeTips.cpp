/*
 * Advertises the first day's reward and draws itself whenever the component is enabled, so ShowUI
 * has no more to do than activate the node. Every button hides it first, and two of them then open
 * a recharge window.
 */
#include "features/recharge/widgets/FirstRechargeTips.h"

#include "config/StaticGroup.h"
#include "config/records/FirstChargeRewardPo.h"
#include "engine/scene/Binder.h"
#include "features/recharge/FirstRechargeProxyNew.h"
#include "features/recharge/RechargeNotes.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/Widgets.h"

namespace G {

void FirstRechargeTips::Fields(Binder& b) {
  b.Part(btnFirst, "");
  showcase.Fields(b, "", "Mask/RoleShowModel");
  b.Part(power, "Power");
  b.Part(num, "Num");
  b.Part(btnClose, "BtnClose");
  b.Part(btnRecharge, "BtnRecharge");
}

void FirstRechargeTips::Created() {
  Click(btnFirst, [this] { OnFirst(); });
  Click(btnClose, [this] { OnClose(); });
  Click(btnRecharge, [this] { OnRecharge(); });
  showcase.InitModels();
}

void FirstRechargeTips::Enabled() {
  constexpr float kSeconds = 10;
  // Started before the reward is looked up, so the panel also goes away after ten seconds when
  // there is no reward to show.
  After(RefTo(this), kSeconds, [this] { OnClose(); });  // its button stays, and the fight is in sight again
  const auto rewards = FirstRechargeProxyNew::Instance();
  rewards->isFirstOpen = false;
  const auto firstDay = rewards->GetDayReward(1);
  if (!firstDay) return;
  const auto po = Find<FirstChargeRewardPo>(firstDay->id);
  ShowPower(po->powerShow);
  showcase.PlayBackground(CanvasLayerOption::Main);
  showcase.Show(*po);
}

void FirstRechargeTips::ShowPower(int value) const {
  const std::string digits = std::to_string(value);
  const auto showDigit = [&](SceneNode& digit, int i) {
    // One sprite for each decimal digit: 507 uses the sprites ending in 5, 0 and 7, from left to
    // right.
    ShowSprite(digit.Get<Image>(), RewardShowcase::kAtlas, "zhu_sc_shuzi" + digits.substr(i, 1));
  };
  // The final 1 skips the caption, which is the first child of power, so that the digits are
  // filled in behind it.
  FillRows(power, RefTo(&num->Node()), static_cast<int>(digits.size()), showDigit, 1);
}

void FirstRechargeTips::OnClose() { Node().SetActive(false); }

void FirstRechargeTips::OnRecharge() {
  OnClose();
  ElfProxy::OpenUIByID(Window_ID::COMMERCE_CHONGZHI);
}

void FirstRechargeTips::OnFirst() {
  OnClose();
  EmberFacade::SendNotification(NotificationConstant::FIRSTRECHARGEVIEWOPEN);
}

}  // namespace G
