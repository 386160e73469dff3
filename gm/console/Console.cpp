#include "gm/console/Console.h"

#include "engine/device/Input.h"
#include "gm/console/ConsoleWindow.h"
#include "util/BuildingConfig.h"

namespace G {

void Console::Created() {
  _CanvasObject = Node().Find("Canvas");
  _ConsoleWindow = Node().Find("Canvas/Console")->Get<ConsoleWindow>();
}

void Console::Started() {
  const auto add = [](auto command) {
    ConsoleCommand::RegisterCommand(command.Name, command.Description, command.Specification, command.Execute);
  };
  add(HelpCommand());
  add(ClearCommand());
  add(CloseCommand());
}

void Console::Frame() {
  if (!BuildingConfig::isDebug) return;  // players type it, too
  if (Input::KeyPressed('`')) {
    _CanvasObject->SetActive(true);
  } else if (Input::KeyPressed(Input::kEscape)) {
    _CanvasObject->SetActive(false);
  } else if (_CanvasObject->Active()) {
    const bool up = Input::KeyPressed(Input::kUp);
    if (up || Input::KeyPressed(Input::kDown)) _ConsoleWindow->SelectInputHistory(up);
  }
}

void Console::Log(std::string_view line) {
  if (_ConsoleWindow) _ConsoleWindow->AppendLine(line);
}

void Console::Clear() {
  if (_ConsoleWindow) _ConsoleWindow->ClearOutput();
}

void Console::Hide() {
  Clear();
  if (_CanvasObject) _CanvasObject->SetActive(false);
}

}  // namespace G
