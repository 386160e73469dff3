#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ByteArray;

// A known command; a press takes its number.
struct sendRequestItem : LoopItem {
  Ref<Button> monsterBtn;
  Ref<Text> nameText;

  void Fields(Binder& b) override;
  void ScrollCellIndex(int idx) override;
};

struct SendRequestView : BaseUIView {
  static constexpr char kTemplate[] = "UI/SendRequestView/SendRequestView";

  Ref<Button> closeBtn, sendBtn;
  Ref<TextInput> requestInputField, paramNum;
  Ref<LoopList> requestItemList;
  std::vector<Ref<TextInput>> paramNumList;
  std::vector<Ref<DropDown>> paramNumTypeList;

  void ShowParameters(int count);

 protected:
  void Fields(Binder& b) override;

 private:
  void numClicik();
};

// The request sender: a legacy command by its number, with a value and a type for each parameter.
class SendRequestViewMediator : public WindowMediator<SendRequestView> {
 public:
  SendRequestViewMediator();

 private:
  void OpenOrClose();
  void Bind(SendRequestView& v);
  void ListCommands();
  void TakeNumber(const std::string& number);
  void ListParameters();
  static void SendRequest(const SendRequestView& v);
  // False when the text is no value of that type.
  static bool Append(ByteArray& parameters, std::string_view type, const std::string& value);
};

}  // namespace G
