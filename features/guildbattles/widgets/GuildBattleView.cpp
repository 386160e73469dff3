/*
 * Gives the battle panels their common parts: bound fields, a list that folds away and a countdown
 * made of picture digits. A derived panel starts the countdown with StartCountDown and then calls
 * RunCountDown in each frame, which hides the panel again at zero. The digits are rebuilt just
 * when the shown number changes.
 */
#include "features/guildbattles/widgets/GuildBattleView.h"

#include "engine/scene/Clock.h"
#include "ui/Widgets.h"
#include "ui/helpers/Notch.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/images/NumberAtlasUtility.h"
#include "util/Numbers.h"

namespace G {

void GuildBattleView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtBlueName, "GangInfo/Bg/txtBlueName");
  b.Part(txtBlueScore, "GangInfo/Bg/txtBlueScore1");
  b.Part(txtRedName, "GangInfo/Bg/txtRedName");
  b.Part(txtRedScore, "GangInfo/Bg/txtRedScore1");
  b.Part(btnLeave, "Button_Quit");
  b.Part(txtTime, "Button_Quit/Text_Time");

  b.Part(tranPlayerInfo, "PlayerInfo");
  b.Part(btnArrow, "PlayerInfo/btnArrow");
  b.Part(movePanel, "PlayerInfo/move");

  b.Part(countDownPanel, "CountDown");
  b.Part(countDownNumber, "CountDown/Number");
  b.Part(txtBlueGangName, "CountDown/txtBlueName");
  b.Part(txtRedGangName, "CountDown/txtRedName");
  b.Part(txtBluePlayerCount, "CountDown/txtBluePlayerCount");
  b.Part(txtRedPlayerCount, "CountDown/txtRedPlayerCount");
}

void GuildBattleView::Created() {
  BaseUIView::Created();
  HideParts(countDownPanel);
  // The angle of an arrow beside an open list, the same that SlideList gives it when the list
  // comes back.
  btnArrow->Node().Transform().SetLocalEuler({0, 0, 180});
  Notch::MovePast({tranPlayerInfo});
}

void GuildBattleView::SlideList(float foldedX) {
  constexpr float kSeconds = 0.5f;
  // The pivot doubles as the memory of the state. From 0 the list folds: the pivot becomes 1, the
  // arrow turns to 0 and the panel moves to foldedX. From 1 it returns: pivot 0, arrow 180,
  // position 0.
  const Vector2 pivot = movePanel->Rect()->Pivot();
  movePanel->Rect()->SetPivot({1 - pivot.x, pivot.y});
  // A second press within half a second would otherwise leave two motions pulling at the same
  // node.
  tweenArrowRotate.Kill();
  tweenArrow.Kill();
  tweenArrowRotate = engine::Tween::RotateLocal(RefTo(&btnArrow->Node()), {0, 0, pivot.x * 180}, kSeconds);
  tweenArrow = engine::Tween::MoveLocal(movePanel, engine::Axis::X, pivot.x == 1 ? 0 : foldedX, kSeconds);
}

void GuildBattleView::StartCountDown(int seconds, const Str& blueGuild, const Str& redGuild) {
  countDownPanel->SetActive(true);
  txtBlueGangName->SetText(blueGuild);
  txtRedGangName->SetText(redGuild);
  countTime = static_cast<float>(seconds);
  updateDisplayTime(seconds);
}

void GuildBattleView::RunCountDown() {
  // After the end there is nothing left to do, so the panel is switched off once and not in each
  // later frame.
  if (countTime <= 0) return;
  countTime = std::max(countTime - Clock::DeltaTime(), 0.0f);
  updateDisplayTime(ToInt(countTime));
  countDownPanel->SetActive(countTime > 0);
}

void GuildBattleView::updateDisplayTime(int seconds) {
  // The first call draws for any time from 0 up, since lastTime starts at -1. Later frames within
  // the same second leave the digits alone.
  if (std::exchange(lastTime, seconds) != seconds) DrawNumber(countDownNumber, seconds);
}

void GuildBattleView::DrawNumber(const Ref<SceneNode>& holder, int number, float space) {
  // The old digits go first, or the new ones would be added to them.
  SceneNodeUtility::removeAllChild(holder);
  setParent(NumberAtlasUtility::GetAssembledNumberNew("NewGangBattleNumber", {}, "banghuizhan_shuzia", number, space),
            holder);
}

}  // namespace G
