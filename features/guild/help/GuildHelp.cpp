/*
 * Fills the rows of three lists, the requests for fragments, the player's stone rooms and the
 * gifts of each day, and lays a grid over the picture of a room. A list hands each row its data as
 * element 1 of the list passed to ScrollCellContent, which writes the parts that Fields has bound.
 * Clicks to give or to choose a room leave as notes, so the rows send nothing to the server
 * themselves. ShowGrid works apart from the rows and depends only on the number of fragments.
 */
#include "features/guild/help/GuildHelp.h"

#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/StoneroomPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/canvas/GridLayout.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/guild/OwnNotes.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/RoleInfoProxy.h"
#include "net/messages/Guild.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void GuildHelpRequestItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(check, "Check");
  b.Part(icon, "Left/Icon");
  b.Part(playName, "Left/PlayName");
  b.Part(itemName, "Left/ItemName");
  // The two numbers are the first and the last index, so this binds Award1 and Award2.
  b.Parts(awardIcons, "Right/Award{0}/Icon", 1, 2);
  b.Parts(awardNums, "Right/Award{0}/Num", 1, 2);
  b.Part(has, "Right/Has");
  b.Part(lock, "Right/Lock");
  b.Part(btnGive, "Right/Give");
}

void GuildHelpRequestItem::ScrollCellContent(const List<Any>& obj) {
  const auto request = obj->at(1).As<Ptr<msg::GuildHelpInfoMsg>>();
  // The player's own request is told by the name of the one who asked, as no id is compared.
  const bool own = request->reqRoleName.Text() == MyRole().name();
  const auto room = Find<StoneroomPo>(request->stoneId);
  check->SetActive(own);
  // Lock and button exclude each other: with none of the fragment in stock the lock shows, with
  // one or more the button.
  lock->SetActive(request->ownerNum == 0);
  ShowPart(btnGive, request->ownerNum > 0);
  ItemIcon(icon, request->fragId);
  playName->SetText(request->reqRoleName);
  itemName->SetText((room ? room->Name().Text() : "") +
                    (request->isdelve ? Format("<color=#209405>（{0}）</color>", Localized(22000001)) : ""));
  ShowAwards();
  Localize(has, 22000002, request->ownerNum);
  // The handler holds the request itself and not the row, so it doesn't depend on what the row
  // shows later. The player's own request keeps its button, but a click only gives a tip.
  Click(btnGive, [own, request] {
    if (own) return Tip(22000003);
    NoteSender::SendNotification(NotificationConstant::GUILD_HELP_CLICK_GIVE, request);
  });
}

void GuildHelpRequestItem::ShowAwards() const {
  // The awards come from a system parameter and are the same for each request. Icons and numbers
  // are filled from one list by the same index, which keeps the pairs together.
  const auto awards = StringUtil::BuildIdNumberVoList(Param(SystemParamType::GuildHelpAward));
  const int count = static_cast<int>(awards->size());
  FillCells(awardIcons, count, [&](ExtendImage& image, int i) {
    image.SetSprite("ResourceIcon", Find<NewItemPo>(awards->at(i)->id)->icon.Text());
  });
  FillCells(awardNums, count, [&](Text& label, int i) { label.SetText(std::to_string(awards->at(i)->num)); });
}

void GuildHelpStoneRoomItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(button, "");
  b.Part(select, "BG/Select");
  b.Part(icon, "Icon");
  b.Part(bar, "Slider/Value");
  b.Part(num, "Slider/Num");
  b.Part(label, "Label");
  b.Part(done, "Done");
}

void GuildHelpStoneRoomItem::ScrollCellContent(const List<Any>& obj) {
  const auto info = obj->at(1).As<Ptr<msg::StoneRoomInfoMsg>>();
  const auto room = Find<StoneroomPo>(info->stoneId);
  // A room without a record counts as having no fragments. The bar then gets 0 instead of a
  // division by zero. With 3 of 9 fragments it gets a third.
  const int fragments = room ? static_cast<int>(room->ListFragment().size()) : 0;
  stoneId = info->stoneId;
  // A row is filled anew when the list scrolls, so the mark of its former room has to go. Choosing
  // a room sets it again.
  select->SetActive(false);
  label->SetText(room ? room->Name() : "");
  if (room && !room->roomIcon.Empty()) icon->SetSprite(room->roomIcon.Text(), room->roomIcon.Text());
  bar->SetFillAmount(fragments > 0 ? static_cast<float>(info->ownerNum) / static_cast<float>(fragments) : 0);
  num->SetText(Format("{0}/{1}", info->ownerNum, fragments));
  done->SetActive(info->isDelve);
  SetGrey(icon, !info->isDelve);
  Click(button, [this] { Choose(); });
}

// Sends the row itself, so that the receiver can read stoneId and light the select mark. The
// mediator also calls it to choose the first room, which then takes the same path as a click.
void GuildHelpStoneRoomItem::Choose() {
  NoteSender::SendNotification(NotificationConstant::CLICK_GUILD_HELP_STONEROOM, RefTo(this));
}

void GuildHelpRecordItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(timeDate, "TimeDate");
  b.Part(item, "Item");
  b.Part(itemText, "Item/Text");
}

void GuildHelpRecordItem::ScrollCellContent(const List<Any>& obj) {
  constexpr int kOwnChildren = 2;
  constexpr float kWidth = 420;
  const auto gifts = obj->at(1).As<Gifts>();
  // The first gift gives the date for the whole row, so the list must not be empty. The product
  // needs 64 bits: 1700000000 becomes 1700000000000.
  timeDate->SetText("\t" + GameApp::convertToDateTime(gifts->at(0)->donortime * std::int64_t{1000}).Text("yyyy/M/d"));
  // This node is the pattern for the gift lines and isn't shown itself. It and the date are the
  // two children that kOwnChildren sets apart from the lines.
  item->SetActive(false);
  const auto write = [&](SceneNode& line, int i) { line.Find("Text")->Get<Text>()->SetText(Line(*gifts->at(i))); };
  FillRows(RefTo(&Node()), item, static_cast<int>(gifts->size()), write, kOwnChildren);
  // The height is 40 for each gift and 40 for the date: three gifts make 160.
  Node().Rect()->SetSize({kWidth, Height(gifts->size())});
}

// Writes who gave, to whom and which item. The player's own name is replaced by the word for "you"
// on either side, so a gift to the player reads as "giver, gives to, you, item".
std::string GuildHelpRecordItem::Line(const msg::DonorRecordMsg& gift) {
  const auto named = [](const Str& name) {
    return name.Text() == MyRole().name() ? KLocalization::GetLocalString("你") : name;
  };
  return Format("<color=#B6752f>{0}</color>{1}<color=#B6752f>{2}</color> <color=#209405>{3}</color>",
                named(gift.donorName), KLocalization::GetLocalString("送给"), named(gift.reqName),
                CUtils::GetItemName(gift.fragId));
}

void GuildHelpChip::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(numBG, "NumBG");
  b.Part(num, "NumBG/Text");
  b.Part(done, "Done");
}

void GuildHelp::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "btn_close");
  b.Rows<GuildHelpRequestItem>(helpList, "HelpList");
  b.Part(giveNum, "GiveNum");
  b.Part(btnRequest, "Request");
  b.Part(requestRedPoint, "Request/RedPoint");
  b.Part(btnRecord, "Record");

  b.Part(requestPanel, "RequestPanel");
  b.Part(btnCloseRequest, "RequestPanel/Close");
  b.Rows<GuildHelpStoneRoomItem>(stoneRoomList, "RequestPanel/Bg/Content/Rooms");
  b.Part(requestNum, "RequestPanel/Bg/Content/Num");
  b.Part(picture, "RequestPanel/Bg/Content/Chip/BG");
  b.Part(chipGrid, "RequestPanel/Bg/Content/Chip/Grid");
  b.Part(chipGroup, "RequestPanel/Bg/Content/Chip/Grid");
  // Sixteen chips are enough for the largest grid, 4 by 4. The node that holds them also carries
  // the layout and the toggle group bound above.
  b.EachChild(chips, "RequestPanel/Bg/Content/Chip/Grid", 16);
  b.EachChild(horizontalLines, "RequestPanel/Bg/Content/Chip/Horizontal", 5);
  b.EachChild(verticalLines, "RequestPanel/Bg/Content/Chip/Vertical", 5);
  b.Part(btnSend, "RequestPanel/Bg/Content/Send");
  b.Part(sendRedPoint, "RequestPanel/Bg/Content/Send/RedPoint");

  b.Part(recordPanel, "RecordPanel");
  b.Part(btnCloseRecord, "RecordPanel/Close");
  b.Part(justMe, "RecordPanel/JustMe");
  b.Rows<GuildHelpRecordItem>(recordList, "RecordPanel/Days");
}

// Lines 0 to 2 lie at the quarters of the picture, 3 and 4 at its thirds.
void GuildHelp::ShowGrid(int fragments) const {
  struct Grid {
    int columns, firstLine;
  };
  static constexpr Grid kGrids[] = {{4, 0}, {3, 3}, {2, 1}};
  // Without a match the entry has 0 columns. The range below is then empty and all the lines are
  // hidden, which is how a call with 0 clears the grid.
  const Grid grid = FirstWhere(kGrids, [&](Grid row) { return row.columns * row.columns == fragments; });
  for (int i = 0; i < std::ssize(horizontalLines); ++i) {
    const bool shown = i >= grid.firstLine && i < grid.firstLine + grid.columns - 1;
    horizontalLines.at(i)->SetActive(shown);
    verticalLines.at(i)->SetActive(shown);
  }
  // The lines are already hidden here, and going on would divide by zero.
  if (grid.columns == 0) return;
  const auto n = static_cast<float>(grid.columns);
  chipGrid->constraintCount = grid.columns;
  // Takes a little off the picture's 584 by 416 for the gaps before dividing it. Four columns give
  // cells of 145 by 103.4, two give 291 by 207.4.
  chipGrid->cellSize = {(584 - n) / n, (416 - 0.6f * n) / n};
}

}  // namespace G
