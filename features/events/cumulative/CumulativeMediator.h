/*
 * Declares the pages of the cumulative events. Rows and views come in pairs, one for recharging
 * and one for spending, over a common base that holds the drawing. The mediator works on the base
 * view PayStepsView, so it serves both pages without knowing which one it has adopted.
 */
#pragma once

#include "features/events/widgets/PayTargets.h"
#include "ui/Window.h"

namespace G {

class CumulativeProxy;

// A step of a cumulative event.
struct CumulativeItemView : PayStepRow {
  void ShowStep(const CumulativeProxy& model, void (*claim)(int id)) const;
};

struct CumulativeRechargeItemView : CumulativeItemView {
  void OnRenderer() override;
};

struct CumulativeCostItemView : CumulativeItemView {
  void OnRenderer() override;
};

struct CumulativeRechargeView : PayStepsView {
  static constexpr char kTemplate[] = "Template/CumulativeRecharge/CumulativeRechargeView";
  void Fields(Binder& b) override;
};

struct CumulativeCostView : PayStepsView {
  static constexpr char kTemplate[] = "Template/CumulativeCost/CumulativeCostView";
  void Fields(Binder& b) override;
};

// The collect window's page of a cumulative event.
class CumulativeMediator : public WindowMediator<PayStepsView> {
 protected:
  struct Page {
    std::string_view name;
    // The show note carries the node of the page to adopt; the other two carry nothing.
    NoteName<Ref<SceneNode>> show;
    NoteName<> update, close;
    int redPoint;
  };

  explicit CumulativeMediator(const Page& page);
  // Must not be called from the base constructor, where the derived part that answers it doesn't
  // exist yet.
  virtual const CumulativeProxy& Model() const = 0;

 private:
  void Show(const Ref<SceneNode>& page);
  void Update();
  void Hide() { view.Adopt({}); }
  std::string LeftTime() const;

  const int redPoint_;
};

class CumulativeRechargeMediator : public CumulativeMediator {
 public:
  CumulativeRechargeMediator();

 private:
  const CumulativeProxy& Model() const override;
};

class CumulativeCostMediator : public CumulativeMediator {
 public:
  CumulativeCostMediator();

 private:
  const CumulativeProxy& Model() const override;
};

}  // namespace G
