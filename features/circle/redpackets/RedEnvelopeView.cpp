/*
 * Draws the list of red packets and reports clicks on it by packet id. showRedEnvelope builds all
 * rows anew, while refreshOne redraws a single one in place; both end in
 * RedEnvelopeItemView::show, which first picks the open or the closed face and then the paper. The
 * id a row keeps from show links it to its packet, for the click events as well as for refreshOne.
 */
#include "features/circle/redpackets/RedEnvelopeView.h"

#include "config/helpers/ColorUtil.h"
#include "engine/assets/Assets.h"
#include "engine/widgets/ScrollView.h"
#include "features/circle/RedEnvelopeVO.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/input/GoesByTap.h"

namespace G {

void RedEnvelopeItemView::Fields(Binder& b) {
  b.Part(btnTake, "");
  b.Part(tranOpen, "BGOpen");
  b.Part(txtState, "BGOpen/TxtState");
  b.Part(txtContent, "BGOpen/TxtContent");
  b.Part(txtOpenOwner, "BGOpen/TxtOwner");
  b.Part(btnDetail, "BGOpen/BtnDetail");
  b.Part(txtDetail, "BGOpen/BtnDetail/Text");
  b.Part(tranClose, "BGClose");
  b.Part(txtCloseOwner, "BGClose/TxtOwner");
  b.Part(key, "BGClose/Key");
  b.Part(Content, "BGClose/Content");
  b.Part(txtBlessing, "BGClose/Content/TxtContent");
  b.Part(joint, "Joint");
}

void RedEnvelopeItemView::show(const RedEnvelopeVO& vo, bool needShowJoint) {
  using enum RedEnvelopeStateType;
  constexpr int kLarge = 5'000'000;
  id = vo.id;
  if (vo.status == ALREADYTAKE || vo.status == EMPTY) ShowOpen(vo);
  if (vo.status == UNTAKE) ShowClosed(vo);
  joint->SetActive(needShowJoint);
  // Welfare goes before size, so a welfare packet of 5,000,000 copper is still purple. Any other
  // packet turns yellow from exactly that sum on; below it nothing is set and the template's paper
  // stays.
  if (vo.redType == RedEnvelopeType::WELFARE) {
    ShowPaper("purple");
  } else if (vo.Copper() >= kLarge) {
    ShowAsLarge();
  }
}

void RedEnvelopeItemView::ShowOpen(const RedEnvelopeVO& vo) {
  ShowPart(tranOpen, true);
  ShowPart(tranClose, false);
  Localize(txtState, vo.status == RedEnvelopeStateType::ALREADYTAKE ? 21801398 : 21801650);
  txtOpenOwner->SetText(vo.ownName);
  txtContent->SetText(vo.Words());
}

void RedEnvelopeItemView::ShowClosed(const RedEnvelopeVO& vo) {
  // A packet with a key shows the key sign in place of its words, which are then not written at
  // all.
  const bool locked = vo.redType == RedEnvelopeType::KEY;
  key->SetActive(locked);
  Content->SetActive(!locked);
  if (!locked) txtBlessing->SetText(vo.content);
  ShowPart(tranOpen, false);
  ShowPart(tranClose, true);
  txtCloseOwner->SetText(vo.ownName);
}

void RedEnvelopeItemView::ShowAsLarge() {
  ShowPaper("yellow");
  // The texts of both faces are coloured, whichever of them is showing.
  for (const auto& text : {txtContent, txtDetail, txtBlessing}) text->SetColor({0, 0, 0, 1});
  for (const auto& text : {txtOpenOwner, txtCloseOwner}) text->SetColor({0.5f, 0.5f, 0.5f, 1});
  txtState->SetColor(ColorUtil::StringToColor("b02917"));
}

void RedEnvelopeItemView::ShowPaper(std::string_view colour) {
  // The colour is part of the sprite names: "purple" gives red_open_purple and red_close_purple,
  // so a new colour needs both sprites.
  ShowSprite(tranOpen, "redpacket", Format("red_open_{0}", colour));
  ShowSprite(tranClose, "redpacket", Format("red_close_{0}", colour));
}

void RedEnvelopeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnWorld, "BtnWorld");
  b.Part(btnGuild, "BtnGuild");
  b.Part(scrrRedEnvelop, "Scroll View");
  b.Part(nothing, "Nothing");
  b.Part(btnClose, "Title/CloseButton");
  b.Part(tgWorld, "TGWorld");
  b.Part(tgGuild, "TGGuild");
  b.Part(btnTip, "BtnHelp");
  b.Part(btnCloseTip, "Tip");
}

void RedEnvelopeView::Created() {
  BaseUIView::Created();
  Click(btnTip, [this] { ShowPart(btnCloseTip, true); });
  GoesByTap::Add(btnCloseTip);
}

// A tip left open when the window went away would otherwise still be there when it is shown again.
void RedEnvelopeView::Enabled() { ShowPart(btnCloseTip, false); }

void RedEnvelopeView::showRedEnvelope(std::vector<Ptr<RedEnvelopeVO>> list) {
  constexpr int kInALine = 4;
  // The list was passed by value, so reversing it leaves the caller's order alone.
  std::ranges::reverse(list);
  SceneNodeUtility::removeAllChild(scrrRedEnvelop->content);  // an entry keeps the paper of its packet
  ShowPart(nothing, list.empty());
  FillRows(scrrRedEnvelop->content, engine::Assets::Load<SceneNode>(RedEnvelopeItemView::kTemplate),
           static_cast<int>(list.size()), [&](SceneNode& row, int i) {
             const auto entry = row.Get<RedEnvelopeItemView>();
             // With four in a line, the rows 0, 4 and 8 begin one and get no joint, as they have
             // no left neighbour.
             entry->show(*list.at(i), i % kInALine != 0);
             // The handler holds the id itself. refreshOne shows a row again only for the same id,
             // so the handler needn't be set anew.
             Click(entry->btnTake, [this, id = entry->id] { onRedEnvelopeItemClick.Raise(id); });
             Click(entry->btnDetail, [this, id = entry->id] { onRedEnvelopeDetailClick.Raise(id); });
           });
}

void RedEnvelopeView::refreshOne(const RedEnvelopeVO& vo) {
  for (const auto& row : scrrRedEnvelop->content->Children()) {
    const auto entry = row->Get<RedEnvelopeItemView>();
    // The joint depends on the place in the line and not on the packet, so its present state is
    // passed back in. A packet that isn't listed changes nothing.
    if (entry->id == vo.id) return entry->show(vo, entry->joint->Active());
  }
}

}  // namespace G
