#pragma once

#include "ui/Window.h"

namespace G {

struct ChatSettingViewUI : BaseUIView {
  static constexpr char kTemplate[] = "Template/Chat/ChatSetUITemplate";

  Ref<Button> btnClose, otherBtn;
  Ref<Toggle> worldObj, teamObj, guildObj, currentObj, recruitObj, kuafuObj;
  Ref<SceneNode> obj1, obj2, swithTemplate;

  void Fields(Binder& b) override;
};

// Which channels the main screen's bar shows, and which lines and invitations the player doesn't want.
class ChatSettingViewUIMediator : public WindowMediator<ChatSettingViewUI> {
 public:
  ChatSettingViewUIMediator();

 private:
  static void Store(const char* key, bool one);

  void Show();
  void Bind();
  void OnWindowOpened(const Ref<BaseUIView>& window);
  std::array<std::pair<Ref<Toggle>, const char*>, 5> Channels() const;  // with their preferences
};

}  // namespace G
