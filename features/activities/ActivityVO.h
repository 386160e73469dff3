#pragma once

#include "util/Names.h"

namespace G {

struct GameSystemPo;

enum class ActivityState {
  None,
  HaveBoxToTake,
  RequireLvMeetAndOpen,
  RequireLvMeetAndNotOpen,
  RequireLvtNotMeet,
  Compeleted,
};

// What the hall offers, or why it offers nothing: the first that holds.
enum class ActivityOffer { TooEarly, LevelTooLow, NoGuild, Done, Box, Go, Over, Later };

// An activity of the hall, and how far the player has come with it today.
struct ActivityVO {
  static constexpr int kNormalPage = 1, kLimitedPage = 2;

  Row<GameSystemPo> gameSystemPo;
  int id = 0;
  int num = 0;       // times done today
  int boxState = 0;  // 0 until the day's reward box is taken
  bool openStateByServer = false;
  bool isRequireLvMeet = false;
  int showType = 0;
  int point = 0;                                 // of an activity that counts points of its own
  ActivityState oldState = ActivityState::None;  // what `getActivityState` answered last
  bool pushState = false, notifyState = false;   // the switches, as last read or saved
  int rewardRate = 0;

  bool haveOpenTime() const;
  bool recommendTimesMeet() const;
  bool recommendTimesMeet1() const;  // by the counts that are shown
  bool haveBoxToTake() const { return recommendTimesMeet() && boxState == 0; }
  bool requireLvMeetAndOpen() const { return isRequireLvMeet && (!haveOpenTime() || openStateByServer); }
  bool requireLvMeetAndNotOpen() const { return isRequireLvMeet && !requireLvMeetAndOpen(); }
  bool compeleted() const;
  ActivityState getActivityState() { return oldState = State(); }
  ActivityOffer Offer() const;

  // The sect's quests come in two rounds of ten.
  bool IsShiMen20RingStateFinish() const;
  bool IsShiMenInterputState() const;

  // What is shown: done and recommended, with the extra visits of a VIP.
  int Num1() const;
  int MaxNum1() const;
  int getRecommendStar() const;
  std::string buildOpenTimeStr() const;  // "12:00-13:00，19:30-20:00"

 private:
  static constexpr int kSectRound = 10;

  ActivityState State() const;
};

using Activities = std::vector<Ptr<ActivityVO>>;

}  // namespace G
