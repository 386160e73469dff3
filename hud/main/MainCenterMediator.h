#pragma once

#include "config/define/TaskType.h"
#include "engine/scene/Routine.h"
#include "framework/Mediator.h"

namespace G {

struct AutoFindVo;
struct DungeonInfoVO;
struct NewTaskPo;
struct OpenNpcDialogVO;
struct ScenePo;

// Drives the quests: it hears what happens in the game and decides which quest moves on. It also shows, hides and
// disguises whom the quests name, and gives each new scene its panels. It has no window.
class MainCenterMediator : public Mediator {
 public:
  static constexpr char NAME[] = "MainCenterMediator";

  MainCenterMediator();

 private:
  // Steps of quests.
  void OnPathEnded(const Ptr<AutoFindVo>& path);
  void AdvanceAfterPath(int taskId);
  static void MeetNpc(int npcId, int uid, bool isSentFor);
  static bool MeetExaminer(int npcId);  // false when the player is turned away
  void OnCollected(const List<int>& result);
  void OnDungeonEntered(const Ptr<DungeonInfoVO>& dungeon);
  void Advance(int taskId);
  void OnFourthJump();
  void OnShared();
  void OnBagChange();
  void OnItemUsed(int itemId);

  // Starts and interruptions.
  void OnBattleFinished();
  void OnDungeonWon();
  void GoToNpc(const Ptr<OpenNpcDialogVO>& dialog);
  void Interrupt(const Str& by);
  void OnStoryFinished();
  static void UpdateTaskNeedAutoExecute();

  // What quests do to the scene.
  void OnQuestAdded(int taskId);
  void OnQuestCompleted(int taskId);
  void UpdateNpcs();
  void RemoveDisguise();
  static void HideListedNpcs(const NewTaskPo& quest);
  static void ShowDisguise();  // if the main line wants one here
  static void SetComouflagState(Row<NewTaskPo> taskpo);
  static Routine _DelayUpdateComouflagState(Row<NewTaskPo> taskpo);
  static Routine PlayPubbleEffect(Row<NewTaskPo> taskpo);

  // A new scene.
  void OnRebuild();
  void OnReconnect();
  void OnSceneLoaded(Row<ScenePo> scene);
  void OnSceneChanged();
  Routine OnSceneLoadedHandler(Row<ScenePo> scene);
  static void ClearAwayLastScene(const ScenePo& scene);
  static void OfferNextMatch();
  static void ShowDungeonPanels(const ScenePo& scene);
  static void ShowGuildWarPanels(int sceneId);
  static void ShowBattlefieldPanels(int sceneId);
  static void ApplyLimits(const ScenePo& scene);
  static void ResumeDeathFight();

  std::map<int, float> m_TaskAutoRoadCache;  // when each quest's path ended last
  bool tookOver_ = false;                    // the player has interrupted a quest in this scene
};

}  // namespace G
