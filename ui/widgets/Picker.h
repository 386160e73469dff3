#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

class VBoxLayout;

// A value of a wheel. Up and Down can't be chosen: they lead to the first and the last value that can.
struct PickElementData {
  enum class DataState { Up, Normal, Down };

  virtual ~PickElementData() = default;
  DataState State = DataState::Normal;
};

// Base of the rows of a wheel.
class PickerElement : public Widget {
 public:
  std::function<void(const Ref<SceneNode>& go)> OnClickHandler;  // for rows that take clicks

  virtual void SetData(const Ptr<PickElementData>& data) { m_Data = data; }
  virtual void OnPinInHandler(bool /*isIn*/) {}  // every frame
  const Ptr<PickElementData>& GetData() const { return m_Data; }
  bool IsInPin(float pinY) const;  // a height in the world

 protected:
  void Fields(Binder& b) override;

  Ref<Text> m_Txt;
  Ptr<PickElementData> m_Data;
};

// The content of a scroll view, as a wheel: once let go, the row under the pin glides onto it.
class Picker : public Widget {
 public:
  using DataProvider = std::vector<Ptr<PickElementData>>;

  std::function<void(int index)> OnPicking;  // the row under the pin, every frame
  std::function<void(int index)> OnPick;     // chosen, at the end of a glide

  void SetDataProvider(DataProvider values);
  const DataProvider& GetDataProvider() const { return m_DataProvider; }
  void LocateToIndex(int index);
  void LocateToData(const Ptr<PickElementData>& data);
  // For the rows of the next values.
  void SetClickHandler(std::function<void(const Ref<SceneNode>& go)> onClick) {
    m_OnClickItemHandler = std::move(onClick);
  }

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  int Choosable(int index) const;  // that one, or where its state leads; -1 for none

  Ref<SceneNode> m_GoRenderItem, m_Pin;
  Ref<VBoxLayout> m_VBox;
  float m_EaseDelaySecond = 0.2f;  // of a glide
  std::vector<Ref<PickerElement>> m_Rows;
  DataProvider m_DataProvider;
  std::function<void(const Ref<SceneNode>& go)> m_OnClickItemHandler;
  int m_CurrentSelect = -1;
  bool m_IsDraging = false;
  bool m_IsStaticState = false;  // a glide began since the column last moved fast
  float m_LastPosY = 0;
  engine::Tween m_Tweener;
};

}  // namespace G
