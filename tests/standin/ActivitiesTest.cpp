#include "config/helpers/GameApp.h"
#include "config/records/GameSystemPo.h"
#include "engine/canvas/Canvas.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/OwnNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/activities/hall/NewActivityMediator.h"
#include "features/activities/hall/YULActivityUIPanelActivityDetailsView.h"
#include "features/guild/GangMessageProxy.h"
#include "features/guild/GangProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "standin/Tour.h"
#include "tests/standin/WholeRoad.h"
#include "ui/Widgets.h"

namespace G::roadtest {

class ActivitiesOfADay : public WholeRoad {
 protected:
  using Details = YULActivityUIPanelActivityDetailsView;

  template <class T>
  static Ref<T> Shown() {
    const auto found = UIManager::rootCanvas()->Node().AllBelow<T>();
    return found.empty() ? nullptr : found.front();
  }
  bool DetailsLeadTo(int activity) {
    Facade::SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_ACTIVITY_DETAILS_CREATE, activity);
    tour.Settle();
    const auto details = Shown<Details>();
    return details && details->Btn_Goto->Node().Active();
  }

  // Entry, details, server and dot; returns how many can be gone to. Only the entry tells who needs a guild first.
  int ExpectOneAnswer(const std::string& when) {
    Facade::SendNotification(NotificationConstant::UI_ACTIVITYHALLVIEW_OPEN, 1);
    tour.Settle();
    const auto page = Shown<NewActivityView>();
    // The comma lets one statement record the failure and return 0.
    if (!page) return ADD_FAILURE() << "no page " << when, 0;
    int open = 0;
    bool calls = false;
    for (const auto& entry : page->dicItemView.All()) {
      if (!entry->Node().Active()) continue;
      const ActivityVO& activity = *entry->data;
      const bool go = entry->btnGoTo->Node().Active();
      const bool leads = DetailsLeadTo(activity.id);
      // Entry and details may differ only for an activity that needs a guild while the player has
      // none.
      EXPECT_TRUE(leads == go || !YULActivityProxy::isGuildAndIHaveGuildOrisNotGuild(activity.id))
          << activity.id << " " << when;
      EXPECT_TRUE(!go || activity.requireLvMeetAndOpen()) << activity.id << " is closed " << when;
      open += go;
      // The dot is measured against the details, not the entries, so it may also shine for an
      // activity that still needs a guild.
      calls = calls || leads;
    }
    EXPECT_TRUE(player.Wait([=] { return RedPointMgr::IsRedPointActive(RedPointType::ACTIVITY_LIMITTIME) == calls; }))
        << (calls ? "no dot " : "a dot for nothing ") << when;
    UIManager::CleanAllUIExcept();
    // Otherwise the next look could find this panel and take it for its own.
    player.Wait([] { return !Shown<Details>(); });
    return open;
  }

  Tour tour{player};
};

TEST_F(ActivitiesOfADay, AreToldAlikeWhereverThePlayerLooks) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()) && village.Promote());
  int open = 0;
  const auto look = [&](const char* time, const std::string& who) {
    standIn.SkipTo(time);
    // The client hears the time now and then.
    const auto told = [] {
      // The hour has no leading zero, so times have to be written like "0:10", not "00:10".
      return Format("{0}:{1:00}", GameApp::getDateTime().Hour(), GameApp::getDateTime().Minute());
    };
    // A failed ASSERT leaves only this lambda: the look adds nothing to open, and the next one
    // still runs.
    ASSERT_TRUE(player.Wait([&] { return told() == time; })) << told();
    open += ExpectOneAnswer(time + who);
  };
  for (const char* time : {"12:10", "20:05", "0:10"}) look(time, " in a guild");
  GangMessageProxy::SendC2SQuitGuild();
  ASSERT_TRUE(player.Wait([] { return !GangProxy::haveGuild(); }));
  for (const char* time : {"12:10", "20:05"}) look(time, " without a guild");
  standIn.Order("toil");
  tour.Settle();
  open += ExpectOneAnswer("after the deeds");
  // Six looks are summed, so pages that agree merely because they offer nothing do not pass.
  EXPECT_GT(open, 5);
}

}  // namespace G::roadtest
