/*
 * Shows the outcome of one red packet: the amount with its icon, the sender if he is named, and an
 * opening animation before the panel appears. Texts, icon and animation are set anew each time the
 * window opens.
 */
#include "features/circle/redpackets/RedEnvelopeEndMediator.h"

#include "features/circle/OwnNotes.h"
#include "features/circle/redpackets/RedEnvelopeAward.h"
#include "features/items/ResourcePointType.h"
#include "ui/Widgets.h"

namespace G {

void RedEnvelopeEndView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(pannel, "Pannel");
  b.Part(btnClose, "Pannel/BtnClose");
  b.Part(goldNum, "Pannel/GoldNum");
  b.Part(img, "Pannel/Coin");
  b.Part(txtName, "Pannel/NameBg/Text");
  b.Part(redBag, "RedBag");
}

void RedEnvelopeEndView::show(int value, const std::string& senderName) {
  // A negative value shows as 0.
  goldNum->SetText(std::to_string(std::max(value, 0)));
  // The parent is hidden and not just the text, or an empty name plate would remain.
  ShowPart(txtName->Node().Parent(), !senderName.empty());
  Localize(txtName, 70002048, senderName);
}

void RedEnvelopeEndView::showAnim() {
  constexpr float kDrop = 0.2f, kBurst = 0.05f, kGrow = 0.2f;
  const auto bag = RefTo(&redBag->Node());
  // A run still under way has to stop first, or it would write over the starting values set below.
  opening_.Kill();
  pannel->Transform().SetLocalScale({});
  redBag->SetColor({1, 1, 1, 1});
  bag->Transform().SetLocalScale(Vector3::One);
  bag->Rect()->SetAnchored({0, 400});
  // The drop takes until 0.2 s. Insert places the swelling at that moment, beside the fade, and
  // both end at 0.25 s. Then the panel grows until 0.45 s.
  opening_ = Sequence({.target = bag})
                 .Append(Tween::Anchored(bag, Vector2{}, kDrop))
                 .Append(Tween::Fade(redBag, 0, kBurst))
                 .Insert(kDrop, Tween::Scale(bag, Vector3::One * 2, kBurst))
                 .Append(Tween::Scale(pannel, Vector3::One, kGrow));
}

void RedEnvelopeEndView::showIcon(const RedEnvelopEndVO& vo) {
  // The award knows no item for NORMAL, so such a packet borrows that of COPPER. LUCK and KEY pass
  // unchanged, find no item and get the currency's sprite.
  const auto paidAs = vo.type == RedEnvelopeType::NORMAL ? RedEnvelopeType::COPPER : vo.type;
  RedEnvelopeAward(paidAs, vo.costItem).ShowIcon(img, ResourcePointType::COPPER);
}

RedEnvelopeEndMediator::RedEnvelopeEndMediator() : WindowMediator("RedEnvelopeEndMediator") {
  On(NotificationConstant::RED_ENVELOPE_END_UI_OPEN, &RedEnvelopeEndMediator::Show);
}

void RedEnvelopeEndMediator::Show(const Ptr<RedEnvelopEndVO>& vo) {
  view.Open({.path = RedEnvelopeEndView::kTemplate}, [this, vo](RedEnvelopeEndView& v, bool) {
    Click(v.btnClose, [this] { view.Close(); });
    v.show(vo->value, vo->senderName);
    v.showAnim();
    v.showIcon(*vo);
  });
}

}  // namespace G
