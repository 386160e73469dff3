/*
 * Fills the race's page and the rows of its ranking. SetData writes the role's own standing and
 * sends each gear number to ShowGear, which fills that gear's rank text, goal text and claim
 * marks, and has ShowRewardsBelow lay reward cells under both texts. The ranking takes another
 * path: a row gets its data through ScrollCellContent, which unpacks it for UpdateItem. The parts
 * bound in Fields must be there before either path runs.
 */
#include "features/welfare/sprint/OpenServerRankView.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/SprintServerPo.h"
#include "engine/widgets/LoopList.h"
#include "features/items/widgets/ItemCell.h"
#include "features/pvp/RankVO.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/OpenServerRankProxy.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void OpenServerRankItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(my, "My");
  b.Part(select, "Select");
  b.Part(texRank, "Rank");
  b.Part(texName, "Name");
  b.Part(texValue, "Value");
}

// The row's data is the second entry of args; the first isn't used here.
void OpenServerRankItem::ScrollCellContent(const List<Any>& args) { UpdateItem(*args.at(1).As<Ptr<RankItemVO>>()); }

void OpenServerRankItem::UpdateItem(const RankItemVO& row) const {
  // The row carries the role's id as text, so it is parsed before it is compared with the number
  // of the player's own role.
  const bool mine = text::TryLong(row.roleId) == MyRole().roleid;
  const auto show = [mine](const Ref<Text>& label, const std::string& text) {
    label->SetText(mine ? ColorUtil::ColorText(OpenServerRankView::kHighlight, text) : text);
  };
  // A rank below 1 means no place: 0 gives the localized text, 1 gives "1".
  show(texRank, row.rank < 1 ? Localized(22500779) : std::to_string(row.rank));
  show(texName, row.name);
  show(texValue, row.rankInfo4);
  my->SetActive(mine);
  select->SetActive(false);
}

void OpenServerRankView::Fields(Binder& b) {
  constexpr int kGears = OpenServerRankVO::kGears;
  BaseUIView::Fields(b);
  // The paths count from 1, as the gears do: number 1 binds left/gear1/txtRank1, and At1 later
  // finds it by the same number.
  b.Parts(txtRanks, "left/gear{0}/txtRank1", 1, kGears);
  b.Parts(txtGoals, "right/gear{0}/txtRank1", 1, kGears);
  b.Parts(unachieved, "right/gear{0}/txtUnAchieve", 1, kGears);
  b.Parts(btnTakeGoalRewards, "right/gear{0}/btnTakeGoalReward", 1, kGears);
  b.Parts(taken, "right/gear{0}/taked", 1, kGears);
  b.Part(txtMyPower, "txtMyPower");
  b.Part(txtMyPowerValue, "txtMyPower/value");
  b.Part(txtMyRank, "txtMyPower/value/txtMyRank/value");
  b.Part(btnCheckRank, "btnCheckRank");
  b.Part(btnUpgradePower, "btnUpgradePower");
  b.Part(itemTemplate, "itemTemplate");
  b.Part(panelRank, "RankPanel");
  b.Part(btnCloseRank, "RankPanel/Bg/Close");
  b.Part(texTitle, "RankPanel/Top/TxtTittle");
  b.Part(myRank, "RankPanel/Bottom/MyRank");
  b.Part(rankLoop, "RankPanel/Loop");
}

void OpenServerRankView::SetData(const OpenServerRankVO& race) const {
  const std::string name = Localized(race.GetPo()->name);
  for (int number = 1; number <= OpenServerRankVO::kGears; ++number) ShowGear(race, number, name);
  txtMyPower->SetText(Format("我的{0}：", name));
  txtMyPowerValue->SetText(std::to_string(race.GetPower()));
  txtMyRank->SetText(race.rank < 1 ? Localized(21801392) : std::to_string(race.rank));
}

void OpenServerRankView::ShowGear(const OpenServerRankVO& race, int number, const std::string& raceName) const {
  const auto highlighted = [](int value) { return ColorUtil::ColorText(kHighlight, std::to_string(value)); };
  const auto gear = race.GetGear(number);
  Localize(At1(txtRanks, number), 22200073, raceName, highlighted(gear.rankMin), highlighted(gear.rankMax));
  ShowRewardsBelow(*At1(txtRanks, number), gear.rankReward);
  At1(txtGoals, number)->SetText(Format("{0}达到{1}", raceName, highlighted(gear.goal)));
  ShowRewardsBelow(*At1(txtGoals, number), gear.goalReward);

  // One of the three marks shows at a time. The last takes whatever is neither NotYet nor Ready,
  // so a state added to Claim would appear as taken.
  const Claim state = At1(race.rewardsState, number);
  ShowPart(At1(unachieved, number), state == Claim::NotYet);
  ShowPart(At1(btnTakeGoalRewards, number), state == Claim::Ready);
  ShowPart(At1(taken, number), state != Claim::NotYet && state != Claim::Ready);
}

void OpenServerRankView::ShowRewardsBelow(const Text& holder, const std::vector<Reward>& rewards) const {
  const auto show = [&](SceneNode& cell, int i) {
    cell.Get<ItemCell>()->UpdateItemCell2(rewards.at(i).itemId, rewards.at(i).itemNum);
    // Cells stand 70 apart in one row from -142: the first three at -142, -72 and -2. The position
    // is relative to the text they hang from.
    cell.Transform().SetLocalPosition({static_cast<float>(-142 + 70 * i), -48, 0});
  };
  // One template serves both columns of every gear, and the text's own node is the parent of its
  // cells.
  FillRows(RefTo(&holder.Node()), RefTo(&itemTemplate->Node()), static_cast<int>(rewards.size()), show);
}

}  // namespace G
