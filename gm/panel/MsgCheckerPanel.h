#pragma once

#include "gm/panel/TestField.h"
#include "ui/lists/LoopItem.h"

namespace G {

struct MsgCheckerPo;

// A field of the message, with its test values.
struct MsgCheckerParamItem : Component {
  Ref<Text> txtParamName, txtTestParam;
  Ref<TextInput> inputParam;

  void Fields(Binder& b) override;
  void SetParam(const TestField& field, std::string_view defaultText);
  std::string GetTest() const;  // what was typed, else the default
};

// A message of the table.
struct MsgCheckerLoopItem : LoopItem {
  Ref<Text> txtName;
  Ref<Button> btn;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

// Sends a message once for every combination of the test values of its fields, to see how the server answers.
class MsgCheckerPanel : public Component {
 public:
  Ref<Text> txtMsg;
  Ref<LoopList> loopScrollRect;
  Ref<Button> btnCheckOneMsg, btnCheckAllMsg;
  Ref<TextInput> inputSearch;
  std::vector<Ref<MsgCheckerParamItem>> items;

  void OnItemSelect(int id);
  static void Test();

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  static constexpr std::size_t kMostFields = 4;
  using Values = std::vector<TestField::Value>;

  static void LoadTable();
  static const msg::Layout* MessageNamed(std::string_view name);
  void RefreshList();
  void RefrehRightParam();
  void OnBtnCheckOneMsgClick() const;
  void SendCombination(const std::vector<Values>& cases, std::size_t number) const;
  static void SendNetWork(const msg::Record& record);

  const msg::Layout* testClass = nullptr;
  Row<MsgCheckerPo> selectedPo;  // none for a message that was typed by name
};

}  // namespace G
