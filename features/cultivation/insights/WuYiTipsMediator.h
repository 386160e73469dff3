/*
 * Declares the window about a single insight: a view that draws it and a mediator that runs its
 * actions. Every action takes the freshly fetched insight as its argument, so none has to look it
 * up or test it for null.
 */
#pragma once

#include "features/cultivation/WuYiProxy.h"
#include "features/cultivation/insights/WuYiLook.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct WuYiTips : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuYi/WuYiTips";

  WuYiLook look;
  Ref<Text> txtName, txtPos, txtLevel, txtAttr, txtSkill, txtTitle;
  Ref<SceneNode> imgEquip, skillLabel, upgradeRed, equipRed;
  Ref<Button> btnAdvance, btnCompose, btnUpgrade, btnSplit, btnRemove, btnEquip, btnResolve, btnClose;

  void Fields(Binder& b) override;
  void Describe(const msg::WushuMsg& insight);
  // Apart from Describe because it depends on the model as well, such as the powder owned and what
  // can be split or worn.
  void ShowButtons(const WuYiProxy::Insight& insight);
};

// What an insight is, and what can be done with it.
class WuYiTipsMediator : public WindowMediator<WuYiTips> {
 public:
  WuYiTipsMediator();

 private:
  using Insight = WuYiProxy::Insight;

  void Show(std::int64_t id);
  void Bind();
  // Calls the method with the insight of _id, or closes the window if there is none.
  void WithInsight(void (WuYiTipsMediator::*act)(const Insight&));
  void Close() { view.Close(); }

  void Fill(const Insight& insight);
  void Advance(const Insight& insight) { ShowRecipe(insight, WuYiProxy::Function::Advance); }
  void Compose(const Insight& insight) { ShowRecipe(insight, WuYiProxy::Function::Compose); }
  void ShowRecipe(const Insight& insight, WuYiProxy::Function function);
  void Upgrade(const Insight& insight);
  void Split(const Insight& insight);
  void Remove(const Insight& insight);
  void Equip(const Insight& insight);
  void Resolve(const Insight& insight);

  // An id and not the insight itself, so that a removal is noticed at the next lookup.
  std::int64_t _id = 0;
};

}  // namespace G
