/*
 * Shows the closing ranking of the nine towers when SHOW_NINETOWERS_ENDRANK arrives. Once the
 * window is open, ShowRanking fills the best rows and the player's own row from nineTowerEndRank,
 * and ShowRewards fills the item cells from the config row of the layer. Both work through view,
 * so they run inside the open callback.
 */
#include "features/dungeons/tower/NineTowersEndRankMediator.h"

#include "config/helpers/ShowTimeUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NineTowerPo.h"
#include "features/dungeons/OwnNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/InvitationProxy.h"

namespace G {

void NineTowersEndRankItem::Fields(Binder& b) {
  b.Part(icon, "Icon");
  b.Part(txtRank, "RankText");
  b.Part(txtName, "NameText");
  b.Part(txtTime, "TimeText");
}

void NineTowersEndRankItem::SetData(int rank, const NineTowersProxy::Climber& entry) {
  txtRank->SetText(std::to_string(rank));
  txtName->SetText(entry.name);
  txtTime->SetText(ShowTimeUtil::GetTime(entry.time));
}

// The rank stays blank and a fixed text takes the place of the time, since there is no entry to
// read them from.
void NineTowersEndRankItem::SetSelf() {
  txtRank->SetText("");
  txtName->SetText(MyRole().name());
  Localize(txtTime, 22200072);
}

void NineTowersEndRankView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(mask, "MaskBg");
  b.Part(btnClose, "Title/CloseButton");
  b.Parts(bestRows, "RankItem{0}", 1, 3);
  // The fourth row has the same layout as the best three but is kept apart, for the player
  // himself.
  b.Part(ownRow, "RankItem4");
  b.Parts(itemCells, "ItemCell{0}", 1, 3);
  b.Part(txtAward, "AwardText");
}

NineTowersEndRankMediator::NineTowersEndRankMediator() : WindowMediator("NINETOWERSENDRANK_MEDIATOR") {
  On(NotificationConstant::SHOW_NINETOWERS_ENDRANK, &NineTowersEndRankMediator::ShowView);
}

void NineTowersEndRankMediator::ShowView() {
  view.Open({.path = NineTowersEndRankView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](NineTowersEndRankView& window, bool) {
              InvitationProxy::Shield(window, window.mask->Node());  // from a touch that was meant for the fight
              Click(window.mask, [this] { view.Close(); });
              Click(window.btnClose, [this] { view.Close(); });
              ShowRanking();
              ShowRewards();
            });
}

void NineTowersEndRankMediator::ShowRanking() {
  const auto& ranking = NineTowersProxy::Instance().nineTowerEndRank;
  FillCells(view->bestRows, static_cast<int>(ranking.size()),
            [&](NineTowersEndRankItem& row, int i) { row.SetData(i + 1, ranking.at(i)); });
  // The player is recognised by name, and his rank is his position in the list plus one: index 4
  // becomes rank 5. He may therefore appear both among the best rows and in his own.
  const auto own = std::ranges::find(ranking, MyRole().name(), &NineTowersProxy::Climber::name);
  if (own == ranking.end()) return view->ownRow->SetSelf();
  view->ownRow->SetData(static_cast<int>(own - ranking.begin()) + 1, *own);
}

void NineTowersEndRankMediator::ShowRewards() {
  const auto layer = NineTowersProxy::Instance().GetNineTowerEndRankPo();
  // The qualifier is needed because this method hides the free function of the same name. Without
  // a config row an empty cell is parsed instead, which spares the null row.
  G::ShowRewards(view->itemCells, StringUtil::GetIdNumberVoList(layer ? layer->reward : Cell()));
  // Has to be read after the cells were filled, as the first cell's state tells whether there is a
  // reward. If there is none, a second text is added to the caption.
  const bool any = view->itemCells.front()->Node().Active();
  view->txtAward->SetText(Localized(22500285) + (any ? "" : Localized(16600001)));
}

}  // namespace G
