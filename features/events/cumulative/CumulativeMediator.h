#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class CumulativeProxy;
class DynamicInfinityListRenderer;

// A step of a cumulative event.
struct CumulativeItemView : DynamicInfinityItem {
  Ref<Text> txtName;
  Ref<Button> btnGet, btnGoWay;
  Ref<SceneNode> gobjLayoutReward;
  std::vector<Ref<SceneNode>> gobjStates;

  void Fields(Binder& b) override;

 protected:
  void Show(const CumulativeProxy& model, void (*claim)(int id)) const;
};

struct CumulativeRechargeItemView : CumulativeItemView {
  void OnRenderer() override;
};

struct CumulativeCostItemView : CumulativeItemView {
  void OnRenderer() override;
};

struct CumulativeView : BaseUIView {
  static constexpr char kList[] = "Loop Vertical Scroll Rect/List";

  Ref<DynamicInfinityListRenderer> LoopScrollRect;
  Ref<Text> txtLeftTime;

  void Fields(Binder& b) override;
};

struct CumulativeRechargeView : CumulativeView {
  static constexpr char kTemplate[] = "Template/CumulativeRecharge/CumulativeRechargeView";
  void Fields(Binder& b) override;
};

struct CumulativeCostView : CumulativeView {
  static constexpr char kTemplate[] = "Template/CumulativeCost/CumulativeCostView";
  void Fields(Binder& b) override;
};

// The collect window's page of a cumulative event.
class CumulativeMediator : public WindowMediator<CumulativeView> {
 protected:
  struct Page {
    std::string_view name, show, update, close;
    int redPoint;
  };

  explicit CumulativeMediator(const Page& page);
  virtual const CumulativeProxy& Model() const = 0;

 private:
  void Show(const Any& page);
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
