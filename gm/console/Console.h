#pragma once

#include "gm/console/ConsoleCommand.h"

namespace G {

class ConsoleWindow;

// The developer's console: the back-quote key opens it, Escape closes it, the arrows bring back earlier inputs.
class Console : public Component {
 public:
  static void Log(std::string_view line);
  static void Clear();
  static void Hide();         // and clears it
  static bool TakesEscape();  // the last one, which then means nothing else
  static std::string ExecuteCommand(std::string_view command, const ConsoleCommand::Args& args) {
    return ConsoleCommand::ExecuteCommand(command, args);
  }

 protected:
  void Created() override;
  void Started() override;
  void Frame() override;

 private:
  static inline Ref<ConsoleWindow> _ConsoleWindow;
  static inline Ref<SceneNode> _CanvasObject;  // shown and hidden as a whole
  static inline bool _closedByKey = false;
};

}  // namespace G
