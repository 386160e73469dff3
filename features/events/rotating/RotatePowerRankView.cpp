/*
 * Binds the parts of the power ranking page and turns its data into text, sprites and reward
 * icons. The page draws its head and standing when it is told to, while the two lists hand each
 * row its record as element 1 of obj in ScrollCellContent. Award rows look up the player's
 * standing themselves as they are filled, so a change of it reaches them when their list is
 * refreshed.
 */
#include "features/events/rotating/RotatePowerRankView.h"

#include "engine/widgets/LoopList.h"
#include "features/events/RotateActivityProxy.h"
#include "features/events/RotatePowerRankProxy.h"
#include "net/messages/Events.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/UIUtils.h"

namespace G {

static constexpr char kRotatePowerAtlas[] = "RotatePowerRank";
static constexpr float kRotatePowerAwardScale = 0.7f;

void RotatePowerFristRankItem::Fields(Binder& b) {
  b.Part(imgAvatar, "Head");
  b.Part(RankFrist, "RankFrist");
  b.Part(TxtName, "TxtName");
  b.Part(TxtPower, "TxtPower");
  b.Part(GobjGrid, "Grid");
}

// Without a leader the head is hidden, a localized text stands for the name and the power is 0;
// the sprite and the rewards come from the tier and show regardless.
void RotatePowerFristRankItem::Show(const RotatePowerRankListVo& tier,
                                    const Ptr<msg::RotatePowerFirstMsg>& leader) const {
  ShowPart(imgAvatar, bool(leader));
  if (leader) SchoolHead(imgAvatar, leader->career);
  RankFrist->SetSprite(kRotatePowerAtlas, Format("frist_{0}", tier.type));
  TxtName->SetText(leader ? leader->name : Str(Localized(70002033)));
  TxtPower->SetText(std::to_string(leader ? leader->power : 0));
  UIUtils::SetItemsByListIdNumber(tier.award, GobjGrid, kRotatePowerAwardScale);
}

void RotatePowerRankItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(TxtRanks, "Ranks");
  b.Part(GobjGrid, "Grid");
}

void RotatePowerRankItem::ScrollCellContent(const List<Any>& obj) {
  const auto tier = obj.at(1).As<Ptr<RotatePowerRankListVo>>();
  // A tier of one rank, such as 1 to 1, takes text 22500157 and a range such as 4 to 10 takes
  // 70002706; both receive the two bounds.
  Localize(TxtRanks, tier->minRank == tier->maxRank ? 22500157 : 70002706, tier->minRank, tier->maxRank);
  UIUtils::SetItemsByListIdNumber(tier->award, GobjGrid, kRotatePowerAwardScale);
}

void RotatePowerAwardItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(TxtGoal, "Goal");
  b.Part(GobjGrid, "Grid");
  b.Parts(GobjStates, "State{0}", 0, 1);
  b.Part(BtnAward, "State0/BtnAward");
  b.Part(No, "State0/NoText");
}

void RotatePowerAwardItem::ScrollCellContent(const List<Any>& obj) {
  const auto reward = obj.at(1).As<Ptr<RotatePowerRankRewardVo>>();
  Localize(TxtGoal, 23210023, reward->value);
  UIUtils::SetItemsByListIdNumber(reward->award, GobjGrid, kRotatePowerAwardScale);

  const auto standing = RotateActivityProxy::Instance().GetRotatePowerRankByType(reward->type);
  const bool ready = standing && standing->CanClaim(*reward);
  // A standing not yet known counts as state 0 with nothing to claim.
  CUtils::SetGobjStates(GobjStates, standing ? standing->StateOf(*reward) : 0);
  ShowPart(BtnAward, ready);
  // Button and text both lie under State0, and ready shows exactly one of them.
  ShowPart(No, !ready);
  Click(BtnAward, [reward] { RotateActivityProxy::ReqC2SGetRotatePowerRankRewardMsg(reward->type, reward->id); });
}

void RotatePowerRankView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Name, "Name");
  b.Part(Title, "Title");
  b.Part(Icon, "Icon");
  b.Part(FristRankItem, "FristRankItem");
  b.Rows<RotatePowerRankItem>(ScrollViewRank, "ScrollViewRank");
  b.Rows<RotatePowerAwardItem>(ScrollViewAward, "ScrollViewAward");
  b.Part(BtnGoUpgrade, "BtnGoUpgrade");
  b.Part(TxtRank, "TxtRank");
  b.Part(TxtDontExistRank, "TxtDontExistRank");
  b.Part(TxtPower, "TxtPower");
}

void RotatePowerRankView::ShowKind(int type) const {
  Name->SetSprite(kRotatePowerAtlas, Format("name_{0}", type), true);
  Title->SetSprite(kRotatePowerAtlas, Format("title_{0}", type), true);
  Icon->SetSprite(kRotatePowerAtlas, Format("icon_{0}", type), true);
}

void RotatePowerRankView::ShowStanding(const RotatePowerRankVo& standing) const {
  TxtRank->SetText(std::to_string(standing.rank));
  // Ranks count from 1; a lower value, such as 0, swaps the number for the text of the unranked.
  ShowPart(TxtRank, standing.rank >= 1);
  ShowPart(TxtDontExistRank, standing.rank < 1);
  TxtPower->SetText(std::to_string(standing.nowPower));
}

}  // namespace G
