#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace engine {
class LoopList;
class ScrollView;
}  // namespace engine

namespace G {

// A dot below a scroll view, lit while the view stands within its range.
class ScrrIndicatorItemView : public Component {
 public:
  static constexpr char kTemplate[] = "Template/ScrollRectIndicator/PageIndicatorTemplate";

  float minX = 0, maxX = 0;
  Ref<SceneNode> point, pointDark;  // lit and unlit

  void Show(float position);

 protected:
  void Fields(Binder& b) override;
};

// A row of dots that tells how far a scroll view has moved. Made anew each time it is switched on.
class PageIndicator : public Component {
 public:
  int raw = 1;       // elements for each dot
  int maxItem = 20;  // dots at most

  void createListItem();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;

 private:
  virtual Ref<ScrollView> View() const = 0;
  virtual int Elements() const = 0;
  void initPos(Vector2 position);

  Ref<SceneNode> itemTemplate;
  std::vector<Ref<ScrrIndicatorItemView>> listItem;
};

class ScrrIndicatorHView : public PageIndicator {
 public:
  Ref<ScrollView> scrr;

 protected:
  void Fields(Binder& b) override;

 private:
  Ref<ScrollView> View() const override;
  int Elements() const override;
};

// Beside a list that reuses its cells, which can't be counted.
class LoopIndicator : public PageIndicator {
 public:
  Ref<LoopList> scrr;
  int dataCount = 0;

 protected:
  void Fields(Binder& b) override;

 private:
  Ref<ScrollView> View() const override;
  int Elements() const override { return dataCount; }
};

}  // namespace G
