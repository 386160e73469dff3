/*
 * Switches a panel between the climb, with score and next rewards, and the result, after which it
 * hides. Whether the player still climbs is judged by whether the proxy has a record for the layer
 * after the current one. ShowClimbing applies the choice to both parts, and the time left is
 * refreshed apart from all this in Frame.
 */
#include "features/dungeons/widgets/NineTowersInfo.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NineTowerPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/NineTowersProxy.h"
#include "features/dungeons/widgets/FloorTrial.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "ui/Widgets.h"
#include "util/DebugUtil.h"
#include "util/Worker.h"

namespace G {

void NineTowersInfo::Fields(Binder& b) {
  b.Part(txtLayer, "LayerText");
  b.Part(txtTime, "TimeText");
  b.Part(goInfo, "Info");
  b.Part(txtScore, "Info/ScoreText");
  b.Parts(rewardList, "Info/Reward/ItemCell{0}", 1, 3);
  b.Part(goResult, "Result");
  b.Field(btnQuit, "btnQuit");  // beside the panel, which goes before the player does
  b.Field(txtQuitTime, "txtQuitTime");
}

void NineTowersInfo::Created() { Click(btnQuit, ButtonQuitOnClick); }

void NineTowersInfo::Frame() {
  constexpr int kFramesPerRefresh = 16;
  // The index is raised before the test, so it runs 1, 2 and on to 15, and the time is first shown
  // in frame 16.
  _index = (_index + 1) % kFramesPerRefresh;
  if (_index == 0) ShowTimeLeft();
}

void NineTowersInfo::showViewInfo() {
  auto& towers = NineTowersProxy::Instance();
  _curLayer = towers.curLayer;
  Localize(txtLayer, FloorTrial::kFloorText, _curLayer);
  const auto next = towers.GetNineTowerPo(_curLayer + 1);
  ShowClimbing(bool(next));
  // At the top there is no next record. The old rewards then stay in their cells, but ShowClimbing
  // has hidden the part that holds them.
  if (next) ShowRewards(rewardList, StringUtil::GetIdNumberVoList(next->reward));
}

void NineTowersInfo::showViewScore() {
  auto& towers = NineTowersProxy::Instance();
  const auto layer = towers.GetNineTowerPo(towers.curLayer);
  txtScore->SetText(layer ? Format("{0}/{1}", towers.curScore, layer->needScore) : "");
  const bool climbing = bool(towers.GetNineTowerPo(towers.curLayer + 1));
  ShowClimbing(climbing);
  // _curLayer still holds the layer drawn last, so a mere change of score does not rebuild title
  // and rewards.
  if (climbing && towers.curLayer != _curLayer) showViewInfo();
}

void NineTowersInfo::showViewResult() {
  constexpr float kShownFor = 3;
  // This has to come before the timer is attached, because ShowClimbing stops whatever ending_
  // holds and would cancel the new timer.
  ShowClimbing(false);
  Localize(txtLayer, FloorTrial::kFloorText, NineTowersProxy::Instance().curLayer);
  ending_ = ScriptletExt::AttachTimer(RefTo(this), kShownFor, [this] {
    Node().SetActive(false);
    txtQuitTime->SetText("");  // nothing refreshes it any more
  });
}

void NineTowersInfo::ButtonQuitOnClick() {
  DebugUtil::log("点击了 离开按钮", DebugUtil::ERROR);
  NoteSender::SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_EXIT_CREATE, "TigerDragon");
}

void NineTowersInfo::ShowClimbing(bool climbing) {
  // Stops the hiding that an earlier result has scheduled. Otherwise it would switch the panel off
  // in the middle of a new climb.
  StopRoutine(ending_);
  ShowPart(goInfo, climbing);
  ShowPart(goResult, !climbing);
}

void NineTowersInfo::ShowTimeLeft() {
  const auto left = YULActivityProxy::TimeToClosing(ActivityId::kNineTowers);
  // Without a time to show, both labels keep their last text.
  if (!left) return;
  txtTime->SetText(*left);
  txtQuitTime->SetText(*left);
}

}  // namespace G
