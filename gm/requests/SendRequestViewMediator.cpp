/*
 * Drives the window that sends a command by its number with up to eight typed parameters. One note
 * both opens and closes it. On opening, Bind wires the buttons, fills the type lists and asks the
 * proxy for the known commands. Presses on a command or on the row count travel as notes back to
 * the mediator, which fills in the number or shows the rows. SendRequest then packs the values in
 * row order and hands them to the proxy.
 */
#include "gm/requests/SendRequestViewMediator.h"

#include <charconv>

#include "engine/widgets/DropDown.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/TextInput.h"
#include "gm/OwnNotes.h"
#include "gm/SendRequestViewProxy.h"
#include "gm/TypedNumber.h"
#include "net/Request.h"
#include "ui/Widgets.h"

namespace G {

void sendRequestItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(monsterBtn, "");
  b.Part(nameText, "Text");
}

void sendRequestItem::ScrollCellIndex(int idx) {
  const auto& commands = SendRequestViewProxy::Instance()->SRPoList;
  if (idx >= std::ssize(commands)) return;  // a logout has emptied them
  const auto& [name, number, notes] = commands.at(idx);
  // The placeholders reorder the arguments: number first, then name, then notes.
  nameText->SetText(Format("{2} {0} {1}", name, notes, number));
  // The number is copied into the handler, so a press doesn't depend on the list, which may have
  // been emptied since.
  Click(monsterBtn,
        [number] { Facade::SendNotification(NotificationConstant::UI_SENDREQUEST_SETINPUTREQUEST, number); });
}

void SendRequestView::Fields(Binder& b) {
  constexpr int kParameters = 8;
  BaseUIView::Fields(b);
  b.Part(closeBtn, "Close");
  b.Part(sendBtn, "Send");
  b.Part(requestInputField, "Number");
  b.Part(paramNum, "RowCount");
  b.Rows<sendRequestItem>(requestItemList, "Commands");
  b.Parts(paramNumList, "Parameters/Value{0}", 1, kParameters);
  b.Parts(paramNumTypeList, "Parameters/Type{0}", 1, kParameters);
  b.Op("numClicik", &SendRequestView::numClicik);
}

// A count of 3 shows rows 1 to 3 and clears the other five. Zero or less hides them all, and more
// than eight shows them all.
void SendRequestView::ShowParameters(int count) {
  for (int i = 0; i < std::ssize(paramNumList); ++i) {
    if (i >= count) paramNumList.at(i)->SetText("");  // what isn't seen isn't sent
    paramNumList.at(i)->Node().SetActive(i < count);
    paramNumTypeList.at(i)->Node().SetActive(i < count);
  }
}

void SendRequestView::numClicik() { Facade::SendNotification(NotificationConstant::UI_SENDREQUEST_REQUESTRINPUTITEM); }

SendRequestViewMediator::SendRequestViewMediator() : WindowMediator("SendRequestViewMediator") {
  namespace N = NotificationConstant;
  On(N::UI_SENDREQUEST_OPEN, &SendRequestViewMediator::OpenOrClose);
  // The handlers marked Live use the view without testing it, so they must not run while the
  // window is closed.
  On(N::UI_SENDREQUEST_SETDATA, &SendRequestViewMediator::ListCommands, When::Live);
  On(N::UI_SENDREQUEST_SETINPUTREQUEST, &SendRequestViewMediator::TakeNumber, When::Live);
  On(N::UI_SENDREQUEST_REQUESTRINPUTITEM, &SendRequestViewMediator::ListParameters, When::Live);
}

void SendRequestViewMediator::OpenOrClose() {
  if (view) return view.Close(true, true);
  view.Open({.path = SendRequestView::kTemplate, .layer = CanvasLayerOption::System, .animation = true},
            [this](SendRequestView& v, bool) { Bind(v); });
}

void SendRequestViewMediator::Bind(SendRequestView& v) {
  Click(v.closeBtn, [] { SendNotification(NotificationConstant::UI_SENDREQUEST_OPEN); });
  Click(v.sendBtn, [&v] { SendRequest(v); });
  for (const auto& type : v.paramNumTypeList) {
    // These words are what Append compares with; one that it doesn't know would be written as a
    // string.
    type->SetOptions({"int", "string", "long", "double", "float", "byte", "short"});
    type->SetQuietly(0);
  }
  SendRequestViewProxy::Instance()->SetRequestDic();
}

void SendRequestViewMediator::ListCommands() {
  view->requestItemList->SetRows(static_cast<int>(SendRequestViewProxy::Instance()->SRPoList.size()));
  view->requestItemList->RefillCells();
}

void SendRequestViewMediator::TakeNumber(const std::string& number) { view->requestInputField->SetText(number); }

void SendRequestViewMediator::ListParameters() {
  // Text that is no number leaves the rows as they were.
  if (const auto count = TypedInt(view->paramNum->GetText())) view->ShowParameters(*count);
}

// Empty values are skipped and take no place in the bytes. The first value that doesn't fit its
// type ends the whole attempt before anything is sent.
void SendRequestViewMediator::SendRequest(const SendRequestView& v) {
  ByteArray parameters;
  for (std::size_t i = 0; i < v.paramNumList.size(); ++i) {
    const std::string& value = v.paramNumList.at(i)->GetText();
    const DropDown& type = *v.paramNumTypeList.at(i);
    if (!value.empty() && !Append(parameters, type.Options().at(type.Value()), value)) return AskForNumber();
  }
  if (const auto number = TypedInt(v.requestInputField->GetText())) SendRequestViewProxy::Request(*number, parameters);
}

bool SendRequestViewMediator::Append(ByteArray& parameters, std::string_view type, const std::string& value) {
  // The argument's type picks the parser and the width written. "12x" stops before the end and
  // "300" overflows a byte, so both fail.
  const auto put = [&](auto number) {
    const char* const end = value.data() + value.size();
    const auto [read, error] = std::from_chars(value.data(), end, number);
    // This writes even when parsing failed, so after a false result the caller must drop the
    // buffer, as SendRequest does.
    RequestWriter::Put(parameters, number);
    return read == end && error == std::errc();
  };
  if (type == "int") return put(std::int32_t{});
  if (type == "long") return put(std::int64_t{});
  if (type == "double") return put(double{});
  if (type == "float") return put(float{});
  if (type == "byte") return put(std::uint8_t{});
  if (type == "short") return put(std::int16_t{});
  parameters.WriteString(value);
  return true;
}

}  // namespace G
