#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class TextPic;

// Does what a clicked link of the text beside it stands for. Its name holds a kind and fields: "7.2101.30012.0.0" walks
// to a monster. Players write them, so what is missing or made up does nothing.
class TextHref : public Component {
 public:
  int source = 1;  // 2: in the main screen's chat, where a team's link opens the chat

  void OnHrefClick(const std::string& hrefName);

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override;

 private:
  // Calls the operation with the fields behind the kind, unless one is not of the type that it takes.
  template <class... Args>
  void Run(void (TextHref::*act)(Args...), const std::vector<std::string>& link);
  template <class T>
  static std::optional<T> Field(const std::vector<std::string>& link, std::size_t i);

  void ShowItemSource(int itemId);
  void ShowItem(std::int64_t speaker, std::int64_t key);
  void JoinTeam(int id, std::string unused, int lowest, int highest, int raid);
  void AskAssistant(std::string question);
  void OpenWindow(int windowId);
  void WalkToMonster(int sceneId, int monsterId);
  void ShowPicture(std::string picture, std::string title);
  void WalkToPoint(int sceneId, int x, int y, int z);
  void OpenRedPacket(int guild);
  void ShowRoleMenu(std::int64_t roleId);
  void ShowCircle(std::int64_t roleId, std::string serverId, std::string roleName, std::string guild);
  void FindGuild();

  Ref<TextPic> textPic;
};

}  // namespace G
