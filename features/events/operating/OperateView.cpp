/*
 * Shows the menu of activities and the page of the chosen one. Menu rows draw themselves from the
 * activity they are bound to and redraw their red point when the model's state time changes.
 * setData() fills the texts and gears and may be repeated for the same activity, whereas Begin()
 * also scrolls to the first gear and loads the banner. Frame() keeps the time left current from
 * `curData`.
 */
#include "features/events/operating/OperateView.h"

#include "config/helpers/GameApp.h"
#include "config/helpers/StringUtil.h"
#include "features/events/OperateProxy.h"
#include "features/events/operating/OperateBanner.h"
#include "features/events/operating/OperatePageItem.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/KitLite.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/RateGate.h"

namespace G {

void OperateItem::Frame() {
  // Tests for a different stamp, not a later one. ShowRedPoint() stores the stamp it drew for, so
  // the model is searched again only after a change.
  if (mData && lastStateChangeTime != OperateProxy::Instance()->LastStateTime) ShowRedPoint();
}

void OperateItem::OnRenderer() {
  // The order has to match the numbers of the kinds, 0 to 3, as `at` throws for others. Kind 1,
  // when selected, gives "limit_selected".
  static constexpr std::array kIcons{"charge", "limit", "exchange", "charge_everyday"};  // by kind
  const auto activity = GetData<Ptr<OperateListData>>();
  // The name carries several texts: the first is the menu's, and setData() uses the second and
  // third on the page.
  m_TxtName->SetText(StringUtil::SplitOften1(activity->name).front());
  ShowChosen(activity->IsSelect);
  const std::string icon = kIcons.at(static_cast<std::size_t>(activity->activityType));
  ShowSprite(m_ImgIcon, "yunyinhuodong", icon + (activity->IsSelect ? "_selected" : "_unselected"));
  ShowRedPoint();  // the row may have shown another activity
}

void OperateItem::ShowRedPoint() {
  const auto model = OperateProxy::Instance();
  lastStateChangeTime = model->LastStateTime;
  m_GoRedPoint->SetActive(model->haveRewardUnTaken(GetData<Ptr<OperateListData>>()->activityId));
}

void OperateView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_BtnClose, "BtnClose");
  b.Rows<OperateItem>(m_Dl, "Menu/Viewport/Content");
  b.Part(m_Banner, "Banner");
  b.Rows<OperatePageItem>(m_PageList, "Gears/Viewport/Content");
  b.Part(m_DesText, "DesText");
  b.Part(m_DesText1, "DesText1");
  b.Part(m_DesText2, "DesText2");
  b.Part(btnCharge, "BtnCharge");
}

void OperateView::Frame() {
  constexpr int kAllUnits = 15;
  if (!curData || !EveryNth(10)) return;
  const int left = static_cast<int>(GameApp::SecondsUntil(curData->endTime));
  // At exactly 0 a time is still shown; the closing text needs a negative rest.
  m_DesText2->SetText(left < 0 ? Localized(21801515)
                               : Localized(21801523) + White(KitLite::GetTimeFormatDHMS(left, kAllUnits)));
}

void OperateView::setData(const Ptr<OperateListData>& activity) {
  curData = activity;
  ShowPart(btnCharge, OperateProxy::IsRechargeActivity(activity->activityId));
  auto lines = StringUtil::SplitOften1(activity->name);
  // Anything but three parts is replaced by three empty ones, which keeps the reads below in
  // range. It must happen before `lead` refers into the vector.
  if (lines.size() != 3) lines.assign(3, "");
  const std::string& lead = lines.at(1);
  const int amount = OperateProxy::Instance()->getParam0(activity->activityId);
  // An empty lead, or a single space, stands without the amount. A lead "Total: " with 50 gives
  // "Total: 50", the number in white.
  m_DesText->SetText(lead.empty() || lead == " " ? lead : lead + White(std::to_string(amount)));
  m_DesText1->SetText(lines.at(2));
  m_PageList->SetDataProvider(activity->rewardList);
}

void OperateView::Begin(const OperateListData& activity) const {
  // An empty list has no item 0 to scroll to.
  if (!activity.rewardList.empty()) m_PageList->LocateRenderItemAtIndex(0, 0.1f);
  m_Banner->downloadBanner(activity.aGearBanner);
}

std::string OperateView::White(std::string_view text) { return CUtils::GetColorText("FFFFFFFF", text); }

}  // namespace G
