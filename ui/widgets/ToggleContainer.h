#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// One of a row of tabs: shows one picture while selected and another one while not.
class ToggleNode : public Component {
 public:
  std::function<void(const Ref<SceneNode>& go)> OnClick;
  Ref<Image> m_ImageBackground, m_ImageHighlight;

  bool IsSelect() const { return m_IsSelect; }
  void SetIsSelect(bool value);

 protected:
  void Fields(Binder& b) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  bool m_IsSelect = false;
};

// Tabs of which one is selected, by a click or by its index.
class ToggleContainer : public Component {
 public:
  Event<int> OnSelect;                                    // also when it was selected already
  std::function<void(const Ref<SceneNode>& go)> OnClick;  // before the selection changes
  std::vector<Ref<ToggleNode>> m_Toggles;

  int GetSelectIndex() const { return m_CurrentSelectIndex; }
  void SetSelectIndex(int index);
  int GetToggleIndex(const Ref<SceneNode>& node) const;  // -1: none of them

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  int m_CurrentSelectIndex = 0;
};

}  // namespace G
