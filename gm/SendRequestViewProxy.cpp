/*
 * Rebuilds the list of prepared requests from a text asset, whose entries are parted by commas,
 * and sends a request by its number.
 */
#include "gm/SendRequestViewProxy.h"

#include "engine/assets/TextAsset.h"
#include "gm/OwnNotes.h"
#include "net/Request.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/dialogs/PopTips.h"
#include "util/Text.h"

namespace G {

void SendRequestViewProxy::SetRequestDic() {
  SRPoList.clear();
  if (const auto commands = ResourcesMgr::Load<TextAsset>("myText")) {
    text::EachPiece(commands->Text(), ',', [this](std::string_view entry) { AddEntry(entry); });
  }
  // Sent even when the asset fails to load; the list is then empty.
  SendNotification(NotificationConstant::UI_SENDREQUEST_SETDATA);
}

// "name#number#notes"
void SendRequestViewProxy::AddEntry(std::string_view entry) {
  std::vector<std::string> fields;
  text::EachPiece(text::Replaced(std::string(entry), "\r\n", ""), '#',
                  [&](std::string_view field) { fields.emplace_back(field); });
  // An entry without a number is dropped. "heal#12" is kept and gets the default notes, as does an
  // entry of four or more fields.
  if (fields.size() < 2) return;
  const Str notes = fields.size() == 3 ? Str(fields.at(2)) : KLocalization::GetLocalString(21800496);
  SRPoList.push_back({fields.at(0), fields.at(1), notes.Text()});
}

void SendRequestViewProxy::Request(int number, const ByteArray& parameters) {
  // The G:: is needed because this method's own name hides the free function.
  number == 0 ? Tip(21800497) : G::Request(number, parameters);
}

}  // namespace G
