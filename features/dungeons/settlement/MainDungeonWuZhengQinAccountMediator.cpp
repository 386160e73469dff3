/*
 * Shows the result of an activity dungeon: the time taken, today's count and the awards. ShowView
 * copies the result, opens the window, hides the task panel and asks for the exit view before it
 * reads any award. The awards then go into fixed figures, and for the TianGangDiSha kind also into
 * item slots. The helpers write to the view directly, so they may run only once it is open. Close
 * brings the task panel back.
 */
#include "features/dungeons/settlement/MainDungeonWuZhengQinAccountMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/DungeonAccountData.h"
#include "features/dungeons/DungeonType.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "util/Text.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"

namespace G {

MainDungeonWuZhengQinAccountMediator::MainDungeonWuZhengQinAccountMediator()
    : WindowMediator("MainDungeonWuZhengQinAccountMediator") {
  namespace N = NotificationConstant;
  using Me = MainDungeonWuZhengQinAccountMediator;
  On(N::SHOW_ACTIVITY_PASS_LAYER_VIEW, &Me::ShowView);
  On(N::UI_MAIN_DUNGEON_WUZHENGQIN_WIN_ACCOUNT_DESTORY, &Me::Close);
  On(N::ROLE_LOGIN_GAME_SERVER_SUCCESS, &Me::OnHeroCreated, When::Live);
}

void MainDungeonWuZhengQinAccountMediator::ShowView(const Ptr<DungeonAccountData>& result, const Str& type) {
  using View = MainDungeonWuZhengQinAccountView;
  // Copied because the callback may run after the caller has let go of the result. The result
  // itself must not be null.
  const DungeonAccountData account = *result;
  // A text that isn't a number falls back to kind 0.
  const View::UIType kind{text::Int(type, 0)};
  MainDungeonUtil::Log("显示 无争琴副本结算 面板");
  view.Open({.path = View::kTemplate}, [=, this](View& window, bool) {
    SendNotification(NotificationConstant::CHANGE_NEWTASKPANEL_SHOW_HIDE, false);
    // The way out comes first: an award that can't be read must not lock the player in.
    SendNotification(NotificationConstant::SHOW_ACTIVITY_PASS_LAYER_EXIT_VIEW);
    // Minutes and seconds, each followed by its localized unit: 125 seconds give 2 and 5.
    window.Text_Time->SetText(
        Format("{0}{1}{2}{3}", account.time / 60 % 60, Localized(21800051), account.time % 60, Localized(21800014)));
    const int type = MainDungeonProxy::GetDungeonTaskType(account.raidTemId);
    ShowTodaysCount(type);
    MainDungeonUtil::Log("无争琴奖励:" + account.award);
    const auto awards = StringUtil::BuildIdNumberVoList(account.award);
    ShowFigures(awards);
    // Comes last, because it hides the count and shows its own text in addition to the figures
    // filled in above.
    if (kind == View::UIType::TianGangDiSha) showTianGangDiSha(awards, type);
  });
}

// A free ring has no daily count, so it gets an empty text. A team ring looks up its own activity
// and takes its limit from the system's record; other types use WuZhengRing and a limit of 20, so
// 3 runs read 3/20.
void MainDungeonWuZhengQinAccountMediator::ShowTodaysCount(int dungeonType) {
  constexpr int kTeamRing = 5120, kRingsADay = 20;
  if (dungeonType == DungeonType::FreeRing) return view->ShowCount({});
  const bool own = dungeonType == DungeonType::TeamRing;
  const auto activity = YULActivityProxy::Instance()->getActivityVO(own ? kTeamRing : ActivityId::kWuZhengRing);
  // Without an activity that the server has opened there is no number to rely on, and the count is
  // left as it was.
  if (!activity || !activity->openStateByServer) return;
  if (!own) MainDungeonUtil::Log(Format("副本次数为：{0}", activity->num));
  view->ShowCount(Format("{0}/{1}", activity->num, own ? Find<GameSystemPo>(kTeamRing)->recommendTimes : kRingsADay));
}

void MainDungeonWuZhengQinAccountMediator::ShowFigures(const Awards& awards) {
  struct Figure {
    int itemId, index;
    bool alsoAlone;  // as the only award
  };
  // Two item ids may share an index, and if an award holds both, the later entry is the one that
  // stays. Those without alsoAlone need company: 100001 as the only award fills no figure, but
  // next to 100002 it fills index 0, and the other fills index 1.
  static constexpr Figure kFigures[] = {
      {100014, 0, true}, {100001, 0, false}, {100002, 1, true}, {100015, 2, true}, {100057, 2, false},
  };
  MainDungeonUtil::Log(awards->empty() ? "str 空" : "str 不空");
  if (!awards->empty()) MainDungeonUtil::Log(awards.size() > 1 ? "有多个Item" : "只有一个Item");
  for (const auto& award : awards) {
    for (const Figure& figure : kFigures) {
      if (figure.itemId == award->id && (figure.alsoAlone || awards.size() > 1))
        view->ShowFigure(figure.index, award->num);
    }
  }
}

// The old slots are removed first, so that showing a second result doesn't add to them. At most
// five awards get a slot, in the order of the text, and the rest are left out.
void MainDungeonWuZhengQinAccountMediator::showTianGangDiSha(const Awards& awards, int dungeonType) {
  constexpr int kSlots = 5, kHidesResourceAmounts = 15;
  MainDungeonUtil::Log("添加 天罡地煞 特殊UI");
  SceneNodeUtility::removeAllChild(view->AwardItem);
  for (const auto& award : *awards | std::views::take(kSlots)) {
    // In dungeon type 15 a resource item gets its slot without an amount; other items there keep
    // theirs.
    const bool bare = dungeonType == kHidesResourceAmounts && MainDungeonUtil::IsResourceItem(award->id);
    view->AddSlot(award->id, bare ? std::nullopt : std::optional(award->num));
  }
  view->TimeCount->SetActive(false);
  view->Text_TianGangDiSha->SetActive(true);
}

void MainDungeonWuZhengQinAccountMediator::Close() {
  // Must be read before closing, which may empty the view. A destroy note that finds no window
  // then leaves the task panel alone, as something else may have hidden it.
  const bool wasOpen = bool(view);
  view.Close();
  if (wasOpen) SendNotification(NotificationConstant::CHANGE_NEWTASKPANEL_SHOW_HIDE, true);
}

// Entering another scene of a dungeon keeps the result on the screen; being outside one closes it.
void MainDungeonWuZhengQinAccountMediator::OnHeroCreated() {
  if (!SceneController::isInDungeon) view.Close();
}

}  // namespace G
