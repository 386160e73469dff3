/*
 * Lets an operator choose a message and send it with many test values. The choice is kept as two
 * pieces of state, a table row and a message layout, and the right side is redrawn from them after
 * each choice. The row supplies a title and default test values; the layout supplies the fields.
 * On sending, the value lists of all fields are checked first and then multiplied out, one message
 * for each combination.
 */
#include "gm/panel/MsgCheckerPanel.h"

#include "config/StaticGroup.h"
#include "config/records/MsgCheckerPo.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/Output.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/TextInput.h"
#include "net/NetworkProxy.h"
#include "net/messages/Bosses.h"
#include "net/transport/GamePacket.h"
#include "net/wire/MessageHelper.h"
#include "resource/bundles/AssetLoader.h"
#include "ui/Widgets.h"
#include "util/json/JsonDocument.h"

namespace G {

void MsgCheckerParamItem::Fields(Binder& b) {
  b.Part(txtParamName, "TxtParam");
  b.Part(txtTestParam, "TestParam");
  b.Part(inputParam, "InputField");
}

void MsgCheckerParamItem::SetParam(const TestField& field, std::string_view defaultText) {
  // Clears what was typed for the message before, since GetTest prefers typed text to the default.
  inputParam->SetText("");
  txtTestParam->SetText(defaultText);
  txtParamName->SetText(Format("{0} {1}", field.Name(), field.TypeName()));
}

std::string MsgCheckerParamItem::GetTest() const {
  return inputParam->GetText().empty() ? txtTestParam->GetText() : inputParam->GetText();
}

void MsgCheckerLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(btn, "");
  b.Part(txtName, "Text");
}

void MsgCheckerLoopItem::ScrollCellContent(const List<Any>& obj) {
  const auto po = obj.at(1).As<Row<MsgCheckerPo>>();
  txtName->SetText(Format("{0}-{1}", po->msgName, po->describe));
  Click(btn, [this, id = po->id] { Node().Above<MsgCheckerPanel>()->OnItemSelect(id); });
}

void MsgCheckerPanel::Fields(Binder& b) {
  b.Part(txtMsg, "Panel/txtMsg");
  b.Rows<MsgCheckerLoopItem>(loopScrollRect, "Panel/Loop Vertical Scroll Rect");
  b.Part(btnCheckOneMsg, "Panel/btnCheckOneMsg");
  b.Part(btnCheckAllMsg, "Panel/btnCheckAllMsg");
  b.EachChild(items, "Panel/Params", kMostFields);
  b.Part(inputSearch, "Panel/InputField");
}

void MsgCheckerPanel::Created() {
  LoadTable();
  inputSearch->SetQuietly("");
  RefreshList();
  Click(btnCheckOneMsg, [this] { OnBtnCheckOneMsgClick(); });
  Click(btnCheckAllMsg, [] {});
  inputSearch->changed.Add([this](const std::string&) { RefreshList(); });
}

// It isn't among the tables of the start: players have no use for it, and their content may lack it.
void MsgCheckerPanel::LoadTable() {
  if (!All<MsgCheckerPo>().empty()) return;
  constexpr char kBundle[] = "config_bundle_yul";  // closed since the first change of scenes
  if (const auto asset = AssetLoader::LoadSync<engine::TextAsset>(kBundle, MsgCheckerPo::ASSET_NAME)) {
    F::Item::StaticGroup<MsgCheckerPo>::Get().Load(F::ReadJsonTable(asset->bytes));
  }
  // The bytes are parsed by now. The bundle is released even if the table wasn't in it.
  AssetBundleManager::UnloadAssetBundle(kBundle);
}

const msg::Layout* MsgCheckerPanel::MessageNamed(std::string_view name) {
  const auto id = MessageHelper::GetMessageType(name);
  // An id of 0 stands for an unknown name.
  return id == 0 ? nullptr : msg::Messages[id];
}

// With matches, the list is refilled, and the first row is selected if it is the sole match or
// nothing has been chosen yet. Without matches, the text is tried as a message's own name, which
// can reach messages that the table lacks. If that fails too, list and choice stay as they were.
void MsgCheckerPanel::RefreshList() {
  const std::string& typed = inputSearch->GetText();
  const auto holds = [&](Cell cell) { return cell.Text().find(typed) != typed.npos; };
  std::vector<Row<MsgCheckerPo>> passing;
  for (const auto po : All<MsgCheckerPo>()) {
    if (holds(po->describe) || holds(po->msgName)) passing.push_back(po);
  }
  if (!passing.empty()) {
    loopScrollRect->SetRows(passing);
    loopScrollRect->RefillCells();
    if (passing.size() == 1 || (!selectedPo && !testClass)) OnItemSelect(passing.front()->id);
  } else if (const auto* named = MessageNamed(typed)) {
    testClass = named;
    selectedPo = {};
    RefrehRightParam();
  }
}

void MsgCheckerPanel::OnItemSelect(int id) {
  selectedPo = Find<MsgCheckerPo>(id);
  // A row may name a message that doesn't exist; testClass is then null and the right side says
  // so.
  if (selectedPo) testClass = MessageNamed(selectedPo->msgName.Text());
  RefrehRightParam();
}

void MsgCheckerPanel::RefrehRightParam() {
  const bool usable = testClass && testClass->fields.size() <= kMostFields;
  const MsgCheckerPo po = selectedPo ? *selectedPo : MsgCheckerPo();
  const std::array defaults = {po.testParam1, po.testParam2, po.testParam3, po.testParam4};
  for (std::size_t i = 0; i < items.size(); ++i) {
    const bool shown = usable && i < testClass->fields.size();
    items.at(i)->Node().SetActive(shown);
    if (shown) items.at(i)->SetParam(TestField(testClass->fields[i]), defaults.at(i).Text());
  }
  // Hidden for a message of five or more fields, which keeps the index into items in
  // OnBtnCheckOneMsgClick within the four that can be shown.
  btnCheckOneMsg->Node().SetActive(usable);
  if (!testClass) return txtMsg->SetText("不存在对应协议");
  const std::string title = selectedPo ? Format("{0}-{1}", po.msgName, po.describe) : testClass->name;
  txtMsg->SetText(usable ? title : title + "暂不支持四个参数以上协议");
}

// Nothing is sent until every field's values have passed. Two values in one field and three in the
// next make 6 messages; a message without fields makes 1. The limit is checked after each factor,
// so the product can't keep growing past it.
void MsgCheckerPanel::OnBtnCheckOneMsgClick() const {
  if (!testClass) return;
  std::vector<Values> cases;
  std::size_t combinations = 1;
  for (const msg::Field& field : testClass->fields) {
    auto values = TestField(field).BuildTestCaseList(items.at(cases.size())->GetTest());
    if (!values) return PopTips::ShowPopTips(Format("参数无效：{0}", field.name));
    combinations *= values->size();
    if (combinations > TestField::kMostValues) {
      return PopTips::ShowPopTips(Format("一次最多发送{0}条协议", TestField::kMostValues));
    }
    cases.push_back(std::move(*values));
  }
  for (std::size_t i = 0; i < combinations; ++i) SendCombination(cases, i);
}

// The last field varies fastest. Each message gets its own record, since they are written only in the next frame.
void MsgCheckerPanel::SendCombination(const std::vector<Values>& cases, std::size_t number) const {
  const auto record = msg::Record::Make(*testClass);
  // Reads number as digits whose bases are the list sizes. With lists of 2 and 3 values, number 4
  // gives 4 % 3 = 1 for the last field and 4 / 3 = 1 for the first, so both take their second
  // value.
  for (std::size_t i = cases.size(); i-- > 0;) {
    const Values& values = cases.at(i);
    TestField(testClass->fields[i]).Set(record, values.at(number % values.size()));
    number /= values.size();
  }
  SendNetWork(record);
}

void MsgCheckerPanel::SendNetWork(const msg::Record& record) {
  const msg::Layout& layout = *record.LayoutOf();
  std::string line = Format("--Send NetWork--{0}", layout.name);
  for (const msg::Field& field : layout.fields) line += Format("-{0}:{1}", field.name, TestField(field).TextIn(record));
  // Logged before the message is handed over, so the line precedes any answer.
  Output::Write(OutputKind::Info, std::move(line));
  NetworkProxy::Instance().Send(New<GamePacket>(layout.id, record));
}

void MsgCheckerPanel::Test() { SendNetWork(msg::C2SChallenge{.id = 2002}); }

}  // namespace G
