#pragma once

#include "hud/notices/ArtsDynamicPromptView.h"
#include "ui/Window.h"

namespace G {

// Opens and closes the prompt that a notification names by its type.
class ArtsDynamicPromptMediator : public WindowMediator<ArtsDynamicPromptView> {
 public:
  ArtsDynamicPromptMediator();

 private:
  struct Prompt {
    std::string type, mapName;
  };

  void SendToOpenView(const Str& map, const Str& type);
  void SendToCloseView(const Str& map, const Str& type);

  std::vector<Prompt> waiting_;  // while the window loads
};

}  // namespace G
