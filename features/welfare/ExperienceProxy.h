#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "framework/ModelProxy.h"
#include "ui/widgets/Claim.h"

namespace msg {
struct S2CLilianExperienceAward;
struct S2CLilianInfo;
struct S2CLilianOpen;
}  // namespace msg

namespace G {

struct ExperiencePo;
struct ExperienceRewardPo;

// A reward for trail points.
struct ExperienceTaskRewardVo {
  Row<ExperienceRewardPo> po;
  Claim status = Claim::NotYet;
};

// The experience trail: stages in chapters, each opened once its quests are handed in. Only the server moves it on.
class ExperienceProxy : public GameProxy, public IDataModel {
 public:
  using Rewards = std::vector<ExperienceTaskRewardVo>;
  static constexpr int kUnderWay = 0, kToOpen = 1, kFinished = 2;         // states; the last is of the whole trail
  static constexpr int ExperienceTab1 = 100101, ExperienceTab2 = 100102;  // flags: quests, rewards

  static constexpr bool IsExp = true;  // the windows show the trail, never the stone rooms' path

  static ExperienceProxy& Instance() { return Module<ExperienceProxy>(); }
  void Init() override;
  void Reset() override;

  int experienceId = 0;        // the current stage
  int experienceUnlockId = 0;  // the last one whose quests are done
  int contextId = 0;           // the current chapter
  int state = kUnderWay;

  // Stages.
  static std::vector<Row<ExperiencePo>> getContextExperience(int contextID);
  static std::vector<int> QuestsOf(const ExperiencePo& stage);
  static std::vector<std::pair<int, int>> AttributesOf(const ExperiencePo& stage);  // for the role's clan
  bool isExperienceEnd() const { return state == kFinished; }
  bool isActive(int stageId) const { return stageId < experienceId || isExperienceEnd(); }  // it is passed
  void GetProgress(int& cur, int& max) const;                                               // within the chapter
  bool isTaskComplete(int taskId) const;
  void AddTaskCompleteList(int taskId);
  static void C2SLilianOpen();

  // Red points.
  bool IsShowRed() const;
  const std::map<int, bool>& DicRedPoint() const { return flags_; }
  void SetRedPoint(int pointId, bool show);
  void RefreshExperienceTab1RedPoint();
  void RefreshExperienceTab2RedPoint();

  // Rewards for trail points.
  static int GetExperiencePoint();
  // The last one that was received. The server doesn't tell, so the device remembers it.
  static int CurRecAwardId();
  static void SetCurRecAwardId(int id);
  static Rewards ListReward();
  void SyncListReward();
  static std::optional<ExperienceTaskRewardVo> GetExperienceRewardVo(int id);
  // The first five, all that are received, and three more.
  static Rewards AssignmentExperienceRewardList();
  static ExperienceTaskRewardVo GetNextVo();  // the last once all are received
  static bool HasReward() { return GetNextVo().status == Claim::Ready; }
  static void RecExperienceTaskReward();
  static void C2SLilianExperienceAward();

 private:
  static bool IsMeridianChart(int itemId);
  static void checkReward(int stageId);
  static std::string ReceivedKey();
  static Claim StatusOf(const ExperienceRewardPo& reward);
  void OnStage(const msg::S2CLilianInfo& info);
  void OnOpened(const msg::S2CLilianOpen&);
  void OnAward(const msg::S2CLilianExperienceAward&);

  std::optional<std::vector<int>> _questIds;  // handed in; none before the server's first word
  std::map<int, bool> flags_{{ExperienceTab1, false}, {ExperienceTab2, false}};
};

}  // namespace G
