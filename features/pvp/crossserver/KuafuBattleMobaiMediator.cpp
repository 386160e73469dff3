/*
 * Shows the guild leaders who can be worshipped and sends the player's worship. Opening the window
 * paints the player's own count at once and requests the leaders, who are filled in when the
 * update note arrives. Each place gets its rank once, in Created, and uses it both for the model
 * preview and to tell the server whom the player worships. Two counts are kept apart: the
 * player's, held by the proxy, and the one each leader has received, held by the place.
 */
#include "features/pvp/crossserver/KuafuBattleMobaiMediator.h"

#include "features/appearance/widgets/ApperanceModelView.h"
#include "features/pvp/KuafuBattleProxy.h"
#include "features/pvp/OwnNotes.h"
#include "ui/Widgets.h"

namespace G {

void KuafuBattleMobaiItem::Fields(Binder& b) {
  b.Part(btnMobai, "MobaiButton");
  b.Part(goNone, "None");
  b.Part(txtName, "NameText");
  b.Part(txtNum, "NumText");
  b.Part(apperanceModelView, "DisplayImg");
}

void KuafuBattleMobaiItem::Created() {
  Click(btnMobai, [this] { Worship(); });
}

void KuafuBattleMobaiItem::SetTaken(bool taken) {
  ShowPart(btnMobai, taken);
  ShowPart(txtName, taken);
  ShowPart(txtNum, taken);
  ShowPart(apperanceModelView, taken);
  goNone->SetActive(!taken);
}

// The entry must carry its leader record, as it is dereferenced without a check. The received
// count replaces whatever Worship has added locally.
void KuafuBattleMobaiItem::SetData(const msg::KuafuMobaiRankMsg& entry) {
  const msg::KuafuGuildLeaderMsg& leader = *entry.kuafuGuildLeaderMsg;
  _num = entry.mobaiCount;
  txtName->SetText(leader.leaderName);
  txtNum->SetText(std::to_string(_num));
  // The preview takes the record's dress ids as its resources, and the body's resource as its dress.
  apperanceModelView->ShowMobilModel(leader.clan, leader.bodyResourceId, leader.bodyDressId, leader.wingDressId,
                                     leader.weaponDressId, _rank);
}

// At the limit, for example 3 of 3, there is only a tip. Otherwise the request goes out and the
// number under the leader rises at once, say from 12 to 13, without waiting for an answer. The
// player's own total is only read here; its text changes through ShowCount.
void KuafuBattleMobaiItem::Worship() {
  auto& model = KuafuBattleProxy::Instance();
  if (model.mobaiCount >= KuafuBattleProxy::MobaiLimit()) return Tip(70002029);
  model.SendC2SKuafuMobai(_rank);
  txtNum->SetText(std::to_string(++_num));
}

void KuafuBattleMobaiView::Fields(Binder& b) {
  KuafuBattleTabView::Fields(b);
  b.Part(txtNum, "NumNum");
  b.Parts(list, "Display{0}", 1, 4);
}

void KuafuBattleMobaiView::Created() {
  KuafuBattleTabView::Created();
  int rank = 0;
  for (const auto& place : list) {
    // Ranks start at 1 and follow the order of the list. Places start out empty, so no worship
    // button shows before a leader is there.
    place->SetRank(++rank);
    place->SetTaken(false);
  }
}

KuafuBattleMobaiMediator::KuafuBattleMobaiMediator() : WindowMediator("KUAFU_BATTLE_MOBAI_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = KuafuBattleMobaiMediator;
  On(N::SHOW_KUAFUBATTLE_MOBAI_VIEW, &Me::Show);
  On(N::UPDATE_KUAFUBATTLE_MOBAI_VIEW, &Me::ShowLeaders, When::Live);
  On(N::UPDATE_KUAFUBATTLE_MOBAI_COUNT_VIEW, &Me::ShowCount, When::Live);
  On(N::HIDE_KUAFUBATTLE_MOBAI_VIEW, &Me::Close);
}

void KuafuBattleMobaiMediator::Show() {
  view.Open({.path = KuafuBattleMobaiView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](KuafuBattleMobaiView&, bool) {
              ShowCount();
              KuafuBattleProxy::SendC2SKuafuMobaiRankMsg();
            });
}

void KuafuBattleMobaiMediator::ShowLeaders() {
  const auto& leaders = KuafuBattleProxy::Instance().kuafuMobaiRankMsg;
  // Runs over the places, not the leaders: with two leaders the last two places are emptied, and
  // leaders beyond the places are ignored. The first leader lands on rank 1, so the proxy's list
  // has to be in rank order.
  for (std::size_t i = 0; i < view->list.size(); ++i) {
    view->list.at(i)->SetTaken(i < leaders.size());
    if (i < leaders.size()) view->list.at(i)->SetData(leaders.at(i));
  }
}

void KuafuBattleMobaiMediator::ShowCount() {
  view->txtNum->SetText(Format("{0}/{1}", KuafuBattleProxy::Instance().mobaiCount, KuafuBattleProxy::MobaiLimit()));
}

}  // namespace G
