/*
 * Fills the window that tells who got what from one packet: its owner, the best and the worst
 * share, and a row for each taker. One award is worked out per showing and passed to all of them,
 * so they agree on the item. For a welfare packet the amounts of the owner and the takers are then
 * replaced by those in its table record.
 */
#include "features/circle/redpackets/RedEnvelopeDetailMediator.h"

#include "config/helpers/StringUtil.h"
#include "config/records/RedPacketPo.h"
#include "engine/assets/Assets.h"
#include "engine/widgets/ScrollView.h"
#include "features/circle/OwnNotes.h"
#include "features/circle/redpackets/RedEnvelopeAward.h"
#include "features/items/ResourcePointType.h"
#include "ui/Widgets.h"

namespace G {

// The amount written here may be replaced by the caller, so this has to run before showDetail or
// ShowTakers writes one from the table. The currency matters only if the award has no item.
void RedEnvelopeShare::Show(const PersonMoney& person, const RedEnvelopeAward& award, int currency) const {
  name->SetText(person.name);
  value->SetText(Format("{0:N0}", person.money));
  award.ShowIcon(icon, currency);
}

void RedEnvelopeDetailItem::Fields(Binder& b) {
  b.Part(share.name, "TxtName");
  b.Part(share.value, "TxtValue");
  b.Part(share.icon, "TxtValue/Icon");
}

void RedEnvelopeDetailView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  // The three places differ only in one word of their paths: "Best" gives TxtBestName,
  // TxtBestValue and TxtBestValue/Coin.
  for (const auto& [share, who] : {std::pair{&owner, "Owner"}, {&best, "Best"}, {&worst, "Worst"}}) {
    b.Part(share->name, Format("Txt{0}Name", who));
    b.Part(share->value, Format("Txt{0}Value", who));
    b.Part(share->icon, Format("Txt{0}Value/Coin", who));
  }
  b.Part(keyBG, "KeyBG");
  b.Part(txtKey, "TxtKey");
  b.Part(txtK, "Txtk");
  b.Part(scrrPlayers, "Scroll View");
  b.Part(btnClose, "Title/CloseButton");
}

void RedEnvelopeDetailView::showDetail(const RedEnvelopDetailVo& vo) {
  const RedEnvelopeAward award(vo.redType, vo.costItem);
  owner.Show(vo.owner, award, ResourcePointType::GOLDINGOT);
  best.Show(vo.best, award, ResourcePointType::COPPER);
  worst.Show(vo.worst, award, ResourcePointType::COPPER);
  if (award.welfare) owner.value->SetText(std::to_string(award.welfare->AwardNum));

  txtKey->SetText(vo.text);
  Localize(txtK, vo.redType == RedEnvelopeType::KEY ? 21801648 : 21801649);
  // The words give way only if both the record and its item were found. A welfare packet without a
  // record still shows them.
  const bool hasWords = !(award.welfare && award.item);
  ShowPart(txtKey, hasWords);
  ShowPart(txtK, hasWords);
  ShowPart(keyBG, hasWords);

  ShowTakers(vo.listPlayer, award);
}

// A welfare packet gives everybody the same, which its table says.
void RedEnvelopeDetailView::ShowTakers(const std::vector<PersonMoney>& takers, const RedEnvelopeAward& award) {
  // The second piece of AwardItem is the amount for everybody. If there are fewer than two pieces,
  // each row keeps the taker's own money.
  const auto gift = award.welfare ? StringUtil::SplitOften1(award.welfare->AwardItem) : std::vector<std::string>();
  FillRows(scrrPlayers->content, engine::Assets::Load<SceneNode>(RedEnvelopeDetailItem::kTemplate),
           static_cast<int>(takers.size()), [&](SceneNode& row, int i) {
             const RedEnvelopeShare& share = row.Get<RedEnvelopeDetailItem>()->share;
             share.Show(takers.at(i), award, ResourcePointType::COPPER);
             if (gift.size() > 1) share.value->SetText(gift.at(1));
           });
}

RedEnvelopeDetailMediator::RedEnvelopeDetailMediator() : WindowMediator("RedEnvelopeDetailMediator") {
  On(NotificationConstant::RED_ENVELOPE_DETAIL_UI_OPEN, &RedEnvelopeDetailMediator::Show);
}

void RedEnvelopeDetailMediator::Show(const Ptr<RedEnvelopDetailVo>& vo) {
  view.Open({.path = RedEnvelopeDetailView::kTemplate, .animation = true}, [this, vo](RedEnvelopeDetailView& v, bool) {
    Click(v.btnClose, [this] { view.Close(true, true); });
    // Without data the window still opens and can be closed, but nothing is filled in.
    if (vo) v.showDetail(*vo);
  });
}

}  // namespace G
