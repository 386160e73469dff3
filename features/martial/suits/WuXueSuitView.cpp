/*
 * Binds and paints the suit page without remembering what is chosen: the caller passes type,
 * subtype, position and ranks each time. These numbers count from 1, and rank 0 stands for a
 * position that isn't activated. The same item widget serves the grid and the two previews, while
 * the lines, tiers and piece names are worked out from the ranks of a whole suit.
 */
#include "features/martial/suits/WuXueSuitView.h"

#include "config/Entries.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"
#include "ui/previews/RoleShowModelView.h"
#include "ui/widgets/OpenSources.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"

namespace G {

void WuXueSuitItem::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(bg, "Bg");
  b.Part(icon, "Icon");
  b.Part(red, "Red");
  b.Part(goNoActive, "NoActive");
  b.Part(goRank, "Rank");
  b.Part(txtRank, "Rank/RankText");
  b.Part(txtName, "Name");
  b.Part(effectRoot1, "effectRoot1");
  b.Part(effectRoot2, "effectRoot2");
}

// Names are numbered by type, then subtype, then position. With two subtypes of four positions,
// type 2, subtype 1, position 3 gives 24100004 + (2 + 0) * 4 + 2 = 24100014. A change to either
// count shifts the ids, so the texts would have to move with it.
int WuXueSuitItem::NameId(int type, int subType, int pos) {
  constexpr int kFirst = 24100004;
  return kFirst + ((type - 1) * WuXueSuitProxy::kSubTypes + subType - 1) * WuXueSuitProxy::kPositions + pos - 1;
}

// Hides NoActive and the red dot whatever the rank; a caller that wants one of them must turn it
// on afterwards, as ShowPreview does.
void WuXueSuitItem::Show(const WuXueSuitVo& position) {
  const bool active = position.rank > 0, outer = position.subType == 1;
  HideParts(goNoActive, red);
  ShowPart(bg, !active);
  goRank->SetActive(active);
  txtRank->SetText(std::to_string(position.rank));
  Localize(txtName, NameId(position.type, position.subType, position.pos));
  effectRoot1->SetActive(active && outer);
  effectRoot2->SetActive(active && !outer);
  if (active) UiEffect(outer ? effectRoot1 : effectRoot2, outer ? "Q_WuXueSuit_03_b" : "Q_WuXueSuit_03_a");
  // The sprite's name holds state and place: type 1, subtype 2, position 3 is t123 when activated
  // and d123 before.
  ShowSprite(icon, "WuXueSuit",
             Format("{0}{1}{2}{3}", active ? "t" : "d", position.type, position.subType, position.pos), true);
}

// A segment with equal ends belongs to one position; one with different ends joins two neighbours.
const std::array<WuXueSuitLine::Segment, 12> WuXueSuitLine::kSegments{{
    {"Line1_1", 1, 1},
    {"Line2_1", 2, 2},
    {"Line2_2", 2, 2},
    {"Line3_1", 3, 3},
    {"Line3_2", 3, 3},
    {"Line4_1", 4, 4},
    {"Line4_2", 4, 4},
    {"Line1_2_1", 1, 2},
    {"Line2_3_1", 2, 3},
    {"Line2_3_2", 2, 3},
    {"Line3_4_1", 3, 4},
    {"Line3_4_2", 3, 4},
}};

void WuXueSuitLine::Fields(Binder& b) {
  for (std::size_t i = 0; i < kSegments.size(); ++i) b.Part(segments.at(i), kSegments.at(i).path);
}

// Both ends must be above rank 0. Ranks 1, 1, 0, 1 light the segments of positions 1, 2 and 4 and
// the one between 1 and 2, while all that touch position 3 stay dark.
void WuXueSuitLine::setRank(const WuXueSuitProxy::Ranks& ranks) {
  for (std::size_t i = 0; i < kSegments.size(); ++i) {
    segments.at(i)->SetActive(At1(ranks, kSegments.at(i).from) > 0 && At1(ranks, kSegments.at(i).to) > 0);
  }
}

void WuXueSuitBonus::Fields(Binder& b) {
  b.Part(name, "");
  b.Part(now, "ValueText");
  b.Part(next, "NextValueText");
}

void WuXueSuitTier::Fields(Binder& b) {
  b.Part(label, "Label");
  b.Part(bonus, "Attribute1Text");
}

void WuXueSuitView::Fields(Binder& b) {
  constexpr int kPositions = WuXueSuitProxy::kPositions;
  BaseUIView::Fields(b);
  for (const auto& [type, name] : {std::pair{1, "Wu"}, {2, "Qi"}}) {
    TypeTab& tab = At1(tabs, type);
    b.Part(tab.toggle, Format("TabMenu/{0}Toggle", name));
    b.Part(tab.label, Format("TabMenu/{0}Toggle/Label", name));
    b.Part(tab.red, Format("TabMenu/{0}Red", name));
    b.Part(tab.effectRoot, Format("effectRoot{0}", type));
    // The type is filled in first and the second {0} is left for Parts to number, so type 1 gives
    // LineSubType11 and LineSubType12.
    b.Parts(tab.lines, Format("LineSubType{0}", type) + "{0}", 1, WuXueSuitProxy::kSubTypes);
  }
  b.Part(tabGroup, "TabMenu");
  b.Part(imgLock, "TabMenu/Lock");
  b.Part(cellGroup, "");
  b.Parts(cells.front(), "WaiGong/WuXueSuitItem{0}", 1, kPositions);
  b.Parts(cells.back(), "NeiGong/WuXueSuitItem{0}", 1, kPositions);
  b.Part(suitItem1, "Preview/WuXueSuitItem1");
  b.Part(suitItem2, "Preview/WuXueSuitItem2");
  b.Parts(bonuses, "Preview/PreviewAttribute/Attribute{0}Text", 1, 2);
  b.Part(txtSuitName, "Suit/SuitNameText");
  b.Parts(pieceNames, "Suit/SuitName/SuitText{0}", 1, kPositions);
  // Starts at Suit2, so index 0 of tiers is the bonus of two pieces; ShowSuit relies on that
  // offset.
  b.Parts(tiers, "Suit/Scroll View/Viewport/Content/Suit{0}", kFewestPieces, kPositions);
  b.Part(txtMax, "MaxText");
  b.Part(tranCondition, "Condition");
  b.Part(txtCondition, "Condition/ConditionText");
  b.Part(txtNum, "Condition/NumText");
  b.Part(costIcon, "Condition/CostIcon");
  b.Part(txtCostName, "Condition/CostNameText");
  b.Part(txtCostValue, "Condition/CostValueText");
  b.Part(btnUpgrade, "UpGradeButton");
  b.Part(btnActive, "ActiveButton");
  b.Part(btnReset, "ResetButton");
  b.Part(roleShowModel, "RoleShowModel");
  b.Part(PowerRoot, "ZhanLi/Icon");
}

void WuXueSuitView::Enabled() { ShowPart(roleShowModel, true); }

void WuXueSuitView::Disabled() {
  ShowPart(roleShowModel, false);
  hideModelTime = 60;
}

void WuXueSuitView::Frame() {
  // The first test stops the count at 0, so the model is shown once, on the 60th call after
  // Disabled, and not again on each later frame.
  if (hideModelTime > 0 && --hideModelTime == 0) ShowPart(roleShowModel, true);
}

// Sets the bonuses of the rank beside those of rank + 1. A missing row reads as an empty cell: no
// entries for now are shown as 0, and none for next hide the second item and the next values.
void WuXueSuitView::ShowPreview(const WuXueSuitVo& position) {
  const auto bonusesAt = [&](int rank) {
    const auto row = WuXueSuitProxy::Instance().getSuitPo(position.type, position.subType, rank);
    return ReadEntries<IdNumberVo>(row ? row->attribute : Cell());
  };
  const auto now = bonusesAt(position.rank), next = bonusesAt(position.rank + 1);
  suitItem1->Show(position);
  suitItem1->goNoActive->SetActive(position.rank < 1);
  ShowPart(suitItem2, !next.empty());
  if (!next.empty()) suitItem2->Show({position.type, position.subType, position.pos, position.rank + 1});

  // Names come from the current rank, or from the next one if the current has no bonuses. Both
  // lists are read by the same index, so they must hold the same attributes in the same order.
  const auto& named = now.empty() ? next : now;
  FillCells(bonuses, static_cast<int>(named.size()), [&](WuXueSuitBonus& row, int i) {
    row.name->SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(named.at(i).id));
    row.now->SetText(now.empty() ? "0" : AttributeText(now.at(i).id, now.at(i).num));
    ShowPart(row.next, !next.empty());
    if (!next.empty()) row.next->SetText(AttributeText(next.at(i).id, next.at(i).num));
  });
}

void WuXueSuitView::ShowDemand(const WuXueSuitDemand& demand) {
  constexpr char kLacking[] = "#FF0000";
  const std::string kind = demand.kind == WuXueSuitDemand::kOuterArts   ? Localized(21801658)
                           : demand.kind == WuXueSuitDemand::kInnerArts ? Localized(21801659)
                                                                        : "";
  txtCondition->SetText(Format("装备{0}个{1}星{2}武学", demand.count, demand.stars, kind));
  txtNum->SetText(Format("({0}/{1})", demand.placed, demand.count));
  txtNum->SetColor(NADUtils::StringToColor(demand.placed < demand.count ? kLacking : "#00FF00"));
  ItemIcon(costIcon, demand.itemId);
  // The id is copied, because the demand that ShowCondition passes is gone by the time of the
  // click.
  Click(costIcon, [id = demand.itemId] { OpenSources(id); });
  txtCostName->SetText(G::Find<NewItemPo>(demand.itemId)->name());
  txtCostValue->SetText(Format("{0}/{1}", demand.owned, demand.cost));
  txtCostValue->SetColor(NADUtils::StringToColor(demand.owned < demand.cost ? kLacking : "#2B9F1B"));
  btnActive->interactable = btnUpgrade->interactable = demand.IsMet();
}

void WuXueSuitView::ShowSuit(int type, int subType, int rank, const WuXueSuitProxy::Ranks& ranks) {
  constexpr int kFirstTypeName = 24100002;
  for (int pos = 1; pos <= WuXueSuitProxy::kPositions; ++pos) {
    Localize(At1(pieceNames, pos), WuXueSuitItem::NameId(type, subType, pos));
    At1(pieceNames, pos)->SetColor(NADUtils::StringToColor(At1(ranks, pos) >= rank ? "#2B9E1B" : "#323232"));
  }

  // The bonus of n pieces is that of the n-th highest rank.
  auto highest = ranks;
  std::ranges::sort(highest, std::greater());
  int lit = 0;
  for (int pieces = kFewestPieces; pieces <= WuXueSuitProxy::kPositions; ++pieces) {
    const WuXueSuitTier& tier = *tiers.at(pieces - kFewestPieces);
    // With ranks 3, 2, 2, 1 and a shown rank of 2, the second and third highest are 2 and the
    // fourth is 1, so the tiers of two and three pieces are lit and the title says 3/4. With 3, 3,
    // 2, 2 the tier of two is grey, since its bonus counts at rank 3.
    const bool reached = At1(highest, pieces) == rank;
    for (const auto& text : {tier.label, tier.bonus}) SetGrey(text, !reached);
    if (reached) lit = pieces;
  }
  txtSuitName->SetText(Format("{0}阶{1}套装({2}/4)", rank, Localized(kFirstTypeName + type - 1), lit));

  const auto row = WuXueSuitProxy::Instance().getSuitPo(type, subType, rank);
  if (!row) return;
  // Column i holds the bonus of i + 2 pieces, in the order of tiers.
  const std::array columns{row->suitAttribute1, row->suitAttribute2, row->suitAttribute3};
  for (std::size_t i = 0; i < columns.size(); ++i) tiers.at(i)->bonus->SetText(BonusLines(columns.at(i)));
}

std::string WuXueSuitView::BonusLines(Cell pairs) {
  std::string lines;
  for (const auto& [id, value] : ReadEntries<IdNumberVo>(pairs)) {
    if (!lines.empty()) lines += '\n';
    lines += RoleAttributeType::GetRoleAttributeNameByTypeId(id) + "+" + AttributeText(id, value);
  }
  return lines;
}

}  // namespace G
