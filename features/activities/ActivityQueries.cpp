/*
 * Sends the requests behind the activity hall and then the notification that opens it. No answer
 * is awaited here, so the hall may open before the new counts arrive.
 */
#include "features/activities/ActivityQueries.h"

#include "config/StaticGroup.h"
#include "config/records/NewbiePo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/dungeons/ExpTrialProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/TaskVO.h"
#include "framework/Note.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

void QueryDungeonPoints() {
  for (const int activity :
       {ActivityId::kWuZhengRing, ActivityId::kShenBingDao, ActivityId::kBiLuoDao, ActivityId::kZiYanDao}) {
    Request(ProtocolIn::CMD_POINT_QUERY, activity);
  }
}

// During the walkthrough's quest it opens on the timed activities.
void OpenActivityHall() {
  constexpr int kWalkthroughStep = 201;
  QueryDungeonPoints();
  ExpTrialProxy::SendExpShilianCurInfo(ExpTrialProxy::kFetch);
  // The row's parameter names the quest. If the row or the quest is missing, `guided` is false and
  // the hall opens without a chosen panel.
  const auto step = Find<NewbiePo>(kWalkthroughStep);
  const auto quest = step ? NewTaskProxy::Instance()->GetTaskVO(step->step_parameter) : Ptr<TaskVO>();
  // A quest that is known but not running does not count as guided either.
  const bool guided = quest && quest->status == TaskVO::kRunning;
  NoteSender::SendNotification(
      NotificationConstant::UI_ACTIVITYHALLVIEW_OPEN,
      guided ? std::optional(static_cast<int>(GlobalPanelEnum::ActivityPanelIndex::LimitedView)) : std::nullopt);
}

}  // namespace G
