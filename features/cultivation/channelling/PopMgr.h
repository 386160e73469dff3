#pragma once

#include <map>

#include "engine/scene/SceneNode.h"
#include "util/Singleton.h"

namespace G {

// One thing that pops up again and again. Without functions of its own it is the gain of inner power.
struct PopObj {
  std::string timerName;
  Ref<SceneNode> parent, template_;
  std::function<bool()> CheckConditionFunc;
  std::function<void()> onPopFunc;
};

// The pops that are running, by name. Each ends when its condition fails or its parent has gone.
class PopMgr : public Singleton<PopMgr> {
 public:
  static constexpr float neiLiInterval = 0.33f;

  // The first pop comes at once, and is the default one.
  void CreatePop(const std::string& templateName, const std::string& popName, const Ref<SceneNode>& parent,
                 float interval, std::function<bool()> checkCondition = {}, std::function<void()> onPop = {});
  Ptr<PopObj> Create(const std::string& templateName, const std::string& popName, const Ref<SceneNode>& parent,
                     float interval);
  void RemovePop(const std::string& popName);

 private:
  static constexpr int kPoolSize = 10;

  static bool GetNeiLiSatisfyStandard();
  static void PopNeiLi(const PopObj& pop);
  void Begin(const Ptr<PopObj>& pop, const Ref<SceneNode>& template_, float interval);
  void Step(const Ptr<PopObj>& pop);

  std::map<std::string, Ptr<PopObj>> dicPop;
  std::map<std::string, Ref<SceneNode>> dicTemplate;
};

// The inner power of one interval, as a number that rises and goes back to its pool.
struct NeiLiPop : Component {
  static constexpr char kTemplate[] = "Template/Common/NeiLiPop";

  Ref<Text> label;

  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override;
};

}  // namespace G
