#pragma once

#include <functional>
#include <unordered_map>
#include <vector>

#include "util/Singleton.h"

namespace G {

class GameCD;
using TimeEvent = Delegate<GameCD&>;

// One cooldown in game time. Listeners are told at most every `rate` seconds, and at its end.
class GameCD {
 public:
  int key = 0;
  float cd = 0;       // its duration in seconds
  float runTime = 0;  // since the start, as of the last update
  float rate = 0;
  float startTime = 0, lastTickTime = 0;
  bool isPermanent = false;
  List<Any> listParams;  // what the starter wants to find again

  void resetCD();
  bool isInCD() const;
  float leftTime() const;

  // The receiver names the owner for the removal. Without one, the same listener can be added twice.
  void addTimeTickListener(const Ref<Object>& receiver, TimeEvent tick) { Add(listTimeTick, receiver, tick); }
  void addTimeEndListener(const Ref<Object>& receiver, TimeEvent end) { Add(listTimeEnd, receiver, end); }
  void removeTimeTickListener(const Ref<Object>& receiver) { Remove(listTimeTick, receiver); }
  void removeTimeEndListener(const Ref<Object>& receiver) { Remove(listTimeEnd, receiver); }
  void removeListener(const Ref<Object>& receiver);
  void removeAllListener();

  void tick();
  // Each listener is told once; those that a restart adds meanwhile wait for the next end.
  void end();

 private:
  friend class GameCDMgr;
  struct GameCDEvent {
    Ref<Object> receiver;
    TimeEvent act;
    int run;  // in which it was added
  };
  using Events = std::vector<GameCDEvent>;

  void Add(Events& events, const Ref<Object>& receiver, const TimeEvent& act);
  void Remove(Events& events, const Ref<Object>& receiver);
  template <class Test>
  void EraseTicks(Test test);
  void Tell(const TimeEvent& act);

  Events listTimeTick, listTimeEnd;
  std::size_t nextTick_ = 0;  // place of a running walk: removals must not make it skip
  int run_ = 0;               // counts the starts
};

// A step of a timed queue. The next one follows after `time` ticks.
struct QueEvent {
  float time = 0;
  std::function<void()> sub;
};

// The cooldowns of the whole client, each under a number. Skills, buffs, bosses and chat channels use their own ids,
// in one space with the names below.
class GameCDMgr : public Singleton<GameCDMgr> {
 public:
  static constexpr int attack = 0, skill1 = 1, skill2 = 2, skill3 = 3, skill4 = 4;
  static constexpr int pkmodeCD = 5;
  static constexpr int delayCD = 7;  // a new start sets its end for all who listen; a delay of one's own: `startDelay`
  static constexpr int refreshBatteryCD = 8, refreshSignalCD = 9, environmentCD = 10;
  static constexpr int HPBottleCD = 11, autoAttackCD = 12;
  static constexpr int answerQuestionCD = 13, mainUISwithGenreCD = 14;
  static constexpr int rollSkillCD = 15, redenvelopeBroadCloseCD = 15;
  static constexpr int mainUIMaskCD = 20, answerQuestionAnimCD = 21, teacherStudentConfigCD = 22;
  static constexpr int guildAnswerCD = 23, requestBotCD = 23;
  static constexpr int activityOpenCheckCD = 24, battlePowerCD = 25, enterDungeonCD = 26, VoiceCD = 27;
  static constexpr int QuickUseCD = 28, dungeonEndDelayCD = 29, chapterForcastCD = 30, moveToTransformCD = 31;
  static constexpr int cashCarrierTraceCD = 32, insPireCD = 33, buyTimesCD = 34, HorseCD1 = 35, HorseCD2 = 36;
  static constexpr int CommonCountTime = 37, ArenaLeftTime = 38, AppraisalCD = 38, RebuildScene = 39;
  static constexpr int ReconnectCheck = 40, stateTime = 41, bossNewsCD = 42, queEventCD = 1000000;

  static constexpr float CDRate = 0.02f;
  static constexpr float permanentCD = 9999999;
  static constexpr int pkModeCDTime = 7;

  static GameCDMgr& getInstance() { return Instance(); }

  // A running cooldown starts again with its old rate and listeners.
  Ptr<GameCD> startCDTimer(int key, float cdTime, float rate = 1, List<Any> listParams = {}, bool isPermanent = false);
  Ptr<GameCD> startDelay(float seconds);  // under a key that nobody else has
  Ptr<GameCD> getGameCD(int key) const;   // none unless it runs
  bool checkGameCD(int key) const;        // still cooling down
  void removeCD(int key, bool invokeEnd = false);

  // Runs the steps about a second apart, or as far apart as they say, and takes them off the list.
  void runTimeEvent(List<QueEvent> queEvents, int key);

  void update();

 private:
  void End(const Ptr<GameCD>& cooldown);

  std::unordered_map<int, Ptr<GameCD>> gameCDList;
  std::vector<int> dicKeys;  // in order of their start
  int lastDelay_ = 0;        // delays count downwards, all others upwards
};

float CooldownLeft(int key);  // seconds; 0 when none runs

}  // namespace G
