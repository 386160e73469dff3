#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct RedPoint;

// Follows one red point of the tree.
class RedPointWidget : public Component {
 public:
  void SetPointId(int id) { PointId = id; }  // shows with the next change or UpdateState
  void UpdateState();
  void OnStateChange(const RedPoint& point);

  int PointId = 0;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Started() override { UpdateState(); }
  void Destroyed() override;

 private:
  virtual void Show(bool active) = 0;
};

// Draws the image of its node while the point is lit.
class RedPointItem : public RedPointWidget {
 protected:
  void Fields(Binder& b) override;

 private:
  void Show(bool active) override;

  Ref<Image> icon;
};

// Shows the children of its node while the point is lit. Dark, it takes no room in a layout.
class RedPointSceneNode : public RedPointWidget {
 public:
  void SetRedPoint(bool active);  // without the tree
  void Set(bool active);

 protected:
  void Created() override;
  void Started() override;

 private:
  void Show(bool active) override { SetRedPoint(active); }

  bool _curActive = false;
  Ref<LayoutHint> _layoutElement;  // none outside a canvas
};

}  // namespace G
