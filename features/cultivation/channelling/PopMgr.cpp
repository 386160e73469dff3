/*
 * Runs named pops that repeat on a timer. Create registers the pop and gets its template, from the
 * cache or by loading it; Begin then starts the timer, and each Step either pops once more or
 * removes the pop. Being in dicPop is what keeps a pop alive, also while its template loads.
 * NeiLiPop is the pooled number that the default pop shows.
 */
#include "features/cultivation/channelling/PopMgr.h"

#include "engine/motion/Tween.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/YunGongProxy.h"
#include "resource/bundles/AssetProxy.h"
#include "resource/pools/ResourceManager.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/TimerMgr.h"

namespace G {

void PopMgr::CreatePop(const std::string& templateName, const std::string& popName, const Ref<SceneNode>& parent,
                       float interval, std::function<bool()> checkCondition, std::function<void()> onPop) {
  if (dicPop.contains(popName)) return DebugUtil::log("[NeiLiPopMgr]: Repeated PopObj :" + popName, DebugUtil::ERROR);
  const auto pop = Create(templateName, popName, parent, interval);
  // With a cached template, Create has already made the first step, before these two are set.
  pop->CheckConditionFunc = std::move(checkCondition);
  pop->onPopFunc = std::move(onPop);
}

Ptr<PopObj> PopMgr::Create(const std::string& templateName, const std::string& popName, const Ref<SceneNode>& parent,
                           float interval) {
  // Registered before the template is there, so that RemovePop can call off a pop that is still
  // loading. A name already in use would be overwritten; CreatePop keeps that out.
  const auto pop = dicPop[popName] = New<PopObj>(popName, parent);
  if (const auto known = ValueOr(dicTemplate, templateName)) {
    Begin(pop, known, interval);
    return pop;
  }
  AssetProxy::LoadTemplateAsync("Common/" + templateName,
                                [this, templateName, pop, interval](const Ref<Object>& asset) {
                                  const Ref<SceneNode> loaded(dynamic_cast<SceneNode*>(asset.Get()));
                                  // A failed load isn't cached, so the next pop tries again. It
                                  // still goes on to Begin, whose first step removes the pop for
                                  // want of a template.
                                  if (loaded) dicTemplate.try_emplace(templateName, loaded);
                                  // It may have been removed meanwhile.
                                  if (ValueOr(dicPop, pop->timerName) == pop) Begin(pop, loaded, interval);
                                });
  return pop;
}

void PopMgr::RemovePop(const std::string& popName) {
  const auto timers = TimerMgr::Instance();
  // Timer names are shared with other code, so a timer is removed only if the name was a pop's.
  if (timers && dicPop.erase(popName) > 0) timers->RemoveTimer(popName);
}

bool PopMgr::GetNeiLiSatisfyStandard() {
  // SyncNeiLi caps at the same value, so the pops end when the store is full.
  return YunGongProxy::Instance().NeiLi() < JingMaiProxy::Instance().CurMaxNeiLiBonus();
}

void PopMgr::PopNeiLi(const PopObj& pop) {
  const auto number = ResourceManager::Instance()->GetObjectFromPool(pop.template_, false, kPoolSize);
  number->SetParent(pop.parent, false);
  // A number comes back from the pool at the height it rose to. It is put back before SetActive,
  // since Enabled starts the next rise from where it stands.
  number->Transform().SetLocalPosition({});
  number->Transform().SetLocalScale(Vector3::One);
  number->SetActive(true);
}

// The timer is created before the first step: if that step fails, RemovePop finds the timer and
// ends it. The other way round, it would start after the removal and go on.
void PopMgr::Begin(const Ptr<PopObj>& pop, const Ref<SceneNode>& template_, float interval) {
  pop->template_ = template_;
  TimerMgr::Instance()->CreateTimerByTime(
      pop->timerName, [this, pop] { Step(pop); }, interval, -1);
  Step(pop);
}

void PopMgr::Step(const Ptr<PopObj>& pop) {
  const auto holds = [&] { return pop->CheckConditionFunc ? pop->CheckConditionFunc() : GetNeiLiSatisfyStandard(); };
  // The name is copied because removing the timer may free the callback that holds this pop, and
  // the name with it.
  if (!pop->parent || !pop->template_ || !holds()) return RemovePop(std::string(pop->timerName));
  if (pop->onPopFunc) return pop->onPopFunc();
  PopNeiLi(*pop);
}

void NeiLiPop::Fields(Binder& b) { b.Part(label, ""); }

void NeiLiPop::Enabled() {
  constexpr float kPopsInSecond = 1 / PopMgr::neiLiInterval, kHeight = 110;
  // One pop shows about a third of a second's gain: 10 a second divided by 3.03 gives 3.
  const int gain = ToInt(YunGongProxy::Instance().CurAddNeiLiNum() / kPopsInSecond);
  label->SetText("+" + NADUtils::NumToAdvancedChinese(std::max(gain, 1)));  // less than one pops less often
  const auto node = RefTo(&Node());
  Tween::MoveLocal(node, Axis::Y, kHeight, 1,
                   {.onComplete = [node] { ResourceManager::Instance()->ReturnObjectToPool(node); }});
}

// A pool shows its objects once as it makes them.
void NeiLiPop::Disabled() { Tween::KillAll(RefTo(&Node())); }

}  // namespace G
