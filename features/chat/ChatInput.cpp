/*
 * Holds the checks that chat windows share before text enters a box or leaves it. Insertions are
 * turned into typed text and added only if they fit. Length, copper and level are tested apart,
 * and a refusal usually comes with a tip. Nothing here sends a line or takes the cost.
 */
#include "features/chat/ChatInput.h"

#include "config/StaticGroup.h"
#include "config/define/ChatType.h"
#include "config/define/SystemParamType.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/ChatPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/TextInput.h"
#include "features/chat/ChatProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/Localized.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Utf16.h"

namespace G {

// Emotion "12" is typed as "#12"; a text goes in unchanged.
std::string ChatInput::Inserted(const ChatInsertion& insertion) {
  if (insertion.kind == kEmotion) return "#" + insertion.text;
  return insertion.kind == kText ? insertion.text : "";
}

void ChatInput::InsertIfFits(TextInput& box, const ChatInsertion& insertion, int most, bool tells) {
  const std::string added = Inserted(insertion);
  std::string longer = box.GetText() + added;
  const auto chat = ChatProxy::Instance();
  // A box may hold one item. Adding another one brings the tip, while adding the same one again is
  // silently ignored.
  if (chat->HoldsItem(added) && chat->HoldsItem(box.GetText())) {
    if (box.GetText().find(added) == std::string::npos) Tip(21800805);
    return;
  }
  // Counts UTF-16 units, so a character beyond the basic plane counts as two.
  const int length = u16::Length(longer);
  if (length > most) {
    if (tells) Tip(21800797, most);
    return;
  }
  // Closes the code, so that digits typed next don't become part of it. With a limit of 60 it is
  // added at a length of 59, but not at 60, where the box is full.
  if (insertion.kind == kEmotion && length < most) longer += ChatMarkup::kCodeEnd;
  box.SetText(longer);
  box.Focus();  // so that Enter sends it
}

bool ChatInput::isByteCountValue(std::string_view text) {
  constexpr int kLongest = 60;
  const auto narrow = std::ranges::count_if(text, [](unsigned char byte) { return byte < 0x80; });
  // Two ASCII characters count as one, with the half rounded in the player's favour only for the
  // total. 120 letters give 120 - 60 = 60 and pass; 121 give 121 - 60 = 61 and fail. 40 Chinese
  // characters and 41 letters give 81 - 20 = 61 and fail too.
  if (u16::Length(text) - narrow / 2 <= kLongest) return true;
  Tip(21800797, kLongest);
  return false;
}

bool ChatInput::MaySpeakOn(int channel) {
  // Only the world channel costs copper. The amount is checked here, not taken.
  const int cost = channel == ChatType::CHAT_TYPE_CHANNEL_WORLD ? ChatProxy::getWorldChatCost() : 0;
  const auto row = Find<ChatPo>(channel);
  if (ResourcePointProxy::Instance()->getPoint(ResourcePointType::COPPER) < cost) {
    PopTips::ShowPopTips(Localized(21800804) + std::to_string(cost));
  } else if (!row) {
    // A channel without a row refuses the line, but tells only the log, not the player.
    DebugUtil::log("聊天配置数据未找到", DebugUtil::ERROR);
  } else if (MyRole().level < row->lv) {
    PopTips::ShowPopTips(Format("{0}{1}{2}{3}", row->chatName(), Localized(21800310), row->lv, Localized(21800311)));
  } else {
    return true;
  }
  return false;
}

int ChatInput::HornItem() { return ParamInt(SystemParamType::Horn_Item); }

void ChatInput::TellHornCost() {
  const auto horn = Find<NewItemPo>(HornItem());
  PopTips::ShowPopTips(Localized(21800808) +
                       ColorUtil::GetColorStringByQuality(KitLite::GetItemName(horn), horn->quality));
}

}  // namespace G
