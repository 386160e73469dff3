#pragma once

#include <deque>

#include "engine/core/EnumNames.h"
#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// Kinds of list entries that are kept for reuse.
enum class CacheVars {
  None = 0,
  MultiNewTaskMainLineItem = 1,
  MultiNewTaskFortuneItem = 2,
  MultiNewTaskShiMenItem = 3,
  MultiNewTaskRewardItem = 4,
  MultiNewTaskBranchItem = 5,
  MultiNewTaskWuZhengRingItem = 6,
  MultiNewTaskZhuRongZhenHuoItem = 7,
  MultiNewTaskGuildDailyItem = 8,
  MultiNewTaskGuildTypeItem = 9,
  MultiNewTaskMarryItem = 10,
  MultiNewTaskRushItem = 11,
  MultiNewTaskSimulationItem = 12,
  NumSelectItem = 13,
  SkillInfoDesItem = 14,
  Ticket = 15,
  MultiNewTaskPracticeItem = 16,
};

constexpr auto EnumTable(CacheVars) {
  using enum CacheVars;
  return std::to_array<EnumEntry<CacheVars>>({
      {None, "None"},
      {MultiNewTaskMainLineItem, "MultiNewTaskMainLineItem"},
      {MultiNewTaskFortuneItem, "MultiNewTaskFortuneItem"},
      {MultiNewTaskShiMenItem, "MultiNewTaskShiMenItem"},
      {MultiNewTaskRewardItem, "MultiNewTaskRewardItem"},
      {MultiNewTaskBranchItem, "MultiNewTaskBranchItem"},
      {MultiNewTaskWuZhengRingItem, "MultiNewTaskWuZhengRingItem"},
      {MultiNewTaskZhuRongZhenHuoItem, "MultiNewTaskZhuRongZhenHuoItem"},
      {MultiNewTaskGuildDailyItem, "MultiNewTaskGuildDailyItem"},
      {MultiNewTaskGuildTypeItem, "MultiNewTaskGuildTypeItem"},
      {MultiNewTaskMarryItem, "MultiNewTaskMarryItem"},
      {MultiNewTaskRushItem, "MultiNewTaskRushItem"},
      {MultiNewTaskSimulationItem, "MultiNewTaskSimulationItem"},
      {NumSelectItem, "NumSelectItem"},
      {SkillInfoDesItem, "SkillInfoDesItem"},
      {Ticket, "Ticket"},
      {MultiNewTaskPracticeItem, "MultiNewTaskPracticeItem"},
  });
}

// Keeps spare list entries of one kind. Windows carry one on an active node of their own, which hides itself.
class ObjectPoolCacheable : public Component {
 public:
  // An entry below the parent. One that was used before is told to "ResetFromCache".
  static Ref<SceneNode> Get(CacheVars cv, const Ref<SceneNode>& parent);
  static void Put(CacheVars cv, const Ref<SceneNode>& o);
  // Forgets all caches.
  static void Reset();
  // Forgets the spare entries and leaves them where they are.
  void Clear() { m_QueObjs.clear(); }

  int m_Count = 50;  // kept at most
  CacheVars m_Var = CacheVars::None;
  Ref<SceneNode> m_Target;  // what entries are copied from

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  static ObjectPoolCacheable& Of(CacheVars cv);

  std::deque<Ref<SceneNode>> m_QueObjs;
  static inline std::map<CacheVars, Ref<ObjectPoolCacheable>> s_DictPool;
};

}  // namespace G
