#pragma once

#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/Cell.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CLeading;
}

namespace G {

class NewGuideFinishBtn;
class NewGuideTrigger;
struct NewGuidePo;

// What starts a step.
enum class NewGuideType {
  Head,
  OpenSystem,
  TriggerAwake,
  FinishRecentTirgger,
  AngerMax,
  GetTask,
  OpenActivity,
  SkillStudy
};

// Which of the two areas that share the main screen's lower right corner holds a target.
enum class NewGuidePosition { Default, Skill, Function };

struct NewGuideId {
  static constexpr int Head = 1, AngerBall = 2;
  static constexpr int PetMainUI = 3, PetUnlock = 4, PetBattleTab = 5, PetBattle = 6;
  static constexpr int OpenActivityExp = 7, OpenExp = 8, GotoExp = 9, OpenActivityShiMen = 10, GoToShiMen = 11;
  static constexpr int VipGoTo = 12, VipGet = 13;
  static constexpr int OpenSkill = 23, SkillTab = 24, SkillSelect = 25, SkillStudy = 26, SkillUnderstandSelect = 27,
                       SkillCloseUnderStand = 28, SkillUnderstand = 29;
};

// The player's progress through the chain of guide steps, and the widgets that can host one. Decides when a step
// starts.
class NewGuideProxy : public GameProxy, public IDataModel {
 public:
  // Values of a step's `guideType`. After a chained step the window stays up for the next one.
  static constexpr int kNormal = 0, kForced = 1, kChained = 2;

  static NewGuideProxy& Instance() { return Module<NewGuideProxy>(); }
  static inline Ref<NewGuideProxy> instance;  // for what is there before the modules, or outlasts them

  void Init() override;
  void Reset() override;

  // Progress: the step to do next. Outside the chain, every step counts as finished.
  int GuideIndex() const { return guideIndex; }
  void SetGuideIndex(int index);
  bool IsGuideFinish(int index);
  void FinishGuide(int index);  // and all before it
  void SendC2SLeading(int nodeId);

  // Targets. The first one of a step counts.
  void RegisterTrigger(const Ref<NewGuideTrigger>& trigger);
  void UnRegisterTrigger(const NewGuideTrigger& trigger);
  static void RegisterChildTrigger(const Ref<SceneNode>& parent, NewGuidePosition positionId);
  Ref<NewGuideTrigger> TriggerOf(int guideId) const;

  // Starts the first registered step that waits for this event.
  void ActiveTrigger(NewGuideType type, const std::vector<int>& pars = {});

  // The step that is shown.
  bool IsForcing() const;
  bool IsInNormalGuide() const;
  bool isContainInTemplates(std::string_view templateName) const;
  static void CloseOtherUI(Cell templateListStr);

  void AddFinishBtn(const Ref<NewGuideFinishBtn>& btn);
  void RemoveFinishBtn(const NewGuideFinishBtn& btn);
  void RemoveBtnById(int guideId) const;

 private:
  const std::map<int, int>& DicGuide();  // place in the chain, by step
  void ResponseS2CLeading(const msg::S2CLeading& s2CLeading);
  void OnReached(NewGuideTrigger& trigger);
  bool IsDue(const NewGuidePo& step);
  bool Matches(const NewGuidePo& step, const std::vector<int>& pars);
  bool IsShown() const;
  void Show(Row<NewGuidePo> step, NewGuidePosition position);
  Routine ShowLater(Row<NewGuidePo> step, NewGuidePosition position);
  static void Prepare(int triggerId);
  static void AutoSelectSkill();

  int guideIndex = NewGuideId::Head;
  std::map<int, int> dicGuide;
  OrderedMap<int, Ref<NewGuideTrigger>> dicTriggers;
  Row<NewGuidePo> nowDisplayGuide;
  RoutineHandle waiting_;
  std::vector<Ref<NewGuideFinishBtn>> finishBtnList;
};

}  // namespace G
