#pragma once

#include "features/activities/YULActivityProxy.h"
#include "framework/ModelProxy.h"

namespace G {

enum class GuildActivityType { GuildHot, GuildRobber, GuildAnswer, GuildBoss, GuildFightBattle, GuildTask, Count };

// One of the guild's timed activities.
class GuildActivityItem {
 public:
  struct Times {
    int done = 0, recommended = 0;
  };

  explicit GuildActivityItem(GuildActivityType type);

  const GuildActivityType Type;
  const int GameSystemId;
  const std::string ShowOpenTime;

  ActivityTiming::State GetActivityState() const;
  Times GetActivityNum() const;  // of today
  void OnClick() const;

 private:
  static std::string OpeningLine(int gameSystemId);
  static std::string Hours(Cell openTime);
};

// The list of those activities, which is the same for every role.
class GuildActivityProxy : public PlainProxy {
 public:
  GuildActivityProxy() : PlainProxy("GuildActivityProxy") {}
  static Ref<GuildActivityProxy> Instance();

  Ptr<GuildActivityItem> GetGuildActivityItem(int index);  // none beyond the last
  static int GetGameSystemId(GuildActivityType type);

  static bool IsRedPointBonfire() { return RunsForMember(GuildActivityType::GuildHot); }
  static bool IsRedPointBoss() { return RunsForMember(GuildActivityType::GuildBoss); }
  static bool IsRedPointBattle();

 private:
  static bool RunsForMember(GuildActivityType type);

  std::vector<Ptr<GuildActivityItem>> _GuildActivityItems;  // made on first use
};

}  // namespace G
