/*
 * Fills the guide that rates the role's power and points to ways of raising it. Opening selects
 * the power category and requests the power figures. Fill then passes the category to the view,
 * which builds the category tags and shows one of two lists: power bars or starred hints. Choosing
 * a tag stores the category and sends the update note, which leads back to Fill. The power bars
 * also read the proxy again at intervals, since the figures may arrive after the rows are drawn.
 */
#include "features/role/stronger/StrongerMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/NewStrongPo.h"
#include "engine/widgets/LoopList.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/role/StrongerProxy.h"
#include "features/welfare/ChengZhangProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/Widgets.h"
#include "util/RateGate.h"

namespace G {

void StrongerTagLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(button, "");
  b.Part(label, "Text");
  b.Part(mark, "On");
}

void StrongerTagLoopItem::ScrollCellContent(const List<Any>& obj) {
  // The row's own data sits at index 1 of the list, as it does for the other rows here.
  const auto tag = obj.at(1).As<Ptr<StrongerTagVO>>();
  Localize(label, tag->po->tyoeNameId);
  label->SetColor(ColorUtil::IntToColor(tag->selected ? 0xB6752F : 0x4A415E));
  mark->SetActive(tag->selected);
  // Captures the tag itself, so its callback and config row stay alive as long as the button can
  // be clicked.
  Click(button, [tag] { tag->select(tag->po->type); });
}

void StrongerLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(icon, "Icon");
  b.Part(txtDes, "TxtDes");
  b.Part(btnGo, "BtnGo");
}

// Shared by both kinds of entry, which call it first because their own code relies on the `po` set
// here.
void StrongerLoopItem::ScrollCellContent(const List<Any>& obj) {
  po = obj.at(1).As<Row<NewStrongPo>>();
  ShowSprite(icon, "NewStrong", po->icon.Text());
  Localize(txtDes, po->descripId);
  Click(btnGo, [window = po->interfaceId] { ElfProxy::OpenUIByID(window); });
}

void StrongerPowerLoopItem::Fields(Binder& b) {
  StrongerLoopItem::Fields(b);
  b.Part(txtName, "TxtName");
  b.Part(bar, "BarBG/Bar");
  b.Part(txtPowerDes, "TxtPowerDes");
  b.Part(txtPowerValue, "TxtPowerValue");
}

void StrongerPowerLoopItem::ScrollCellContent(const List<Any>& obj) {
  StrongerLoopItem::ScrollCellContent(obj);
  Localize(txtName, po->nameId);
  ShowPower();
}

void StrongerPowerLoopItem::Frame() {
  // `po` is empty until the row receives its first content, and ShowPower would dereference it.
  if (po && EveryNth(30)) ShowPower();
}

// Bar and description come from the same rate, so they can't disagree; the number is fetched
// separately.
void StrongerPowerLoopItem::ShowPower() const {
  const float rate = StrongerProxy::Instance().GetPowerRate(po->subType);
  bar->SetFillAmount(rate);
  txtPowerDes->SetText(StrongerProxy::GetPowerTypeDes(rate));
  txtPowerValue->SetText(std::to_string(StrongerProxy::Instance().GetPowerValueByType(po->subType)));
}

void StrongerResourceLoopItem::Fields(Binder& b) {
  StrongerLoopItem::Fields(b);
  b.Part(txtGo, "BtnGo/Text");
  b.EachChild(stars, "Stars", 5);
}

void StrongerResourceLoopItem::ScrollCellContent(const List<Any>& obj) {
  StrongerLoopItem::ScrollCellContent(obj);
  Localize(txtGo, po->nameId);
  // Lights the first `star` of the stars: with 3, indices 0 to 2 are on, and 3 and 4 are off. Each
  // star is set both ways, so a row used again for another entry shows no leftovers.
  for (int i = 0; const auto& star : stars) star->SetActive(i++ < po->star);
}

void StrongerView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<StrongerTagLoopItem>(loopTag, "Left/LoopTag");
  b.Rows<StrongerPowerLoopItem>(loopPower, "Right/LoopPower");
  b.Rows<StrongerResourceLoopItem>(loopResource, "Right/LoopResource");
  b.Part(txtPower, "TxtPower/Value");
  b.Part(txtRecommend, "TxtRecommend/Value");
  b.EachChild(ratings, "TxtScore", 6);
  b.Part(btnClose, "BtnClose");
  b.Part(btnTasks, "BtnTasks");
  b.Part(tasksDot, "BtnTasks/RedPoint");
}

// Rebuilds the tags on each call, because the selected state is stored in them. The tag whose type
// equals `category` is marked, and each carries `select` to report a click.
void StrongerView::SetData(int category, const std::function<void(int)>& select) const {
  std::vector<Ptr<StrongerTagVO>> tags;
  for (const auto first : StrongerProxy::GetListType())
    tags.push_back(New<StrongerTagVO>(first, first->type == category, select));
  loopTag->SetRows(tags);
  loopTag->RefreshCells();

  const bool powers = category == StrongerProxy::kPowerCategory;
  ShowPart(loopPower, powers);
  ShowPart(loopResource, !powers);
  // Only the list that is shown receives rows; the hidden one keeps its old content until its
  // category is chosen again.
  LoopList& entries = powers ? *loopPower : *loopResource;
  entries.SetRows(powers ? StrongerProxy::GetListByType(category) : StrongerProxy::GetListStrongerResource(category));
  entries.RefillCells();
  ShowTotal();
}

void StrongerView::ShowTotal() const {
  txtPower->SetText(std::to_string(MyRole().totalPower));
  txtRecommend->SetText(std::to_string(StrongerProxy::GetRecommendBattlePower()));
  // Ratings count from 1, so a rating of 3 lights the third mark alone. A value outside the range
  // of marks lights none.
  for (int rating = 1; const auto& mark : ratings) mark->SetActive(rating++ == StrongerProxy::GetTotalPowerType());
}

StrongerMediator::StrongerMediator() : WindowMediator(NAME) {
  On(NotificationConstant::SHOW_STRONGER_VIEW, &StrongerMediator::Show);
  On(NotificationConstant::GROWSTRONGER_OPEN, &StrongerMediator::Show);
  On(NotificationConstant::HIDE_STRONGER_VIEW, &StrongerMediator::Close);
  On(NotificationConstant::STRONGER_VIEW_UPDATE, &StrongerMediator::Fill, When::Live);
  On(NotificationConstant::TOTAL_BATTLE_POWER_CHANGE, &StrongerMediator::OnPowerChanged, When::Live);
  On(NotificationConstant::GROWTASK_RED_POINT, &StrongerMediator::ShowTasksDot, When::Live);
}

// The category has to be stored before the note goes out, since Fill reads it from `_curType`.
void StrongerMediator::Select(int category) {
  _curType = category;
  SendNotification(NotificationConstant::STRONGER_VIEW_UPDATE);
}

void StrongerMediator::Fill() {
  view->SetData(_curType, [this](int category) { Select(category); });
}

// The player has grown by one of its ways, and is back.
void StrongerMediator::OnPowerChanged() {
  // Asks for fresh figures per system, while the total is redrawn at once from the role's data.
  // The power rows need no call here, as they look again by themselves.
  StrongerProxy::Instance().RequestAllPower();
  view->ShowTotal();
}

void StrongerMediator::Show() {
  // Each opening starts at the power category, whatever was selected last time.
  _curType = StrongerProxy::kPowerCategory;
  StrongerProxy::Instance().RequestAllPower();
  view.Open({.path = StrongerView::kTemplate, .history = true}, [this](StrongerView& guide, bool) {
    Click(guide.btnClose, [this] { Close(); });
    Click(guide.btnTasks, [] { SendNotification(NotificationConstant::STRONG_OPEN); });
    ChengZhangProxy::Instance()->isHaveRedPoint();
    Fill();
  });
}

}  // namespace G
