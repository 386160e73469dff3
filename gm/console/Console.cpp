/*
 * Shows and hides the console and turns its keys into actions. Created puts the canvas and the
 * window into static members, through which Log, Clear and Hide work from anywhere; until then
 * they do nothing. Started registers the built-in commands.
 */
#include "gm/console/Console.h"

#include "engine/device/Input.h"
#include "gm/console/ConsoleWindow.h"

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
  if (Input::KeyPressed('`')) {
    _CanvasObject->SetActive(true);
  } else if (Input::KeyPressed(Input::kEscape)) {
    // Escape on a hidden console must not count as taken, so the state is read before hiding.
    _closedByKey = _CanvasObject->Active();
    _CanvasObject->SetActive(false);
  } else if (_CanvasObject->Active()) {
    const bool up = Input::KeyPressed(Input::kUp);
    if (up || Input::KeyPressed(Input::kDown)) _ConsoleWindow->SelectInputHistory(up);
  }
}

// By the time someone asks, Frame may already have hidden the canvas, so the flag remembers it.
// Asking resets the flag: one key press is reported once.
bool Console::TakesEscape() { return std::exchange(_closedByKey, false) || (_CanvasObject && _CanvasObject->Active()); }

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
