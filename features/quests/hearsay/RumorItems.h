#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "util/Names.h"

namespace G {

struct IRumor;

// A line of a list of hearsay.
class RumorItem : public Component {
 public:
  Ref<Text> m_Title, m_Value;
  Ptr<IRumor> m_RumorSvo;

  void SetData(const Ptr<IRumor>& rumor);
  static Routine _GotoNpcHandler(Ptr<IRumor> rumor);

 protected:
  void Fields(Binder& b) override;
};

// A card that slides open at a click. The window that hosts it gives it its two parents.
class RumorTitleItem : public Component {
 public:
  Ref<SceneNode> m_GoMask, m_GoEffectLight, m_ParentStatic, m_ParentDyn;
  Ref<Button> m_BtnShow;
  Ref<Text> m_TxtTitle, m_TxtTarget, m_TxtPlace, m_TxtDesc;
  int Index = 0;  // of its slot
  bool isOpen = false;

  void SetData(const IRumor& entry) const;
  void OpenDetail();
  void CloseDetail();
  void PlayFadeIn();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Started() override;

 private:
  static constexpr float kOpenY = -500, kClosedY = -130, kEntryY = 144, kSlideSeconds = 0.4f;

  void SlideTo(float y, float seconds, std::function<void()> done);
};

// A slot, with the price of asking what its hearsay says.
class RumorWItem : public Component {
 public:
  Ref<SceneNode> m_GoContent, m_GoFinish;
  Ref<Button> m_Btn;
  Ref<Text> m_Txt;
  int Index = 1;
  std::function<void()> OnClickUse;

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void Frame() override;

 private:
  struct Price {
    int cost, missing;
  };

  Price GetPrice() const;
  void Query() const;

  Ref<SceneNode> decoration_;
};

}  // namespace G
