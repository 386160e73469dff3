#pragma once

#include "ui/BaseUIView.h"
#include "world/dialogs/NpcDialogShowImpl.h"
#include "world/dialogs/OpenNpcDialogVO.h"

namespace G {

// The buttons beneath the text of a dialog.
class ActivityMenuItem : public Component {
 public:
  std::vector<Ref<Button>> m_BtnMenu;

  void SetMenuButton(const std::vector<OpenNpcClickAction>& actions);  // as many as there are buttons

 protected:
  void Fields(Binder& b) override;

 private:
  static constexpr int kButtons = 8;
  static constexpr float kEntryHeight = 60, kMargins = 80;

  std::vector<Ref<Text>> captions_;
};

// The full-screen window of a talk.
class NpcDialogPanel : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/NpcDialog/NpcDialogPanel";

  Ref<SceneNode> m_GoContainer, m_GoNextClick, m_GoBtnSkip, m_GoBlackMask;
  Ref<ActivityMenuItem> m_ActivityMenu;
  std::function<void()> onClosed;  // once it has been hidden for good, by whomever

  NpcDialogShowImpl& GetShowImpl() const;
  void SetMenuButtonInfo(const std::vector<OpenNpcClickAction>& actions) const;  // an empty list changes nothing
  void Close(std::function<void()> callback);
  void OnUIHideAniEnd() override;

 protected:
  void Fields(Binder& b) override;

 private:
  Ref<NpcDialogShowImpl> line_;
};

}  // namespace G
