/*
 * Lists the guild's boxes and the ranking of those who brought them, and lets the player claim the
 * boxes all at once. GangTreasureProxy holds both lists; the window asks it for fresh data and
 * redraws when a notification arrives. Refresh covers everything, while RefreshBox leaves the
 * ranking alone. Unclaimed rows count down on their own in Frame and have the proxy remove a box
 * whose time is up.
 */
#include "features/guild/welfare/GuildTreasureMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/GuildBoxPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/LoopList.h"
#include "features/guild/GangTreasureProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/OwnNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/RoleInfoProxy.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Guild.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"
#include "util/Lists.h"
#include "util/RateGate.h"

namespace G {

void GuildTreasureContributeItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(txtName, "txtName");
  b.Part(txtCount, "txtCount");
}

void GuildTreasureContributeItem::ScrollCellContent(const List<Any>& obj) {
  const auto rank = obj->at(1).As<Ptr<msg::GuildBoxRankMsg>>();
  txtName->SetText(rank->contribName);
  txtCount->SetText(std::to_string(rank->boxCount));
}

void GuildTreasureDonateItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(itemIconCell, "ItemIconCell");
  b.Part(txtName, "TxtName");
  b.Part(txtWhy, "TxtWhy");
  b.Part(txtTime, "TxtTime");
  b.Part(isOpen, "State");
  b.Part(itemParent, "Grid");
  b.Part(itemTemplate, "Grid/Item");
}

void GuildTreasureDonateItem::ScrollCellContent(const List<Any>& obj) {
  // Kept for Frame, which goes on counting down after the row has been filled.
  box = obj->at(1).As<Ptr<GuildBox>>();
  const auto kind = Find<GuildBoxPo>(box->boxId);
  if (!kind) return PopTips::ShowPopTips(Format("找不到这个id{0}", box->boxId));
  itemIconCell->UpdateItemById(kind->boxIcon, 0);
  txtName->SetText(box->contributeName);
  Localize(txtWhy, kind->desc);
  // The time and the rewards exclude each other: a claimed box shows its state and contents, an
  // unclaimed one its remaining time.
  ShowPart(txtTime, !box->isGet);
  for (const auto& part : {isOpen, itemParent}) part->SetActive(box->isGet);
  if (box->isGet) return ShowRewards();
  UpdateTime();
}

// A box is only removed from here: that refills the list, which must not happen while it is being filled.
void GuildTreasureDonateItem::Frame() {
  // The null test comes first because Frame can run before the row has been given a box. Claimed
  // boxes have no countdown, so they are never removed from here.
  if (!box || box->isGet || !EveryNth(15)) return;
  if (box->Expired()) return GangTreasureProxy::Instance().RemoveGuildBox(box);
  UpdateTime();
}

void GuildTreasureDonateItem::UpdateTime() const {
  // Held at zero, since a box can run out between two checks or before its row is filled: -3
  // seconds are shown as 0.
  Localize(txtTime, 19911051, ShowTimeUtil::GetTime(static_cast<int>(std::max<std::int64_t>(box->SecondsLeft(), 0))));
}

void GuildTreasureDonateItem::ShowRewards() const {
  FillRows(itemParent, RefTo(&itemTemplate->Node()), static_cast<int>(box->itemReward.size()),
           [this](SceneNode& slot, int i) {
             const IdNumberVo reward = box->itemReward.at(i);
             ItemIcon(slot.Get<ExtendImage>(), reward.id);
             NADUtils::SetText(RefTo(&slot), "TxtValue", Format("{0}:{1}", CUtils::GetItemName(reward.id), reward.num));
           });
}

void GuildTreasure::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "btn_close");
  b.Part(txt_Box_Num_Value, "TxtValue");
  b.Part(btn_All_Open, "BtnOpen");
  b.Part(goNoTreasure, "Prompt");
  b.Rows<GuildTreasureDonateItem>(treasureScrollRect, "TreasureLoopScrollRect");
  b.Rows<GuildTreasureContributeItem>(contributeScrollRect, "ContributeLoopScrollRect");
  b.Part(txtContributeFirst, "First/Text");
  b.Part(txtSelfTreasure, "TextSelf/Text");
  b.Part(btn_IconRule, "IconRule");
  b.Part(obj_IconRule, "DonateHistory");
  b.Part(btn_Close_IconRule, "DonateHistory/btn_close");
  b.Part(txt_Rule_Content, "DonateHistory/Scroll View/Viewport/Content/Text");
}

GuildTreasureMediator::GuildTreasureMediator() : WindowMediator("GuildTreasureMediator") {
  On(NotificationConstant::SHOW_GUILD_TREASURE, &GuildTreasureMediator::Show);
  On(NotificationConstant::GANG_VIEW_CLOSE_GANG_UI, &GuildTreasureMediator::Close);
  On(NotificationConstant::GUILD_TREASURE_EARNED, &GuildTreasureMediator::AskForBoxes, When::Live);
  On(NotificationConstant::SHOW_GUILD_TREASURE_BOX, &GuildTreasureMediator::Refresh, When::Live);
  // Redraws only the box list, the counter and the button, as opening boxes does not call for a
  // new ranking.
  On(NotificationConstant::SHOW_GUILD_TREASURE_OPE_BOX, &GuildTreasureMediator::RefreshBox, When::Live);
  // Not tied to an open window, so AskAnew has to test the view before anything else.
  ReconnectProxy::Renew().Add(this, &GuildTreasureMediator::AskAnew);
}

// The answer may have gone down with the line. What was in opened boxes stays in sight.
void GuildTreasureMediator::AskAnew() {
  const auto& boxes = GangTreasureProxy::Instance().guildBoxList;
  // The first box stands for the whole list. The test for an empty list must precede front(),
  // which has no valid result without elements.
  if (view && (boxes.empty() || !boxes.front()->isGet)) AskForBoxes();
}

void GuildTreasureMediator::Show() {
  // Asked for before the window opens. Until the answer arrives, the callback draws whatever the
  // proxy already holds, and SHOW_GUILD_TREASURE_BOX then brings the redraw.
  GangTreasureProxy::SendC2SFindGuildBox();
  view.Open({.path = GuildTreasure::kTemplate}, [this](GuildTreasure&, bool) {
    Init();
    Refresh();
  });
}

void GuildTreasureMediator::Init() {
  Localize(view->txt_Rule_Content, 19911073);
  Click(view->btnClose, [this] { Close(); });
  Click(view->btn_IconRule, [this] { ShowPart(view->obj_IconRule, true); });
  Click(view->btn_Close_IconRule, [this] { HideParts(view->obj_IconRule); });
  Click(view->btn_All_Open, &GangTreasureProxy::SendC2SGetGuildBox);
}

void GuildTreasureMediator::Refresh() {
  view->goNoTreasure->SetActive(GangTreasureProxy::Instance().CanGetBoxCount() == 0);
  RefreshBox();
  RefreshRank();
}

void GuildTreasureMediator::Refill(LoopList& list, const auto& rows) {
  // Cells are cleared only when the list shrinks, so that none is left for a row that is gone:
  // going from 8 rows to 5 clears them, while 8 or more are refreshed in place.
  if (std::ssize(rows) < list.Count()) list.ClearCells();
  list.SetRows(rows);
  list.RefreshCells();
}

void GuildTreasureMediator::AskForBoxes() { GangTreasureProxy::SendC2SFindGuildBox(); }

void GuildTreasureMediator::RefreshBox() {
  constexpr int kMostBoxesParam = 643;
  const auto& treasure = GangTreasureProxy::Instance();
  Refill(*view->treasureScrollRect, treasure.guildBoxList);
  view->txt_Box_Num_Value->SetText(Format("{0}/{1}", treasure.CanGetBoxCount(), ParamInt(kMostBoxesParam)));
  // Uses the same count as the text above, so the button is disabled exactly when the counter
  // starts with 0.
  SetDisabled(view->btn_All_Open, treasure.CanGetBoxCount() == 0);
}

void GuildTreasureMediator::RefreshRank() {
  const auto& ranking = GangTreasureProxy::Instance().guildBoxRankList;
  // The player is found by name, as the ranking is compared on nothing else here. Someone who is
  // not in it gets an empty result and is shown with 0 boxes.
  const auto own = FirstWhere(ranking, [](const auto& rank) { return rank->contribName.Text() == MyRole().name(); });
  Refill(*view->contributeScrollRect, ranking);
  // The ranking is not sorted here: whoever stands at the front counts as first, so the proxy's
  // order matters.
  view->txtContributeFirst->SetText(ranking.empty() ? "暂无" : ranking.front()->contribName.Text());
  view->txtSelfTreasure->SetText(std::to_string(own ? own->boxCount : 0));
}

}  // namespace G
