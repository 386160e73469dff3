/*
 * Shows the track of features to come as a horizontal list with one row per notice. Open hands the
 * list all notices in order of level and fills it from the place that SystemOpen1Proxy picks. Each
 * row asks the proxy for the state of its notice and shows it on a plain or a big face. The button
 * of a waiting reward sends a request; the server's new list of taken rewards then returns as a
 * notification that refreshes the rows, as does a change of the role's level.
 */
#include "hud/unlock/SystemOpen1Mediator.h"

#include "config/helpers/StringUtil.h"
#include "config/records/SystemNoticePo.h"
#include "engine/widgets/LoopList.h"
#include "features/items/widgets/ItemCell.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "hud/OwnNotes.h"
#include "ui/Widgets.h"
#include "util/Text.h"
#include "util/Utf16.h"

namespace G {

void SystemOpenItemStateView1::Fields(Binder& b) {
  b.Part(TextTitle, "Title");
  b.Part(TextDes, "Des");
  b.Part(ItemCellBox, "ItemCell");
  b.Part(ButtonGet, "BtnGet");
  b.Part(ImageAlreadyGet, "BgAlreadyGet");
}

void SystemOpenItemStateView1::Show(const SystemNoticePo& notice, SystemOpen1Proxy::State state) const {
  using enum SystemOpen1Proxy::State;
  // Only the first reward of the notice is shown, and only when it has at least two fields.
  const auto rewards = StringUtil::SplitToList1(notice.award);
  if (!rewards.empty() && rewards.front().size() >= 2) {
    ItemCellBox->UpdateItemCell3(text::Int(rewards.front().at(0)), text::Int(rewards.front().at(1)));
  }
  TextTitle->SetText(notice.name());
  TextDes->SetText(notice.description());
  // The three parts exclude each other: a goal shows its description, a waiting reward its button,
  // and a taken one its mark.
  ShowPart(TextDes, state == STATE_ING);
  ShowPart(ButtonGet, state == STATE_DONE);
  ShowPart(ImageAlreadyGet, state == STATE_ALREADY_GET);
  // The id is copied into the handler, because the click comes after the reference to the notice
  // has gone out of scope.
  Click(ButtonGet, [id = notice.id] { SystemOpen1Proxy::C2SGetReward(id); });
}

void SystemOpenItemStateView2::Fields(Binder& b) {
  SystemOpenItemStateView1::Fields(b);
  b.Part(ImageLoaderTitleBg, "BgTitle");
  b.Part(TextTitleBgDes, "BgTitle/BgBlack/Des");
}

void SystemOpenItemStateView2::Show(const SystemNoticePo& notice, SystemOpen1Proxy::State state) const {
  SystemOpenItemStateView1::Show(notice, state);
  ImageLoaderTitleBg->SetSprite("SystemOpen1Load", notice.itemImg.Text());
  TextTitleBgDes->SetText(notice.itemTextDes());
}

void SystemOpenItemView::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Parts(TextLevels, "Level{0}", 0, 1);
  // BgHand0 to BgHand2 follow the order of the State enum, since ScrollCellContent compares their
  // index with the state. A change to the enum must be made in the template too.
  b.Parts(BgHands, "BgHand{0}", 0, 2);
  b.Part(plain, "State0");
  b.Part(big, "State1");
}

void SystemOpenItemView::ScrollCellContent(const List<Any>& obj) {
  constexpr int kShortLevel = 3;  // characters
  const auto notice = obj->at(1).As<Row<SystemNoticePo>>();
  if (notice->isBig > 1) return;
  const auto state = SystemOpen1Proxy::Instance().GetItemState(*notice);
  // `isBig` chooses the face: 0 is the plain one, 1 the big one.
  ShowPart(plain, !notice->isBig);
  ShowPart(big, notice->isBig);
  (notice->isBig ? *big : *plain).Show(*notice, state);
  for (int i = 0; i < std::ssize(BgHands); ++i) ShowPart(BgHands.at(i), i == static_cast<int>(state));

  // A row may still show the label of its former notice, so both are hidden before one is chosen.
  HideParts(TextLevels.front(), TextLevels.back());
  if (state == SystemOpen1Proxy::State::STATE_ING) return;
  const std::string level = RoleInfoProxy::GetRankLevelStrByLv3(notice->needLv);
  // The length is counted in UTF-16 units, as a Chinese character takes three bytes in UTF-8.
  // Three units still go to the first label, four to the last.
  const auto& label = u16::Length(level) > kShortLevel ? TextLevels.back() : TextLevels.front();
  label->SetText(level);
  ShowPart(label, true);
}

void SystemOpenView1::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<SystemOpenItemView>(loopHorizontalScroll, "Bg/Scroll View");
  b.Part(BtnClose, "Bg/BtnClose");
}

SystemOpen1Mediator::SystemOpen1Mediator() : WindowMediator("SystemOpen1Mediator") {
  On(NotificationConstant::SYSTEM_OPEN_UI_OPEN, &SystemOpen1Mediator::Open);
  On(NotificationConstant::SYSTEM_OPEN_UI_UPDATE, &SystemOpen1Mediator::Refresh, When::Live);
  On(NotificationConstant::ROLE_ATTRIBUTE_UPDATE_LEVEL, &SystemOpen1Mediator::Refresh, When::Live);
}

void SystemOpen1Mediator::Open() {
  view.Open({.path = SystemOpenView1::kTemplate, .history = true, .animation = true}, [this](SystemOpenView1& v, bool) {
    Click(v.BtnClose, [this] { view.Close(); });
    // The rows must be set before the list is filled, and in this order: GetSelectedIndex counts
    // its place in the same sorted table.
    v.loopHorizontalScroll->SetRows(SystemOpen1Proxy::SystemNoticeTable());
    v.loopHorizontalScroll->RefillCells(SystemOpen1Proxy::Instance().GetSelectedIndex());
  });
}

// The view is used without a test because both notifications are bound with When::Live. Refreshing
// the rows is enough, as their order depends only on the required level, not on state.
void SystemOpen1Mediator::Refresh() { view->loopHorizontalScroll->RefreshCells(); }

}  // namespace G
