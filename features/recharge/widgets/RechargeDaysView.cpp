#include "features/recharge/widgets/RechargeDaysView.h"

#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/RewardCells.h"
#include "ui/Widgets.h"
#include "ui/helpers/UIUtils.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/previews/BoxEffect.h"

namespace G {

void RechargeTierRow::Fields(Binder& b) {
  b.Part(texRecharge, "Name");
  b.EachChild(rewardIcons, "Group", 4);
  b.Part(btnClick, "Receive");
  b.Part(texClick, "Receive/Text");
}

void RechargeTierRow::Show(Claim state, int money, int needTarget, Cell rewards, std::function<void()> claim) const {
  using Page = RechargeDaysView;
  static constexpr const char* kForms[] = {"今日充值<color=#bb1b1b>{0}</color>/{1}玉璧",
                                           "今日充值<color=#24ff00>{0}/{1}</color>玉璧",
                                           "今日充值<color=#24ff00>{0}/{1}玉璧</color>"};  // in the order of `Claim`
  ShowRewards(rewardIcons, ReadEntries<Reward>(rewards));
  texRecharge->SetText(Format(KLocalization::GetLocalString(kForms[static_cast<int>(state)]),
                              state == Claim::NotYet ? money : needTarget, needTarget));
  EnableButton(btnClick, state == Claim::Ready);
  ClickEnabled(btnClick, std::move(claim));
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

void RechargeBoxIcon::Show(Claim state, int days, int needDay, const std::string& icon) {
  imgIcon->SetSprite("NewServerRecharge", icon);
  texProgress->SetText(days < needDay ? Format("{0}/{1}", days, needDay)
                                      : Format("<color=#24ff00>{0}/{0}</color>", needDay));
  receive->SetActive(state == Claim::Taken);
  UIUtils::SetSpriteGray(Ref<Image>(imgIcon), state == Claim::Taken);
  ShowGlow(state == Claim::Ready);
}

void RechargeBoxIcon::ShowGlow(bool show) {
  if (show && !effectRawImage) effectRawImage = BoxEffect::GetQualityRawImage();
  if (!effectRawImage) return;
  effectRawImage->SetParent(effectRoot, false);
  effectRawImage->Transform().SetLocalPosition({});
  effectRawImage->Transform().SetLocalRotation({});
  effectRawImage->SetActive(show);
}

void RechargeBoxRow::Fields(Binder& b) {
  b.Part(imgBG, "BG");
  b.Part(imgResourcePoint, "Archives/Icon");
  b.Part(texNum, "Archives/Num");
}

void RechargeBoxRow::ShowAmount(int needTarget) const {
  imgResourcePoint->SetSprite("ResourceIcon", std::to_string(ResourcePointType::SILVERINGOT));
  texNum->SetText(std::to_string(needTarget));
  imgBG->SetActive(DRect().Index % 2 == 1);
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
  FillCells(dayHeads, static_cast<int>(dayList.size()), [&](Text& head, int i) {
    head.SetText(Format(KLocalization::GetLocalString("累充{0}天"), dayList.at(i)));
  });
}

void RechargeDaysView::ShowBox(Claim state, Cell rewards, std::function<void()> claim) const {
  boxPanel->SetActive(true);
  ShowRewards(itemList, ReadEntries<Reward>(rewards));
  EnableButton(btnReceive, state == Claim::Ready);
  ClickEnabled(btnReceive, [this, claim = std::move(claim)] {
    claim();
    CloseBox();
  });
  texReceive->SetText(state == Claim::NotYet ? Format(kDimmed, Localized(kNotYetText))
                                             : Localized(state == Claim::Ready ? kClaimText : kClaimedText));
}

void RechargeDaysView::CloseBox() const { boxPanel->SetActive(false); }

}  // namespace G
