#pragma once

#include "features/friends/FocusParameter.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

enum class ChatInputTargetUI;
struct CommonWidgetUIData;

// The frame of the social pages.
struct SocialConnectionsView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Social/SocialConnectionsView";
  static inline Ref<SocialConnectionsView> Instance;

  static bool Shown() { return Instance && Instance->Node().ActiveInScene(); }

  void Fields(Binder& b) override;
  void Created() override;
  void Lock(bool isLock) const { lock->SetActive(isLock); }
  void Raise(bool raised) const;  // above the chat's emotion panel

  Ref<Text> title, nothing;
  Ref<Button> btnClose;
  Ref<SceneNode> background, tabNode, pages, lock;
  Ptr<CommonWidgetUIData> tabs;

 private:
  std::vector<std::pair<Ref<SceneNode>, Vector3>> rest_;  // the parts that are raised, and where they rest
};

// Tells the pages when their tab is chosen and left. A page hangs itself into the frame.
class SocialConnectionsMediator : public WindowMediator<SocialConnectionsView> {
 public:
  SocialConnectionsMediator();

 private:
  void Open(const Ptr<FocusParameter>& focus) { ShowSocialConnectionsView(focus, false); }
  void OpenToAdd(const Ptr<FocusParameter>& focus) { ShowSocialConnectionsView(focus, true); }
  void ShowSocialConnectionsView(const Ptr<FocusParameter>& focus, bool ifShowAddView);
  void Bind();
  void ShowOpenTabs();
  void OnClickTabToggle(int index, bool isSelected);
  void ClickOnClose();
  void Unlock() { view->Lock(false); }
  void MarkFriendsTab();
  void Raise(ChatInputTargetUI target);
  void Lower() { view->Raise(false); }

  Ptr<FocusParameter> m_focused;  // the last one that was given
  int m_curIndex = 0;
};

}  // namespace G
