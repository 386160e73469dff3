/*
 * Draws the tiers of a day's recharge, the boxes for repeated days and the panel that opens for
 * one box. The state of every reward comes from RechargeDays, and nothing is claimed here
 * directly: the page passes in functions that make the claim. A press on a box sends a
 * notification with its icon, whose po holds the record that ShowBox takes. Fields leaves giftLoop
 * and rechargeLoop unbound, so the page must bind them before it calls Prepare.
 */
#include "features/recharge/widgets/RechargeDaysView.h"

#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/RewardCells.h"
#include "framework/Note.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/previews/BoxEffect.h"

namespace G {

void RechargeTierRow::Fields(Binder& b) {
  b.Part(texRecharge, "Name");
  b.EachChild(rewardIcons, "Group", 4);
  b.Part(btnClick, "Receive");
  b.Part(texClick, "Receive/Text");
}

void RechargeTierRow::Show(const RechargeDays& event, void (*claim)(int needTarget)) const {
  using Page = RechargeDaysView;
  static constexpr const char* kForms[] = {"今日充值<color=#bb1b1b>{0}</color>/{1}玉璧",
                                           "今日充值<color=#24ff00>{0}/{1}</color>玉璧",
                                           "今日充值<color=#24ff00>{0}/{1}玉璧</color>"};  // in the order of `Claim`
  const auto tier = GetData<RechargeDaysReward>();
  const int needTarget = tier.needTarget;
  const Claim state = event.EveryDayIsReceive(tier);
  ShowRewards(rewardIcons, ReadEntries<Reward>(Cell(tier.itemId)));
  // Below the target the real amount is shown, such as 30/100. From the target on it is the target
  // twice, so a recharge of 250 reads 100/100.
  texRecharge->SetText(Format(KLocalization::GetLocalString(kForms[static_cast<int>(state)]),
                              state == Claim::NotYet ? event.money : needTarget, needTarget));
  EnableButton(btnClick, state == Claim::Ready);
  // The handler keeps the target and the function by value, so the press claims the tier that was
  // drawn, whatever data the row holds by then.
  ClickEnabled(btnClick, [=] { claim(needTarget); });
  // A reward that can be claimed keeps the button's plain text colour; the other two states are
  // wrapped in the dimmed one.
  if (state == Claim::Ready) return Localize(texClick, Page::kClaimText);
  texClick->SetText(Format(Page::kDimmed, Localized(state == Claim::Taken ? Page::kClaimedText : Page::kNotYetText)));
}

void RechargeBoxIcon::Fields(Binder& b) {
  b.Part(btnClick, "");
  b.Part(effectRoot, "EffectRoot");
  b.Part(imgIcon, "Icon");
  b.Part(receive, "Receive");
  b.Part(texProgress, "Num");
}

void RechargeBoxIcon::UpdateItem(const RechargeDays& event, const RechargeDaysReward& box) {
  // Kept as a copy, since the notification of a press carries the icon and its receiver needs to
  // know which box it stands for.
  po = box;
  const auto [days, state] = event.GetTargetMsgByNeedTarget(po.needDay, po.needTarget);
  imgIcon->SetSprite("NewServerRecharge", po.icon);
  // Two days of three read 2/3. Five days of three read 3/3 in green, because the form uses the
  // needed number twice.
  texProgress->SetText(days < po.needDay ? Format("{0}/{1}", days, po.needDay)
                                         : Format("<color=#24ff00>{0}/{0}</color>", po.needDay));
  receive->SetActive(state == Claim::Taken);
  SetGrey(Ref<Image>(imgIcon), state == Claim::Taken);
  ShowGlow(state == Claim::Ready);
}

void RechargeBoxIcon::ShowGlow(bool show) {
  // The glow is made when it is first needed, and hiding one that was never made ends at the next
  // line.
  if (show && !effectRawImage) effectRawImage = BoxEffect::GetQualityRawImage();
  if (!effectRawImage) return;
  // Keeping the local transform and then clearing position and rotation puts the glow right on the
  // root.
  effectRawImage->SetParent(effectRoot, false);
  effectRawImage->Transform().SetLocalPosition({});
  effectRawImage->Transform().SetLocalRotation({});
  effectRawImage->SetActive(show);
}

void RechargeBoxRow::Fields(Binder& b) {
  b.Part(imgBG, "BG");
  b.Part(imgResourcePoint, "Archives/Icon");
  b.Part(texNum, "Archives/Num");
  b.EachChild(rewardIcons, "Group", 3);
}

void RechargeBoxRow::Show(const RechargeDays& event, const NoteName<Ref<RechargeBoxIcon>>& pressed) {
  // The row's data supplies just the target; the boxes that belong to it are looked up in the
  // event.
  const int needTarget = GetData<RechargeDaysReward>().needTarget;
  const auto boxes = event.GetRechargePosByNeedTarget(needTarget);
  imgResourcePoint->SetSprite("ResourceIcon", std::to_string(ResourcePointType::SILVERINGOT));
  texNum->SetText(std::to_string(needTarget));
  // Every second row has the background: index 0 is without it, index 1 has it.
  imgBG->SetActive(DRect().Index % 2 == 1);
  FillCells(rewardIcons, std::ssize(boxes), [&](RechargeBoxIcon& icon, int i) {
    icon.UpdateItem(event, boxes.at(i));
    // Bound again with every fill, so the press sends the icon together with the box that was just
    // put into it.
    Click(icon.btnClick, [pressed, box = RefTo(&icon)] { NoteSender::SendNotification(pressed, box); });
  });
}

void RechargeDaysView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(texDay, "Content/Title/Day");
  b.Parts(dayHeads, "Content/Title/Day{0}/Text", 1, 3);
  b.Part(boxPanel, "Box");
  b.Part(btnCloseBox, "Box/Mask");
  b.EachChild(itemList, "Box/Group", 4);
  b.Part(btnReceive, "Box/Receive");
  b.Part(texReceive, "Box/Receive/Text");
}

void RechargeDaysView::Prepare() const {
  CloseBox();
  Click(btnCloseBox, [this] { CloseBox(); });
  giftLoop->InitRendererList();
  rechargeLoop->InitRendererList();
}

void RechargeDaysView::ShowDayHeads(const std::vector<int>& dayList) const {
  // The heads take the days by position: with 2, 4 and 7 the first head names 2 days and the third
  // 7.
  FillCells(dayHeads, static_cast<int>(dayList.size()), [&](Text& head, int i) {
    head.SetText(Format(KLocalization::GetLocalString("累充{0}天"), dayList.at(i)));
  });
}

void RechargeDaysView::ShowBox(const RechargeDays& event, const RechargeDaysReward& box,
                               void (*claim)(int day, int needTarget)) const {
  const Claim state = event.GetTargetMsgByNeedTarget(box.needDay, box.needTarget).state;
  boxPanel->SetActive(true);
  ShowRewards(itemList, ReadEntries<Reward>(Cell(box.itemId)));
  EnableButton(btnReceive, state == Claim::Ready);
  // Day and target are copied out of the record, which is a reference that need not last until the
  // press. The claim goes out before the panel closes.
  ClickEnabled(btnReceive, [this, claim, day = box.needDay, needTarget = box.needTarget] {
    claim(day, needTarget);
    CloseBox();
  });
  // Unlike in the tier rows, a reward already taken isn't dimmed here; just the one not yet
  // reached is.
  texReceive->SetText(state == Claim::NotYet ? Format(kDimmed, Localized(kNotYetText))
                                             : Localized(state == Claim::Ready ? kClaimText : kClaimedText));
}

void RechargeDaysView::CloseBox() const { boxPanel->SetActive(false); }

}  // namespace G
