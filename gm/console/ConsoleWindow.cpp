/*
 * Collects the console's output in one text buffer, takes submitted lines and remembers recent
 * inputs. OnSubmit empties the input line and hands the text to ExecCommand, which records it,
 * runs the command and appends echo and result. Changes to the buffer become visible through
 * RefreshView, which also scrolls to the bottom.
 */
#include "gm/console/ConsoleWindow.h"

#include "engine/canvas/Layout.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollBar.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextInput.h"
#include "gm/console/Console.h"
#include "util/Text.h"
#include "util/Utf16.h"

namespace G {

void ConsoleWindow::Fields(Binder& b) {
  b.Part(_inputField, "InputField");
  b.Part(_outputRect, "Scroll View");
  b.Part(_outputText, "Scroll View/Viewport/Content");
  b.Part(btnClose, "Close");
}

void ConsoleWindow::Created() {
  _inputField->onSubmit = [this] { OnSubmit(); };
  btnClose->clicked.Add([] { Console::Hide(); });
}

void ConsoleWindow::AppendLine(std::string_view text) {
  // The limit is tested before appending, so the text may exceed it by what came last. The next
  // line then drops the whole buffer, not just its oldest part.
  if (u16::Length(_textBuffer) > kMostOutput) _textBuffer.clear();
  _textBuffer.append(text).append("\n");
  RefreshView();
}

void ConsoleWindow::ClearOutput() {
  _textBuffer.clear();
  ClearHistory();
  RefreshView();
}

void ConsoleWindow::ClearHistory() {
  _historyInputs.clear();
  _currIndex = 0;
}

std::string ConsoleWindow::SelectHistory(bool upward) {
  if (_historyInputs.empty()) return "";
  // The index stops at both ends: with three entries it stays within 0 to 2, and going up from the
  // oldest returns it again.
  _currIndex = std::clamp(_currIndex + (upward ? 1 : -1), 0, static_cast<int>(_historyInputs.size()) - 1);
  return _historyInputs.at(_currIndex);
}

void ConsoleWindow::AddHistory(std::string_view input) {
  const std::string key = ConsoleCommand::Upper(input);
  const auto same = [&](const std::string& entry) { return ConsoleCommand::Upper(entry) == key; };
  // Only the newest entry is compared, ignoring case: "HELP" right after "help" isn't added, but
  // it is once another input lies between.
  if (text::IsBlank(input) || (!_historyInputs.empty() && same(_historyInputs.front()))) return;
  if (std::ssize(_historyInputs) == _maxHistory) _historyInputs.pop_back();
  _historyInputs.emplace_front(input);
  // The selection stays on its entry only if that is the same input again.
  _currIndex = _currIndex == _maxHistory - 1 ? 0 : std::min<int>(_currIndex + 1, _historyInputs.size() - 1);
  // With b, a stored and a selected (index 1), entering a again gives a, b, a and index 2, which
  // is kept. Entering c gives c, b, a, where index 2 doesn't match, so it returns to 0.
  if (!same(_historyInputs.at(_currIndex))) _currIndex = 0;
}

void ConsoleWindow::SetInputText(std::string_view input) { _inputField->SetText(input); }

void ConsoleWindow::OnSubmit() {
  const std::string input = _inputField->GetText();
  ClearInput();
  if (text::IsBlank(input)) return;
  ExecCommand(input);
  if (_outputRect->verticalBar) _outputRect->verticalBar->SetValue(0);
}

// Expects input that isn't blank, since the first piece is taken unchecked; OnSubmit sees to that.
// "HELP clear" runs HELP with the single argument "clear".
void ConsoleWindow::ExecCommand(std::string_view input) {
  ConsoleCommand::Args pieces;
  text::EachPiece(input, ' ', [&](std::string_view piece) { pieces.emplace_back(piece); });
  AddHistory(input);
  const std::string name = std::move(pieces.front());
  pieces.erase(pieces.begin());
  // The echo comes before the run, so CLEAR removes it as well, and only the line break after its
  // empty result remains.
  _textBuffer.append(">:").append(input).append("\n");
  // The command may clear the output.
  const std::string result = ConsoleCommand::ExecuteCommand(name, pieces);
  _textBuffer.append(result).append("\n");
  RefreshView();
}

void ConsoleWindow::RefreshView() {
  if (!_inputField->HasFocus()) _inputField->SetCaret(0);
  _outputText->SetText(_textBuffer);
  engine::Layout::Now(&_outputText->Box());  // the bottom lies where the new text ends
  _outputRect->SetVertical(0);
}

}  // namespace G
