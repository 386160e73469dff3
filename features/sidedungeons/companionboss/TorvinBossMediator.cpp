/*
 * Runs the window in which a player leafs through the boss lines, looks at rewards and enters a
 * scene. ShowLine sets the current line, clears the old bosses and rewards and asks the server for
 * the countdowns. The answer is stored by TorvinBossProxy, whose view notification leads to
 * FillMap, and that puts the bosses on the map. Between these two steps the map is empty, and
 * FillMap uses this to tell a new line from a mere update.
 */
#include "features/sidedungeons/companionboss/TorvinBossMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/TorvinRewardPo.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/TorvinBossProxy.h"
#include "features/sidedungeons/companionboss/TorvinBossRows.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/widgets/Claim.h"
#include "world/scene/SceneMessage.h"

namespace G {

void TorvinBossView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Parts(maps, "Map{0}", 1, TorvinBossProxy::kLines);
  b.Part(group_, "Map");
  b.Parts(points_, "Map/BossPoint{0}", 1, 8);
  b.Part(bossItem_, "BossItem");
  b.Parts(rewards, "Reward/Scroll View/Viewport/Content/ItemCell{0}", 1, 6);
  b.Part(txtPower, "PowerText");
  b.Part(txtNum, "NumText");
  b.Part(renewal, "Renewal");
  b.Part(txtTime, "Renewal/TimeText");
  b.Part(btnPre, "PreButton");
  b.Part(btnNext, "NextButton");
  b.Part(btnEnter, "EnterButton");
  b.Part(txtEnter, "EnterButton/Text");
  b.Part(btnClose, "ClossButton");
}

void TorvinBossView::Created() {
  BaseUIView::Created();
  HideParts(bossItem_);
  for (const auto& point : points_) {
    // One item is made per point, in the same order, so item i stands on point i. MakeRoomFor and
    // FillMap both count from the front and depend on this.
    const auto item = SceneNode::Copy(RefTo(&bossItem_->Node()), point)->Get<TorvinBossItem>();
    item->Node().Transform().SetLocalPosition({});
    item->toggle->SetGroup(group_);
    listBossItem.push_back(item);
  }
}

// The fewer they are, the larger they stand.
void TorvinBossView::MakeRoomFor(int bosses) {
  constexpr float kInRow = 4, kLargest = 1.4f;
  for (int i = 0; i < std::ssize(points_); ++i) points_.at(i)->SetActive(i < bosses);
  // Four or more bosses keep scale 1, three give 4 / 3, and two would give 2 but are held at 1.4.
  // Counting at least one boss avoids a division by zero.
  const float scale = std::clamp(kInRow / static_cast<float>(std::max(bosses, 1)), 1.0f, kLargest);
  group_->Node().Transform().SetLocalScale({scale, scale, 1});
}

void TorvinBossView::UpdatePerSecond() {
  // The stored moment is compared with the clock each time, so no counter has to be kept; the
  // renewal part disappears at 0.
  const int left = TorvinBossProxy::SecondsUntil(TorvinBossProxy::Instance().torvinBossCDTime);
  ShowPart(renewal, left > 0);
  txtTime->SetText(KitLite::GetTimeFormatHFS(left, false));
}

TorvinBossMediator::TorvinBossMediator() : WindowMediator("TORVINBOSS_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_TORVINBOSS_VIEW, &TorvinBossMediator::Show);
  On(N::UPDATE_TORVINBOSS_VIEW, &TorvinBossMediator::FillMap, When::Live);
  On(N::HIDE_TORVINBOSS_VIEW, &TorvinBossMediator::Close);
  On(N::SHOW_TORVINBOSS_REWARD, &TorvinBossMediator::ShowReward, When::Live);
}

void TorvinBossMediator::Show() {
  view.Open({.path = TorvinBossView::kTemplate}, [this](TorvinBossView& v, bool) {
    Click(v.btnClose, [this] { Close(); });
    Click(v.btnPre, [this] { ShowLine(_level - 1); });
    Click(v.btnNext, [this] { ShowLine(_level + 1); });
    // The scene is read at the time of the click, so the button follows the line shown without
    // being bound again.
    ClickEnabled(v.btnEnter, [this] { Message::SceneMessage::RequestMapTeleport(_mapId); });
    ShowLine(1);
  });
}

void TorvinBossMediator::ShowLine(int level) {
  // The clamp keeps GetLine within its range: stepping back from 1 stays at 1, and on from 3 stays
  // at 3.
  _level = std::clamp(level, 1, TorvinBossProxy::kLines);
  const auto line = TorvinBossProxy::GetLine(_level);
  _mapId = line.sceneId;
  ShowPart(view->btnPre, _level > 1);
  ShowPart(view->btnNext, _level < TorvinBossProxy::kLines);
  for (int number = 1; const auto& map : view->maps) map->SetActive(number++ == _level);
  // Power equal to the requirement is enough. The button, its text and the colour of the number
  // all follow this one result.
  const bool strong = MyRole().totalPower >= line.needPower;
  EnableButton(view->btnEnter, strong);
  Localize(view->txtEnter, strong ? 70002720 : 70002721);
  view->txtPower->SetText(std::to_string(line.needPower));
  view->txtPower->SetColor(ColorUtil::IntToColor(strong ? 0x3A302A : 0xA3342C));
  // Besides clearing the old line, hiding the items is the signal that FillMap reads to select a
  // first boss again.
  for (const auto& item : view->listBossItem) HideParts(item);
  ShowRewards(view->rewards, std::vector<Reward>());
  TorvinBossProxy::SendC2STorvinBossCDMsg(_mapId);
}

void TorvinBossMediator::FillMap() {
  const auto bosses = TorvinBossProxy::BossesOf(_mapId);
  // Must be read before FillCells, which brings the items back into view.
  const bool isNewLine = !view->listBossItem.front()->Node().Active();
  const int count = static_cast<int>(bosses.size());
  view->MakeRoomFor(count);
  FillCells(view->listBossItem, count, [&](TorvinBossItem& item, int i) { item.Show(bosses.at(i)); });
  view->txtNum->SetText(TorvinBossProxy::Instance().CountText());
  // On a later update of the same line the selected boss and its rewards stay as they are. A line
  // without bosses has nothing to select.
  if (!isNewLine || bosses.empty()) return;  // the player has chosen
  view->listBossItem.front()->toggle->SetOn(true);
  ShowReward(bosses.front());
}

void TorvinBossMediator::ShowReward(const Row<TorvinRewardPo>& boss) {
  ShowRewards(view->rewards, ReadEntries<Reward>(boss->reward));
}

}  // namespace G
