/*
 * Describes each guild activity for the views and decides when some of them deserve a red point.
 * An item fixes its id and opening text when it is built, while its state and counts are looked up
 * afresh on each call. The state comes from YULActivityProxy, except for the guild battle, which
 * NewGangBattleProxy answers for. The red point tests are static and need no items.
 */
#include "features/guild/GuildActivityProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "framework/EmberFacade.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

// Members are initialised in the order of their declaration, so GameSystemId is ready when
// OpeningLine reads it. Moving ShowOpenTime above it in the class would pass on an unset id.
GuildActivityItem::GuildActivityItem(GuildActivityType type)
    : Type(type), GameSystemId(GuildActivityProxy::GetGameSystemId(type)), ShowOpenTime(OpeningLine(GameSystemId)) {}

ActivityTiming::State GuildActivityItem::GetActivityState() const {
  if (Type == GuildActivityType::GuildFightBattle) return NewGangBattleProxy::GetGangBattleState().state;
  return YULActivityProxy::GetActivityState(GameSystemId).state;
}

GuildActivityItem::Times GuildActivityItem::GetActivityNum() const {
  const auto activity = YULActivityProxy::Instance()->getActivityVO(GameSystemId);
  // An activity that the proxy doesn't know counts as 0 done of 0 recommended.
  return activity ? Times{activity->num, activity->gameSystemPo->recommendTimes} : Times{};
}

void GuildActivityItem::OnClick() const {
  switch (Type) {
    case GuildActivityType::GuildBoss:
      return NoteSender::SendNotification(NotificationConstant::GANGLINGZHUVIEW_OPEN);
    case GuildActivityType::GuildFightBattle:
      return NoteSender::SendNotification(NotificationConstant::SHOW_NEW_GANG_BATTLE_VIEW);
    case GuildActivityType::GuildTask:
      return NoteSender::SendNotification(NotificationConstant::SHOW_NEW_GANG_TASK_VIEW);
    case GuildActivityType::GuildHot:
      // The hero sets off, and nothing may stand in his way.
      if (YULActivityProxy::activityInOpenTime(GameSystemId)) {
        NoteSender::SendNotification(NotificationConstant::GANG_VIEW_CLOSE_GANG_UI);
      }
      // The bonfire takes the common way whether or not it is open; being open only adds the
      // closing of the window.
      [[fallthrough]];
    default:
      return YULActivityProxy::activityGoTo(GameSystemId);
  }
}

std::string GuildActivityItem::OpeningLine(int gameSystemId) {
  const auto row = Find<GameSystemPo>(gameSystemId);
  const std::string hours = Hours(row->openTime);
  // Without week days the line is either a fixed text, when there are no hours, or another text
  // followed by the hours.
  if (row->weekDay.Empty()) return hours.empty() ? Localized(19911313) : Localized(21801401) + hours;
  std::vector<std::string> days;
  for (const int day : StringUtil::SplitInt1(row->weekDay)) days.push_back(CUtils::GetChineseNumber(day).Text());
  return Localized(21800043) + text::Join(days, ",") + hours;
}

// The times come in pairs of start and end.
std::string GuildActivityItem::Hours(Cell openTime) {
  if (openTime.Empty()) return {};
  std::string line;
  for (int i = 0; const auto& time : StringUtil::SplitToList1(openTime)) {
    // An odd index ends a pair and an even one starts the next. Four times thus give "10 : 00-11 :
    // 00", the separator text, then "20 : 00-21 : 00".
    if (i > 0) line += i % 2 == 1 ? "-" : Localized(22200066);
    line += Format("{0} : {1}", time.at(0), time.at(1));
    ++i;
  }
  return line;
}

Ref<GuildActivityProxy> GuildActivityProxy::Instance() { return EmberFacade::Proxy<GuildActivityProxy>(); }

Ptr<GuildActivityItem> GuildActivityProxy::GetGuildActivityItem(int index) {
  // The loop starts at the current size, so the first call builds all the items and later calls
  // add none. Callers therefore share the same objects.
  for (int i = static_cast<int>(_GuildActivityItems.size()); i < static_cast<int>(GuildActivityType::Count); ++i) {
    _GuildActivityItems.push_back(New<GuildActivityItem>(GuildActivityType{i}));
  }
  // At1 counts from 1, hence the index + 1; an index past the end gives null.
  return At1(_GuildActivityItems, index + 1, nullptr);
}

int GuildActivityProxy::GetGameSystemId(GuildActivityType type) {
  // The order must match GuildActivityType, as the type's value picks the entry: GuildBoss is 3,
  // so it takes the fourth, kGuildLord.
  static constexpr int kIds[] = {ActivityId::kGuildBonfire, ActivityId::kBonfireRobbers, ActivityId::kGuildQuiz,
                                 ActivityId::kGuildLord,    ActivityId::kGangBattle,     ActivityId::kGuildTasks};
  return At1(kIds, static_cast<int>(type) + 1, 0);
}

bool GuildActivityProxy::IsRedPointBattle() {
  using enum ActivityTiming::State;
  if (!GangProxy::IsJoinGuild()) return false;
  const auto state = NewGangBattleProxy::GetGangBattleState().state;
  // A running battle concerns every member, but one still to come only those who haven't signed
  // up.
  return state == Running || (state == Later && !NewGangBattleProxy::Instance().IsSignUp);
}

bool GuildActivityProxy::RunsForMember(GuildActivityType type) {
  return GangProxy::IsJoinGuild() &&
         YULActivityProxy::GetActivityState(GetGameSystemId(type)).state == ActivityTiming::State::Running;
}

}  // namespace G
