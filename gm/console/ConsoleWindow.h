#pragma once

#include <deque>

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Output area, input line and close button of the console.
class ConsoleWindow : public Component {
 public:
  void AppendLine(std::string_view text);
  void ClearOutput();  // and the history

  // The next older or newer input; empty when there is none.
  std::string SelectHistory(bool upward);
  void SelectInputHistory(bool up) { SetInputText(SelectHistory(up)); }
  void AddHistory(std::string_view input);
  void ClearHistory();

  void SetInputText(std::string_view input);
  void ClearInput() { SetInputText(""); }
  void OnSubmit();
  void ExecCommand(std::string_view input);
  void RefreshView();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override { RefreshView(); }

 private:
  static constexpr int _maxHistory = 10;
  static constexpr int kMostOutput = 5120;  // characters

  std::deque<std::string> _historyInputs;  // newest first
  int _currIndex = 0;
  std::string _textBuffer;
  Ref<ScrollView> _outputRect;
  Ref<TextInput> _inputField;
  Ref<Text> _outputText;
  Ref<Button> btnClose;
};

}  // namespace G
