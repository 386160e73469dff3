#include "features/recharge/newserver/NewServerRechargeView.h"

#include "config/records/NewServerRechargePo.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/recharge/NewServerRechargeProxy.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"
#include "ui/helpers/UIUtils.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/previews/BoxEffect.h"

namespace G {

void NewServerRechargeRechargeItem::Fields(Binder& b) {
  b.Part(texRecharge, "Name");
  b.EachChild(rewardIcons, "Group", 4);
  b.Part(btnClick, "Receive");
  b.Part(texClick, "Receive/Text");
}

void NewServerRechargeRechargeItem::OnRenderer() {
  using Page = NewServerRechargeView;
  const auto po = GetData<Row<NewServerRechargePo>>();
  const Claim state = NewServerRechargeProxy::Instance().EveryDayIsReceive(*po);
  ShowRewards(rewardIcons, ReadEntries<Reward>(po->itemId));
  texRecharge->SetText(Progress(state, po->needTarget));
  EnableButton(btnClick, state == Claim::Ready);
  ClickEnabled(btnClick, [po] { NewServerRechargeProxy::SendGetEveryday(po->needTarget); });
  if (state == Claim::Ready) return Localize(texClick, Page::kClaimText);
  texClick->SetText(Format(Page::kDimmed, Localized(state == Claim::Taken ? Page::kClaimedText : Page::kNotYetText)));
}

std::string NewServerRechargeRechargeItem::Progress(Claim state, int needTarget) {
  static constexpr const char* kForms[] = {"今日充值<color=#bb1b1b>{0}</color>/{1}玉璧",
                                           "今日充值<color=#24ff00>{0}/{1}</color>玉璧",
                                           "今日充值<color=#24ff00>{0}/{1}玉璧</color>"};  // in the order of `Claim`
  const int shown = state == Claim::NotYet ? NewServerRechargeProxy::Instance().money : needTarget;
  return Format(KLocalization::GetLocalString(kForms[static_cast<int>(state)]), shown, needTarget);
}

void NewServerRechargeGiftIcon::Fields(Binder& b) {
  b.Part(btnClick, "");
  b.Part(effectRoot, "EffectRoot");
  b.Part(imgIcon, "Icon");
  b.Part(receive, "Receive");
  b.Part(texProgress, "Num");
}

void NewServerRechargeGiftIcon::UpdateItem(Row<NewServerRechargePo> row) {
  po = row;
  const auto [days, state] = NewServerRechargeProxy::Instance().GetTargetMsgByNeedTarget(po->needDay, po->needTarget);
  Click(btnClick,
        [this] { NoteSender::SendNotification(NotificationConstant::SHOW_NEWSERVER_RECHARGE_BOX, RefTo(this)); });
  imgIcon->SetSprite("NewServerRecharge", po->icon.Text());
  texProgress->SetText(days < po->needDay ? Format("{0}/{1}", days, po->needDay)
                                          : Format("<color=#24ff00>{0}/{0}</color>", po->needDay));
  receive->SetActive(state == Claim::Taken);
  UIUtils::SetSpriteGray(Ref<Image>(imgIcon), state == Claim::Taken);
  ShowGlow(state == Claim::Ready);
}

void NewServerRechargeGiftIcon::ShowGlow(bool show) {
  if (show && !effectRawImage) effectRawImage = BoxEffect::GetQualityRawImage();
  if (!effectRawImage) return;
  effectRawImage->SetParent(effectRoot, false);
  effectRawImage->Transform().SetLocalPosition({});
  effectRawImage->Transform().SetLocalRotation({});
  effectRawImage->SetActive(show);
}

void NewServerRechargeGiftItem::Fields(Binder& b) {
  b.Part(imgBG, "BG");
  b.Part(imgResourcePoint, "Archives/Icon");
  b.Part(texNum, "Archives/Num");
  b.EachChild(rewardIcons, "Group", 3);
}

void NewServerRechargeGiftItem::OnRenderer() {
  const int needTarget = GetData<Row<NewServerRechargePo>>()->needTarget;
  const auto boxes = NewServerRechargeProxy::Instance().GetRechargePosByNeedTarget(needTarget);
  imgResourcePoint->SetSprite("ResourceIcon", std::to_string(ResourcePointType::SILVERINGOT));
  texNum->SetText(std::to_string(needTarget));
  FillCells(rewardIcons, static_cast<int>(boxes.size()),
            [&](NewServerRechargeGiftIcon& box, int i) { box.UpdateItem(boxes.at(i)); });
  imgBG->SetActive(DRect().Index % 2 == 1);
}

void NewServerRechargeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(texDay, "Content/Title/Day");
  b.Parts(dayHeads, "Content/Title/Day{0}/Text", 1, 3);
  b.Rows<NewServerRechargeGiftItem>(giftLoop, "Content/GiftLoop/List");
  b.Rows<NewServerRechargeRechargeItem>(rechargeLoop, "Content/RechargeLoop/List");
  b.Part(boxPanel, "Box");
  b.Part(btnCloseBox, "Box/Mask");
  b.EachChild(itemList, "Box/Group", 4);
  b.Part(btnReceive, "Box/Receive");
  b.Part(texReceive, "Box/Receive/Text");
}

}  // namespace G
