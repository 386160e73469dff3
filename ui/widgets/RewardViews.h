#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// The parts of two lists of rewards: one by rank, the other by layer.

class ArrangeRewardView : public Component {
 public:
  Ref<SceneNode> m_content;
  Ref<Button> m_closeBtn;

 protected:
  void Fields(Binder& b) override;
};

class ArrangeRewardItemView : public Component {
 public:
  Ref<Text> m_level, m_reward;

 protected:
  void Fields(Binder& b) override;
};

class PreviewRewardView : public Component {
 public:
  Ref<SceneNode> m_contentTran;
  Ref<Button> m_closeBtn;

 protected:
  void Fields(Binder& b) override;
};

class PreviewRewardItemView : public Component {
 public:
  Ref<Text> m_layerText;

  // None for a reward that the row doesn't have.
  Ref<Image> GetRewardQualityImage(int index) const;
  Ref<Image> GetRewardItemImage(int index) const;
  Ref<Button> GetRewardItemBtn(int index) const;

 protected:
  void Fields(Binder& b) override;

 private:
  template <class T>
  Ref<T> InReward(int index, std::string_view part = {}) const;
};

}  // namespace G
